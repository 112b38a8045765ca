import { type LatLng, metresBetween, toLatLng } from '@/platform/geo'
import { REFUSAL, SALE_MODE } from '@/qv/ordering/wire/codes'
import type { DeliveryPlace, LoginData, StartParams, StartReply } from '@/qv/ordering/wire/start'
import { type Destination, emptyCart, fillCart } from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { Refusal } from '../../model/Refusal'
import { findStore, isOpenAt, nearestStores } from '../../model/storeRules'
import { addressRecord, nearestStoreRecord, storeRecord } from '../storeRecords'
import { keepAndReply } from './cartRecords'
import { contentRecords } from './content'
import { wishesOf } from './destinations'
import { type OrderingCall, orderingFamily } from './family'
import { menuRecord } from './menuRecords'

/** A member who is this near to a saved address is taken to be there. */
const nearMetres = 1000

function loginData({ customer, token }: OrderingCall<unknown>): LoginData {
  if (!customer || !token) return {}
  const { phone, userCode } = customer
  return { user: { ticket: [token], phoneDescription: phone, userCode, id: userCode } }
}

function savedAddress(customer: Member | undefined, id: string | undefined, position: LatLng | undefined) {
  const addresses = customer?.addresses ?? []
  const named = addresses.find((address) => address.id === id)
  if (named || !position) return named
  return addresses
    .filter((address) => metresBetween(address, position) <= nearMetres)
    .sort((one, other) => metresBetween(one, position) - metresBetween(other, position))[0]
}

function deliveryPlace(
  chain: Chain,
  customer?: Member,
  addressId?: string,
  position?: LatLng,
): DeliveryPlace {
  const saved = savedAddress(customer, addressId, position)
  const to = saved ?? position
  if (!to) throw new Refusal(REFUSAL.CREATE_OUT_OF_RANGE, '请选择收餐地址')
  const webNearestStore = nearestStoreRecord(chain, to)
  return {
    addressCombine: saved ? addressRecord(saved) : { ...position, mainAddress: '当前位置' },
    webNearestStore,
    tipType: String(webNearestStore.reminders?.tipType ?? ''),
  }
}

export function startApi(chain: Chain) {
  /** The place that was found, and with a store that is open its cart and menu. */
  function start(call: OrderingCall<StartParams>, place: StartReply, destination?: Destination) {
    const { params, customer } = call
    const visit = call.knownVisit ?? chain.visits.start(customer)
    const found = { ...place, sessionId: visit.id }
    if (!destination || !isOpenAt(destination.store, chain.now())) return found
    const { store, saleMode } = destination
    const filled = fillCart(chain, emptyCart(chain, destination), wishesOf(params.cartItems), customer)
    const dataMenu = menuRecord({
      chain,
      store,
      time: chain.now(),
      takeout: saleMode === SALE_MODE.TAKEOUT,
      customer,
    })
    return { ...found, ...keepAndReply(chain, visit, filled, customer), dataMenu }
  }

  const now = { bookingDate: 0, packType: '1' }

  return orderingFamily(chain, {
    '/api/v2/init/session': (call) => ({
      sessionId: chain.visits.start(call.customer).id,
      dataLogin: loginData(call),
    }),
    '/api/v2/init/login': loginData,
    '/api/v2/init/openId': ({ customer }) => ({ openId: customer ? `open-${customer.userCode}` : '' }),
    '/api/v2/init/serverTime': () => ({ syncTime: chain.now() }),
    '/api/v2/init/subBrand': () => ({ subbrand: ['ZAP'] }),
    '/api/v2/cms/query': ({ params }) =>
      Object.hasOwn(contentRecords, params.key) ? contentRecords[params.key] : {},
    '/api/v2/init/lbsStore': ({ params, customer }) =>
      deliveryPlace(chain, customer, params.addressId, toLatLng(params.mylat, params.mylng)),
    '/api/v2/init/combine/delivery': (call) => {
      const { lat, lng, addressId } = call.params.body?.geoLocation ?? {}
      const wanted = addressId || call.params.retentionAddressId
      const dataAddr = deliveryPlace(chain, call.customer, wanted, toLatLng(lat, lng))
      const store = findStore(chain, dataAddr.webNearestStore.storeCode)
      const address = dataAddr.addressCombine
      return start(call, { dataAddr }, store && { store, saleMode: SALE_MODE.DELIVERY, address, ...now })
    },
    '/api/v2/init/combine/preorder': (call) => {
      const { lat, lng } = call.params.body?.geoLocation ?? {}
      const position = toLatLng(lat, lng)
      const near = position ? nearestStores(chain, position).slice(0, 10) : []
      const store =
        findStore(chain, call.params.primeStoreCode) ??
        near.find(({ state }) => state !== 'closed') ??
        near.at(0)
      const dataRecommend = {
        storeRecommend: store && storeRecord(store, chain, position),
        stores: near.map((each) => storeRecord(each, chain, position)),
      }
      return start(call, { dataRecommend }, store && { store, saleMode: SALE_MODE.TAKEOUT, ...now })
    },
  })
}
