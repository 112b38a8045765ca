import type { ApiFamily } from '../../api/family'
import type { Order } from '../../model/orders'
import type { Bill } from '../../model/pricing'
import { Refusal } from '../../model/Refusal'
import type { Evening, Guest } from './Evening'

/** Who has a part in an order, and who gets to see it. */

export const ownLines = ({ customerOf }: Evening, phone: Guest, { lines }: Bill) =>
  lines.filter(({ diner }) => diner && (diner.member ?? diner.thirdId) === customerOf(phone))

/** Something on it is the customer's, or the customer has placed it, sits there, or did so at the end. */
export function hasPart(evening: Evening, phone: Guest, order: Order) {
  const customer = evening.customerOf(phone)
  const { id, bill, payments } = order
  const isOnBill =
    ownLines(evening, phone, bill).length > 0 ||
    bill.reductions.some(({ vGoldOf }) => vGoldOf === customer) ||
    bill.cards.some(({ buyer }) => buyer === customer) ||
    bill.coupons.some((coupon) => evening.memberOf(phone)?.coupons.includes(coupon))
  return (
    evening.sittingAt(id).map(evening.customerOf).includes(customer) ||
    evening.has(phone, id, 'was there at the end') ||
    evening.has(phone, id, 'has ordered') ||
    payments.some(({ payer }) => payer === customer) ||
    (isOnBill && evening.has(phone, id))
  )
}

function isAnswered(evening: Evening, phone: Guest, { id }: Order, { routes }: ApiFamily, what: string) {
  const { token, thirdId } = phone
  const deviceId = thirdId.replace('thirdId', '')
  const params = { orderId: id, token, thirdId, deviceId, cancelReason: '不想要了' }
  const session = { member: evening.memberOf(phone) }
  try {
    routes[`POST /cashier/order/${what}`]({ params, headers: {}, session } as never)
    return true
  } catch (error) {
    if (error instanceof Refusal) return false
    throw error
  }
}

export const cancels = (evening: Evening, phone: Guest, order: Order) =>
  isAnswered(evening, phone, order, evening.afterSales, 'cancel')

/** Whether the phone gets to see the order on its page, or at the cashier. */
export function reaches(evening: Evening, phone: Guest, order: Order) {
  const diners = order.party?.diners ?? []
  const known = diners.map(({ knowsEnd }) => knowsEnd)
  const isSeen = [evening.orderPage, evening.cashier].some((api) =>
    isAnswered(evening, phone, order, api, 'getOrderDetail'),
  )
  // Nobody has looked.
  for (const [place, diner] of diners.entries()) diner.knowsEnd = known[place]
  return isSeen
}
