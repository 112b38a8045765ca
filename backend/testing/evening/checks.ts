import { CODE } from '@table/wire/codes'
import type { TableOrder } from '@table/wire/order'
import { expect } from 'vitest'
import { sumOf } from '@/common/base-core/number'
import type { Order } from '../../model/orders'
import type { Evening, Guest } from './Evening'
import { checkTold, hearOfDishes } from './missingDishes'
import { hasPart, ownLines, reaches } from './orderAccess'

/** Whatever people do, an order and what is on it belong to those who share it. */
export async function checkEvening(evening: Evening) {
  const { model, phones } = evening
  for (const order of evening.recent()) if (model.orders.stage(order) !== 'unpaid') noteEnd(evening, order)
  for (const id of new Set(phones.map(({ orderId }) => orderId))) if (id) await checkTable(evening, id)
  for (const order of evening.recent()) checkOrder(evening, order)
}

function noteEnd(evening: Evening, order: Order) {
  if (evening.ended.has(order)) return
  evening.ended.add(order)
  for (const phone of evening.sittingAt(order.id)) evening.note(phone, 'was there at the end')
}

/** Only those who have a part in it get to see it, and it was paid once or not at all. */
function checkOrder(evening: Evening, order: Order) {
  for (const phone of evening.phones)
    if (reaches(evening, phone, order))
      expect(hasPart(evening, phone, order), `${phone.thirdId} has a part in it`).toBe(true)
  const charges = evening.model.payments.charges.filter(({ orderId }) => orderId === order.id)
  const isPaid = order.paidAt !== undefined && !order.cancelled
  expect(sumOf(charges, ({ amount }) => amount)).toBe(isPaid ? order.bill.total : 0)
}

/** All who look at their phones see the same order, or learn how it has ended. */
async function checkTable(evening: Evening, id: string) {
  const orders: TableOrder[] = []
  for (const phone of evening.sittingAt(id).filter(({ isAway }) => !isAway)) {
    const { code, data, message } = await phone.ask('getShoppingCart')
    if (code === CODE.ORDER_PAID) {
      evening.note(phone, 'was there at the end')
      hearOfDishes(evening, phone, (await phone.learnEnd())?.leftOut ?? [])
    } else if (!data) await askIfThere(evening, phone)
    if (data || code === CODE.ORDER_PAID) checkTold(evening, phone, data)
    if (data) orders.push(data)
    // The order is over, or the phone has come back to a table that is somebody else's by now.
    else phone.seat = ''
    if (!data) expect([CODE.ORDER_PAID, CODE.TABLE_CLEARED, CODE.BAD_REQUEST], message).toContain(code)
  }
  const [first, ...others] = orders
  if (!first) return
  for (const other of others) expect(sharedBy(other)).toEqual(sharedBy(first))
  checkOffers(evening, first)
}

/** Who has something on the table is told how it has ended, or goes on, and is never asked. */
async function askIfThere(evening: Evening, phone: Guest) {
  const { orderId: stillAt, seat } = phone
  const { code } = await phone.ask('getOrderStatus')
  if (code !== CODE.TABLE_CLEARED) return phone.learnEnd()
  expect(ownLines(evening, phone, evening.model.tables.find(stillAt)!.bill), 'of who is asked').toEqual([])
  if (evening.random() < 0.5) return
  await phone.sitDown(seat, 'SHA001', { stillAt })
  evening.note(phone, 'sat there')
  evening.note(phone, 'was there at the end')
}

const sharedBy = ({ items, payMoney, ruleVo, usedPromotions, buyPrimeCards }: TableOrder) => ({
  items,
  payMoney,
  ruleVo,
  usedPromotions,
  buyPrimeCards,
})

/** Each offer on the order was chosen by its owner, who sits there. */
function checkOffers(
  evening: Evening,
  { orderId, usedPromotions = [], ruleVo, buyPrimeCards = [] }: TableOrder,
) {
  const offers = [
    ...usedPromotions.flatMap(({ couponCode, useCouponInfo }) =>
      couponCode ? [[useCouponInfo?.userCode, couponCode]] : [],
    ),
    ...(ruleVo?.code ? [[ruleVo.userCode, 'V-gold']] : []),
    // Guests may choose a card, too.
    ...buyPrimeCards.map(({ userCode }) => [userCode || undefined, 'card']),
  ]
  for (const [owner, offer] of offers) {
    const isOwners = (phone: Guest) =>
      evening.memberOf(phone)?.userCode === owner && evening.has(phone, orderId, `uses ${offer}`)
    expect(evening.sittingAt(orderId).some(isOwners), `${owner} sits there and has chosen ${offer}`).toBe(
      true,
    )
  }
}
