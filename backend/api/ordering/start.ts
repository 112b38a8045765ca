import { type LatLng, metresBetween, toLatLng } from '@/platform/geo'
import { REFUSAL, SALE_MODE, type SaleMode } from '@/qv/ordering/wire/codes'
import type { CartPlace, LoginData, StartParams, StartReply } from '@/qv/ordering/wire/start'
import { type Destination, emptyCart, fillCart } from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { Refusal } from '../../model/Refusal'
import { bookingFault, findStore, nearestStores } from '../../model/storeRules'
import type { Store } from '../../model/stores'
import { addressRecord, nearestStoreRecord, storeRecord } from '../storeRecords'
import { keepAndReply } from './cartRecords'
import { contentRecords } from './content'
import { packTypeOf, wishesOf } from './destinations'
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

/** When a cart for that place is for: as it was booked, while the store still takes that. */
function timeAt(chain: Chain, store: Store, saleMode: SaleMode, { bookingDate = 0 }: CartPlace = {}): number {
  return bookingFault(store, bookingDate, saleMode, chain.now()) ? 0 : bookingDate
}

/** Whether the store takes an order for that place: for the booked time, or else for now. */
const takesOrder = (chain: Chain, store: Store, saleMode: SaleMode, place?: CartPlace) =>
  !bookingFault(store, timeAt(chain, store, saleMode, place), saleMode, chain.now())

/** To the address that is wanted, from the store that is wanted with it. */
function deliveryPlace(
  chain: Chain,
  {
    customer,
    addressId,
    position,
    place,
  }: {
    customer?: Member
    addressId?: string
    position?: LatLng
    place?: CartPlace
  },
) {
  const saved = savedAddress(customer, addressId, position)
  const to = saved ?? position
  if (!to) throw new Refusal(REFUSAL.CREATE_OUT_OF_RANGE, '请选择收餐地址')
  const isElsewhere = addressId && saved?.id !== addressId
  const named = isElsewhere ? undefined : findStore(chain, place?.storeCode)
  const wanted = named && takesOrder(chain, named, SALE_MODE.DELIVERY, place) ? named : undefined
  const bookingTime = wanted ? timeAt(chain, wanted, SALE_MODE.DELIVERY, place) : 0
  const webNearestStore = nearestStoreRecord(chain, to, { prefer: wanted?.code, bookingTime })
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
    if (!destination) return found
    const { store, saleMode, bookingDate } = destination
    if (bookingFault(store, bookingDate, saleMode, chain.now())) return found
    const filled = fillCart(chain, emptyCart(chain, destination), wishesOf(params.cartItems), customer)
    const dataMenu = menuRecord({
      chain,
      store,
      time: bookingDate || chain.now(),
      takeout: saleMode === SALE_MODE.TAKEOUT,
      customer,
    })
    return { ...found, ...keepAndReply(chain, visit, filled, customer), dataMenu }
  }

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
      deliveryPlace(chain, {
        customer,
        addressId: params.addressId,
        position: toLatLng(params.mylat, params.mylng),
      }),
    '/api/v2/init/combine/delivery': (call) => {
      const { body, retentionAddressId, place } = call.params
      const { lat, lng, addressId } = body?.geoLocation ?? {}
      const dataAddr = deliveryPlace(chain, {
        customer: call.customer,
        addressId: addressId || place?.addressId || retentionAddressId,
        position: toLatLng(lat, lng),
        place,
      })
      const store = findStore(chain, dataAddr.webNearestStore.storeCode)
      if (!store) return start(call, { dataAddr })
      const [saleMode, address] = [SALE_MODE.DELIVERY, dataAddr.addressCombine]
      const bookingDate = timeAt(chain, store, saleMode, place)
      return start(call, { dataAddr }, { store, saleMode, address, bookingDate, packType: '1' })
    },
    '/api/v2/init/combine/preorder': (call) => {
      const { body, primeStoreCode, place } = call.params
      const position = toLatLng(body?.geoLocation?.lat, body?.geoLocation?.lng)
      const near = position ? nearestStores(chain, position).slice(0, 10) : []
      const isServing = ({ state }: Store) => state !== 'closed'
      const wanted = findStore(chain, place?.storeCode)
      const choices = [wanted, near.find(isServing) ?? near.at(0)].filter((each) => each !== undefined)
      const store =
        findStore(chain, primeStoreCode) ??
        choices.find((each) => !place?.isNamed && takesOrder(chain, each, SALE_MODE.TAKEOUT, place)) ??
        choices.find(isServing) ??
        choices.at(0)
      const dataRecommend = {
        storeRecommend: store && storeRecord(store, chain, position),
        stores: near.map((each) => storeRecord(each, chain, position)),
      }
      if (!store) return start(call, { dataRecommend })
      const saleMode = SALE_MODE.TAKEOUT
      const bookingDate = timeAt(chain, store, saleMode, place)
      return start(
        call,
        { dataRecommend },
        { store, saleMode, bookingDate, packType: packTypeOf(place?.packType) },
      )
    },
  })
}
