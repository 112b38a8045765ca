import type { LatLng } from '@/platform/geo'
import { toLatLng } from '@/platform/geo'
import type { DeliveryAddress } from '@/qv/address/core/wire'
import type { CreateCartParams, RememberedLine } from '@/qv/ordering/wire/cart'
import { REFUSAL, SALE_MODE } from '@/qv/ordering/wire/codes'
import type { Destination, Wish } from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { Company } from '../../model/companies'
import type { Member } from '../../model/members'
import { Refusal } from '../../model/Refusal'
import { bookingFault, findStore, isOpenAt } from '../../model/storeRules'
import { addressRecord, chooseStores } from '../storeRecords'

/** Refuses with the caller's code when the store takes no order for the cart's time. */
export function checkTime(
  chain: Chain,
  { store, bookingDate, saleMode, appendTo, company }: Destination,
  code: number,
) {
  // An addition comes with its order, whose time the store has taken already.
  const fault = !(appendTo && bookingDate) && bookingFault(store, bookingDate, saleMode, chain.now())
  // What a company orders takes no slot from other customers.
  if (!fault || (company && fault === 'full')) return
  const unbookable = fault === 'full' ? '该时段已约满，请重新选择时间' : '所选时间不可预约，请重新选择时间'
  const why = isOpenAt(store, chain.now()) ? '餐厅已停止接单' : '餐厅休息中'
  throw new Refusal(code, bookingDate ? unbookable : `${why}，请预约其他时间`)
}

/** A saved address counts as the address book has it, whatever the app says of it. */
function addressOf(given: Partial<DeliveryAddress>, customer?: Member): Partial<DeliveryAddress> {
  if (!given.id)
    return { latitude: given.latitude, longitude: given.longitude, mainAddress: given.mainAddress }
  const saved = customer?.addresses.find(({ id }) => id === given.id)
  if (!saved) throw new Refusal(REFUSAL.CREATE_OUT_OF_RANGE, '收餐地址已失效，请重新选择')
  return addressRecord(saved)
}

function deliveringStore(
  chain: Chain,
  to: LatLng | undefined,
  only: string | undefined,
  bookingTime: number,
) {
  const { ordinary, zap } = (to && chooseStores(chain, to, { only, bookingTime })) ?? {}
  const store = ordinary ?? zap
  if (!store) throw new Refusal(REFUSAL.CREATE_OUT_OF_RANGE, '此地址不在配送范围之内')
  return store
}

const leftCompany = () => new Refusal(REFUSAL.CREATE_OUT_OF_RANGE, '您已不是该企业的成员，请重新绑定')

/** Whether the member may still order for the company; a community is open to everybody. */
export const isOrderingFor = ({ companies }: Chain, company: Company, customer?: Member) =>
  Boolean(customer && (company.isCommunity || companies.companyOf(customer) === company))

/** Companies and communities have addresses of their own, which stand in no private book. */
function companyPlace(chain: Chain, { enterpresCode, enterpresAddrId }: CreateCartParams, customer?: Member) {
  const { companies } = chain
  const company = companies.find(enterpresCode)
  if (!customer) throw new Refusal(REFUSAL.LOGIN_OVER, '请先登录')
  if (!company || !isOrderingFor(chain, company, customer)) throw leftCompany()
  const address = company.isCommunity
    ? companies.communityAddressRecord(customer, enterpresAddrId)
    : companies.addressRecord(customer, enterpresAddrId)
  if (!address) throw new Refusal(REFUSAL.CREATE_OUT_OF_RANGE, '收餐地址已失效，请重新选择')
  return { company, address }
}

export function destinationOf(chain: Chain, params: CreateCartParams, customer?: Member): Destination {
  const code = params.store?.storecode ?? params.store?.storeCode
  const bookingDate = Math.max(0, Number(params.bookingDate) || 0)
  if (params.enterpresCode) {
    const { company, address } = companyPlace(chain, params, customer)
    const store = deliveringStore(chain, toLatLng(address.latitude, address.longitude), code, bookingDate)
    return { store, saleMode: SALE_MODE.DELIVERY, address, company, bookingDate, packType: '1' }
  }
  if (params.address?.id || params.address?.latitude) {
    const address = addressOf(params.address, customer)
    const store = deliveringStore(chain, toLatLng(address.latitude, address.longitude), code, bookingDate)
    return { store, saleMode: SALE_MODE.DELIVERY, address, bookingDate, packType: '1' }
  }
  const store = findStore(chain, code)
  if (!store || store.state === 'closed') throw new Refusal(REFUSAL.STORE_UNAVAILABLE, '餐厅暂停营业')
  return { store, saleMode: SALE_MODE.TAKEOUT, bookingDate, packType: packTypeOf(params.packType) }
}

export const packTypeOf = (given: unknown) => (String(given) === '2' ? '2' : '1')

/** The dishes among lines that an app remembered, perhaps in the form of an older version. */
export function wishesOf(remembered: RememberedLine[] | undefined): Wish[] {
  if (!Array.isArray(remembered)) return []
  return remembered
    .filter((line) => typeof line?.linkId === 'string' && line.quantity > 0)
    .filter(({ lineKind = 'food' }) => lineKind === 'food' || lineKind === 'card')
    .map((line) => ({ ...line, card: line.lineKind === 'card' }))
}
