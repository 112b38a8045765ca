/*
 * Registers the store domains and the service prefix with the shared environment, and lists the
 * paths that are appended to them. A service address is domain, then `storeApiUrl`, then path, as
 * in host + '/portal' + '/api/v2/city/cities'; the JSON files follow their domain directly.
 */
import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'

/**
 * Merges these names into the shared configuration type, so `env.configs` knows them wherever it
 * is read.
 */
declare module '@/common/base-core/env' {
  interface Configs {
    /** Wins over the two below, whatever the skin's brand. */
    storeDomain?: string
    storeDomainQv: string
    storeDomainDefault: string
    storeApiUrl: string
    storeJsonDomain: string
  }
}

/** Without the "/" at its end: the paths bring their own. */
const hostPairs = (name: string) =>
  [
    ['', hostAddress(name).slice(0, -1)],
    ['qv.uat', hostAddress(name, { test: true }).slice(0, -1)],
  ] as const

env.addConfig({
  storeDomainQv: hostPairs('store'),
  storeDomainDefault: hostPairs('zdkstore'),
  storeApiUrl: [['', '/portal']],
  storeJsonDomain: hostPairs('res'),
})

/**
 * Each path starts with "/", because the domains have lost theirs; without it host and path would
 * run together.
 */
export const storeApiPaths = {
  getCityByRgeoCode: '/api/v2/city/getCityByRgeoCode',
  getAllCities: '/api/v2/city/cities',
  searchAllByCityCode: '/api/v2/store/searchByLbs',
  addStore: '/api/v2/customer/addStore',
  delStore: '/api/v2/customer/delStore',
  queryStores: '/api/v2/customer/queryStores',
  searchByCityCodeAndKeyword: '/api/v2/store/searchByCityCodeAndKeyword',
  validStore: '/api/v2/store/validStore',
  getTablewareWordVersionConfig: '/CRM/zdkad/custom/Preorder_Tableware/index.json',
  getTablewareWordWordConfig: '/CRM/zdkad/custom/Preorder_Tableware/mc_Preorder_Tableware',
  recommendStore: '/api/store/recommendStore',
  getNearStore: '/api/store/getNearStore',
} as const
