import { expect } from 'vitest'
import { minute } from '@/common/base-core/utilities/durations'
import { endOf } from '../../model/orders'
import { oneOf } from '../../model/random'
import { linkIdOf } from '../linkIdOf'
import type { Evening, Guest } from './Evening'
import { dishes, forgetDishes } from './missingDishes'
import { cancels, hasPart, ownLines, reaches } from './orderAccess'

/** What people do at a table, in any order. */

type Deed = (evening: Evening, phone: Guest) => unknown

/** The orders with the customer's dishes that have just ended at the same table, without a word. */
const untold = (evening: Evening, phone: Guest) =>
  evening.recent().filter(
    (order) =>
      order.party?.seat === phone.seat &&
      evening.model.orders.stage(order) !== 'unpaid' &&
      // A bill that runs out of time the next day is no news.
      (order.paidAt !== undefined || !order.paysLater) &&
      evening.clock.now < endOf(order) + 30 * minute &&
      ownLines(evening, phone, order.bill).length > 0 &&
      !evening.has(phone, order.id, 'knows the end'),
  )

/** The table's code is scanned. The phone's offers may come along from the order where it was before. */
async function scan(evening: Evening, phone: Guest) {
  const former = phone.orderId
  const { order } = await phone.sitDown(phone.seat)
  for (const { couponCode } of order.usedPromotions ?? [])
    if (couponCode && evening.has(phone, former, `uses ${couponCode}`))
      evening.note(phone, `uses ${couponCode}`)
  return order
}

/** As the app does: somebody else with this phone joins its table anew. */
async function become(evening: Evening, phone: Guest, number: string) {
  const leavesDishes = evening.has(phone, phone.orderId, 'has chosen')
  // What the customer has done with one phone is not told to another.
  evening.phonesOf(evening.customerOf(phone)).forEach(forgetDishes)
  phone.number = number
  phone.token = ''
  if (number) phone.signIn(number)
  evening.nameGuest(phone)
  if (leavesDishes) evening.note(phone, 'has chosen')
  if (!phone.seat) return
  await scan(evening, phone)
  evening.note(phone, 'sat there')
}

async function order(evening: Evening, phone: Guest) {
  const { data } = await phone.ask('getShoppingCart')
  if (!data) return
  const { code } = await phone.ask('saveOrder', { orderSnapId: data.orderSnapId })
  if (code === 0) evening.note(phone, 'has ordered')
}

function answerPayment({ model, unanswered, random }: Evening) {
  const attempt = unanswered.pop()
  if (attempt) model.payments.end(attempt.paymentNum, random() < 0.8)
}

export const deeds = {
  async sitDown(evening, phone) {
    phone.seat = evening.anySeat()
    forgetDishes(phone)
    const { items, currentUser } = await scan(evening, phone)
    expect(untold(evening, phone), 'what has ended without a word').toEqual([])
    if (!evening.has(phone, phone.orderId) && evening.sittingAt(phone.orderId).length === 1)
      for (const { userInfo } of items)
        expect(userInfo?.id, 'whose dishes these are').toBe(currentUser?.userId)
    evening.note(phone, 'sat there')
  },

  async choose(evening, phone) {
    const name = oneOf(evening.random, dishes)
    phone.most.set(name, (phone.most.get(name) ?? 0) + 1)
    const items = [{ linkId: linkIdOf(name), quantity: 1, isMenuItem: true }]
    const { code } = await phone.ask('updateShoppingCart', { items })
    if (code === 0) evening.note(phone, 'has chosen')
  },

  async takeOff({ random }, phone) {
    const { data } = await phone.ask('getShoppingCart')
    const line = data?.items.length && oneOf(random, data.items)
    if (!line) return
    phone.own = phone.own.filter((name) => name !== line.nameCn)
    await phone.ask('updateShoppingCart', { items: [{ ...line, quantity: -1, isMenuItem: false }] })
  },

  async clear(_evening, phone) {
    if ((await phone.ask('cleanShoppingCar')).code === 0) phone.own = []
  },

  async useCoupon(evening, phone) {
    const coupons = evening.memberOf(phone)?.coupons.filter(({ goods, value }) => !goods && value) ?? []
    if (coupons.length === 0) return
    const { code: couponCode } = oneOf(evening.random, coupons)
    const use = { useCount: 1, useType: 1, validPromotionType: 0 } as const
    const { code } = await phone.ask('usePromotion', { ...use, couponCode, conditionItems: [], items: [] })
    if (code === 0) evening.note(phone, `uses ${couponCode}`)
  },

  async useVGold(evening, phone) {
    const ruleVo = { code: oneOf(evening.random, ['VG500', 'VG3200']) }
    if ((await phone.ask('useVjin', { ruleVo })).code === 0) evening.note(phone, 'uses V-gold')
  },

  async buyCard(evening, phone) {
    if ((await phone.ask('purchasePrimeCard', { value: 1 })).code === 0) evening.note(phone, 'uses card')
  },

  order,

  async pay(evening, phone) {
    const { orders, payments } = evening.model
    await order(evening, phone)
    const placed = orders.find(phone.orderId)
    if (!placed || orders.stage(placed) !== 'unpaid' || !reaches(evening, phone, placed)) return
    if (placed.paysLater) await phone.ask('mergeOrder')
    const due = orders.due(placed)
    if (due === 0) return
    evening.unanswered.push(payments.begin(payments.purchaseOf(placed, placed.party?.guest), 'WXPAY', due))
    // Others may change the order first.
    if (evening.random() < 0.7) answerPayment(evening)
  },

  answerPayment,

  cancel(evening, phone) {
    const last = evening.recent().at(-1)
    if (!last) return
    const isTheirs = hasPart(evening, phone, last)
    // On its page one sees how it stands.
    evening.note(phone, 'knows the end', last.id)
    if (cancels(evening, phone, last)) expect(isTheirs, 'who cancels it').toBe(true)
  },

  signIn: (evening, phone) => become(evening, phone, evening.anyNumber()),

  signOut: (evening, phone) => become(evening, phone, ''),

  async renewLogin(evening, phone) {
    const member = evening.memberOf(phone)
    if (!member) return
    evening.model.sessions.endAll(member)
    // The same member's other phone is asked for the login, too.
    for (const each of evening.phonesOf(member)) await become(evening, each, each.number)
  },

  putAway(_evening, phone) {
    phone.isAway = true
  },

  wait({ clock, random }) {
    clock.now += oneOf(random, [1, 6, 11, 61, 200, 1400]) * minute
  },
} satisfies Record<string, Deed>

const all = Object.keys(deeds) as (keyof typeof deeds)[]
const usual = ['choose', 'sitDown', 'signIn', 'useCoupon', 'useVGold', 'order', 'pay'] as const

/** Somebody does something; whoever has no table scans one first. Answers who has done what, as a line of the evening. */
export async function doSomething(evening: Evening): Promise<string> {
  const { phones, random } = evening
  const phone = oneOf(random, phones)
  const deed = phone.seat ? oneOf(random, random() < 0.5 ? usual : all) : 'sitDown'
  const line = `${phone.thirdId} ${phone.number || 'guest'} ${phone.seat} ${deed}`
  phone.isAway = false
  await (deeds[deed] as Deed)(evening, phone)
  return line
}
