import { type LatLng, toLatLng } from '@/platform/geo'
import type { StoreSearchQuery } from '@/qv/stores/core/calls'
import type { StoreLabel, StoreNotice, StoreRecord, StoreSearch } from '@/qv/stores/core/wire'
import type { Chain } from '../model/chain'
import { cityAt, findCity } from '../model/cities'
import type { Member } from '../model/members'
import { Refusal } from '../model/Refusal'
import { findStore, neighboursOf } from '../model/storeRules'
import type { Store } from '../model/stores'
import type { ApiFamily } from './family'
import { type OrderingRoutes, orderingFamily } from './ordering/family'
import { cityRecord, fullBookingTime, storeRecord, storeTypes } from './storeRecords'

const hotCityCount = 9
const theme = { activityId: 'THEME01', gbCityCode: '310100', stype: storeTypes.burger }

export const positionOf = ({ mylat, mylng }: { mylat?: unknown; mylng?: unknown }) => toLatLng(mylat, mylng)

export function knownStore(chain: Chain, code: unknown): Store {
  const store = findStore(chain, code)
  if (!store) throw new Refusal(40401, '没有找到这家餐厅')
  return store
}

export const hasProduct = (chain: Chain, store: Store, linkId: string) =>
  !store.soldOut.has(linkId) && chain.menu(store).products.some((product) => product.linkId === linkId)

function labelsOf(stores: StoreRecord[]): StoreLabel[] {
  const labels = stores.flatMap(({ labelCodes = [], stype }) =>
    labelCodes.map((name) => ({ labelCode: name, labelName: name, stype: String(stype) })),
  )
  return [...new Map(labels.map((label) => [label.stype + label.labelCode, label])).values()]
}

function noticesOf(stores: StoreRecord[]): Record<string, StoreNotice> {
  const closed = stores.filter(({ bookingExt }) => !bookingExt?.boolImmediate)
  return Object.fromEntries(
    closed.map((store) => [store.storecode, { type: 1, message: store.reminders?.storeStatus }]),
  )
}

function search(chain: Chain, query: StoreSearchQuery, fits = (_store: Store) => true): StoreSearch {
  const named = findCity(query.gbCityCode || query.cityCode)
  const from = positionOf(query) ?? findStore(chain, query.storeCode) ?? named
  const city = named ?? (from && cityAt(from))
  const types = query.includeStypes?.split(',').filter(Boolean) ?? []
  const stores = chain.stores
    .filter((store) => store.gbCityCode === city?.gbCode && fits(store))
    .filter(({ format }) => types.length === 0 || types.includes(storeTypes[format]))
    .map((store) => storeRecord(store, chain, from))
    .sort((one, other) => Number(one.distance) - Number(other.distance))
  const dessertStores = stores.flatMap(({ subStores = [] }) => subStores)
  return {
    stores,
    dessertStores,
    labels: labelsOf(stores),
    storeReminders: noticesOf([...stores, ...dessertStores]),
  }
}

/** Where the member has ordered more than once. */
function oftenVisited(chain: Chain, member: Member): string[] {
  const codes = chain.orders.of(member).map(({ store }) => store.code)
  return [...new Set(codes.filter((code, index) => codes.indexOf(code) < index))]
}

function withNeighbours(chain: Chain, store: Store, from?: LatLng): StoreRecord {
  const nearByStoreObj = neighboursOf(chain, store).map((other) => storeRecord(other, chain, from))
  return { ...storeRecord(store, chain, from), nearByStoreObj }
}

const routesOf = (chain: Chain): OrderingRoutes => ({
  '/api/v2/city/cities': () => {
    const allCities = chain.cities.map(cityRecord)
    return { allCities, hotCities: allCities.slice(0, hotCityCount) }
  },
  '/api/v2/city/getCityByRgeoCode': ({ params }) => {
    const position = positionOf(params)
    const city = position && cityAt(position)
    return { city: city && cityRecord(city) }
  },

  '/api/v2/store/searchByLbs': ({ params }) => search(chain, params),
  '/api/v2/store/searchByCityCodeAndKeyword': ({ params }) => {
    const word = String(params.keyword).trim().toUpperCase()
    return search(chain, params, ({ name, address }) => `${name} ${address}`.toUpperCase().includes(word))
  },
  '/api/v2/store/searchByLinkId': ({ params }) =>
    search(chain, params, (store) => store.state !== 'closed' && hasProduct(chain, store, params.linkId)),
  '/api/v2/store/validStore': ({ params }) => {
    const store = findStore(chain, params.storeCode)
    return { store: store && storeRecord(store, chain, positionOf(params)) }
  },
  '/api/v2/store/getStoreTip': ({ params }) => ({
    tip:
      knownStore(chain, params.storeCode).news === 'busy' ? '餐厅当前订单较多，出餐可能稍慢，敬请谅解' : '',
  }),
  '/api/v2/store/getFullBookingTime': ({ params }) => ({
    fullBookingTime: fullBookingTime(knownStore(chain, params.storeCode), chain.now()),
  }),
  '/api/v2/store/getStoreTypes': ({ params: { gbCityCode, activityId } }) => {
    const types = chain.stores
      .filter((store) => store.gbCityCode === gbCityCode)
      .map(({ format }) => storeTypes[format])
    return { storeTypeFlags: [...new Set(types)].filter((type) => !activityId || type === theme.stype) }
  },
  '/api/v2/store/themeActivity': ({ params }) =>
    params.gbCityCode === theme.gbCityCode
      ? { activityId: theme.activityId, tabImg: `/pictures/banner/${theme.activityId}.svg?w=160&h=56` }
      : {},

  '/api/v2/customer/queryStores': ({ params, member }) => {
    const [storecodes, oftencodes] = [member.favouriteStores, oftenVisited(chain, member)]
    const stores = [...new Set([...storecodes, ...oftencodes])].map((code) => ({
      ...storeRecord(knownStore(chain, code), chain, positionOf(params)),
      favType: oftencodes.includes(code) ? '2' : '1',
    }))
    return { stores, storecodes, oftencodes }
  },
  '/api/v2/customer/addStore': ({ params, member }) => {
    member.favouriteStores = [
      ...new Set([knownStore(chain, params.storeCode).code, ...member.favouriteStores]),
    ]
    return {}
  },
  '/api/v2/customer/delStore': ({ params, member }) => {
    const { code } = knownStore(chain, params.storeCode)
    member.favouriteStores = member.favouriteStores.filter((each) => each !== code)
    return {}
  },
})

/** Stores, cities and favourites. The member bundle asks the same on a host of its own, and a little more. */
export function storesApi(chain: Chain): ApiFamily {
  const family = orderingFamily(chain, routesOf(chain))
  const found = (store?: StoreRecord) => ({ code: 0, data: { store } })
  return {
    ...family,
    bases: [...family.bases, 'store/portal', 'zdkstore/portal'],
    routes: {
      ...family.routes,
      'POST /api/store/getNearStore': ({ params }) =>
        found(withNeighbours(chain, knownStore(chain, params.storeCode), positionOf(params))),
      'POST /api/store/recommendStore': ({ params }) =>
        found(search(chain, params).stores?.find(({ bookingExt }) => bookingExt?.boolImmediate)),
    },
  }
}
