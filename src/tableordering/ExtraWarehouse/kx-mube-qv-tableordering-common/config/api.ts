import { TABLE_PATHS, type TableCall } from '@table/wire/calls'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { register } from '@/common/base-core/moduleRegistry'
import { classPictureHost, hostAddress } from '@/common/network/deployment'
import { ConfigDomain, type HostEntry } from './configDomain'

/** The address of one call. It knows which one, so that fields and reply have their types. */
export type Endpoint<Key extends TableCall> = string & { readonly call?: Key }

type Endpoints = { [Key in TableCall]: Endpoint<Key> }

interface EndpointTable extends Endpoints {
  BASE_CONF: HostEntry
  baseUrl: string
  /** Before the paths of classes' pictures. */
  classImgUrl: string
  getInstance(): EndpointTable
  initApi(): void
}

/** For testers: what this build runs against. */
export const GlobalDataInfo: Record<string, unknown> = {}

const endpoints = ({ base, query }: HostEntry) =>
  Object.fromEntries(Object.entries(TABLE_PATHS).map(([key, path]) => [key, base + path + query]))

/** The full address of every call of the table's service, by its key. */
export const Api = {
  getInstance: () => Api,
  initApi() {
    const { envName } = env.configs
    const hosts = ConfigDomain.rn
    Api.BASE_CONF = hosts[envName] ?? hosts.default
    if (envName === 'dev') env.addConfig({ envHeaderValue: [['dev', 'dev']] })
    if (envName === 'sit') {
      const testHost = hostAddress('cashier', { test: true })
      env.addConfig({
        orderDetailApi: [
          ['qv', hostAddress('apporder')],
          ...['uat', 'qa', 'dev', 'sit'].map((name) => [`qv.${name}`, testHost] as const),
        ],
      })
    }
    Object.assign(GlobalDataInfo, {
      环境参数: envName,
      资源: Api.BASE_CONF,
      模块信息: env.gitInfo,
    })
    const { base: baseUrl } = Api.BASE_CONF
    Object.assign(Api, { baseUrl, classImgUrl: classPictureHost }, endpoints(Api.BASE_CONF))
  },
} as EndpointTable

Api.initApi()
// The environment's name may come later than this module.
appLifecycleHub.onEnvready(() => Api.initApi())

const published = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommon'
register(`${published}Api`, { default: Api })
register(`${published}GlobalDataInfo`, { default: GlobalDataInfo })
