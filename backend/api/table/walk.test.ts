import type { DataOf, ParamsOf, TableCall } from '@table/wire/calls'
import { CODE } from '@table/wire/codes'
import type { TableOrder } from '@table/wire/order'
import type { OrderEnding } from '@table/wire/orderCalls'
import { expect, test } from 'vitest'
import { sumOf } from '@/common/base-core/number'
import { endOf, type Order } from '../../model/orders'
import type { Attempt } from '../../model/payments'
import type { Bill } from '../../model/pricing'
import { Refusal } from '../../model/Refusal'
import { oneOf, seeded } from '../../model/random'
import { createBackend } from '../../server'
import { DinerPhone } from '../../testing/diner'
import { linkIdOf } from '../../testing/linkIdOf'
import { cashierApi } from '../cashier'
import type { ApiFamily } from '../family'
import { afterSalesApi } from '../orderDetails/afterSales'
import { ordersApi } from '../orderDetails/orders'

/**
 * People come to two tables, order, go, come back and hand their phones on, in any order. Whatever they do, an order and
 * what is on it belong to those who share it.
 */

const noon = new Date('2026-06-10T12:00:00').getTime()
const minute = 60_000
const steps = 400
const seats = ['A05', 'A15']
const numbers = ['13800000001', '13800000002', '13800000004']
const dishes = ['凯撒沙拉', '提拉米苏', '凤尾虾', '黑椒牛柳比萨']

class Guest extends DinerPhone {
  /** Where the phone has scanned a code; empty once that order is over. */
  seat = ''
  number = ''
  /** The phone lies in a pocket and asks for nothing. */
  isAway = false
  /** The dishes of their own that they were last shown, and what they were told as missing since. */
  own: string[] = []
  told: string[] = []
  /** The most that has lain there of each dish since. */
  readonly most = new Map<string, number>()
  onReply = (_data: unknown) => {}
  onEnd = (_id: string, _ending?: OrderEnding) => {}

  override async learnEnd(id = this.orderId) {
    const ending = await super.learnEnd(id)
    this.onEnd(id, ending)
    return ending
  }

  override async ask<Key extends TableCall>(key: Key, params: Partial<ParamsOf<Key>> = {}) {
    const reply = await super.ask(key, params)
    this.onReply(reply.data)
    return reply
  }
}

function walkFrom(seed: string) {
  const random = seeded(seed)
  const clock = { now: noon }
  const backend = createBackend({ now: () => clock.now })
  const { model } = backend
  const { orders, payments } = model
  for (const store of model.stores) store.soldOut.clear()
  for (const number of numbers.slice(1)) model.members.find(number)!.cardUntil = undefined
  const phones = ['ann', 'ben', 'cai'].map((id) => new Guest(backend, `${id}thirdId`))
  /** Who has sat at which order, put what on it, placed it, or seen how it ended: kept without asking the backend. */
  const book: { who: unknown; id: string; what: string }[] = []
  const ended = new Set<Order>()
  /** What the customers were at when they were asked for the money. */
  const unanswered: Attempt[] = []

  const memberOf = ({ number }: Guest) => model.members.find(number)
  /** Guests may choose a card, too. */
  const nameOf = (phone: Guest) => memberOf(phone)?.userCode ?? 'guest'
  const customerOf = (phone: Guest) => memberOf(phone) ?? phone.thirdId
  const sittingAt = (id: string) => phones.filter(({ seat, orderId }) => seat && orderId === id)
  const note = (phone: Guest, what: string) => book.push({ who: customerOf(phone), id: phone.orderId, what })
  const has = (phone: Guest, id: string, what?: string) =>
    book.some((each) => each.who === customerOf(phone) && each.id === id && (!what || what === each.what))

  /** On the table, or on the order that it has come to. */
  function piecesAt(id: string, name: string) {
    const { isOver, order, bill } = model.tables.find(id) ?? {}
    const { lines = [] } = (isOver && order?.bill) || bill || {}
    return sumOf(
      lines.filter(({ made }) => made.product.name === name),
      ({ quantity }) => quantity,
    )
  }
  /** A member may have sat there before, with another phone. */
  function forget(phone: Guest) {
    phone.own = []
    for (const name of dishes) phone.most.set(name, Number.POSITIVE_INFINITY)
  }
  const noteDishes = (phone: Guest) => {
    for (const name of dishes)
      phone.most.set(name, Math.max(phone.most.get(name) ?? 0, piecesAt(phone.orderId, name)))
  }

  /** Only what is missing is told as missing; a number says that others of the same are there. */
  function hear(phone: Guest, names: string[]) {
    for (const told of names) {
      const name = told.replace(/^\d+份/, '')
      if (!dishes.includes(name)) continue
      phone.told.push(name)
      const there = piecesAt(phone.orderId, name)
      expect(there > 0, `${phone.thirdId} is told of ${told}, ${there} are there`).toBe(told !== name)
      expect(there, `${phone.thirdId} is told of ${told}`).toBeLessThan(phone.most.get(name) ?? 0)
    }
  }

  for (const phone of phones)
    phone.onReply = (data) => {
      const { removedUsedPromotion = [] } = (data ?? {}) as DataOf<'getShoppingCart'>
      hear(
        phone,
        removedUsedPromotion
          .filter(({ reason }) => reason !== '价格已变动')
          .map(({ data }) => data?.promotionName ?? ''),
      )
      phones.forEach(noteDishes)
    }

  /** Nobody waits for a dish that is not there. */
  function checkTold(phone: Guest, order?: TableOrder) {
    const isAlone = phones.filter((each) => customerOf(each) === customerOf(phone)).length === 1
    const gone = phone.own.filter((name) => piecesAt(phone.orderId, name) === 0)
    if (isAlone) expect(phone.told, `${phone.thirdId} is told`).toEqual(expect.arrayContaining(gone))
    phone.own =
      order?.items
        .filter(({ userInfo }) => userInfo?.id === order.currentUser?.userId)
        .map(({ nameCn }) => nameCn) ?? []
    phone.told = []
    phone.most.clear()
    noteDishes(phone)
  }

  const ownLines = (phone: Guest, { lines }: Bill) =>
    lines.filter(({ diner }) => diner && (diner.member ?? diner.thirdId) === customerOf(phone))

  /** The orders with the customer's dishes that have just ended at the same table. */
  const untold = (phone: Guest) =>
    recent().filter(
      (order) =>
        order.party?.seat === phone.seat &&
        orders.stage(order) !== 'unpaid' &&
        clock.now < endOf(order) + 30 * minute &&
        ownLines(phone, order.bill).length > 0 &&
        !has(phone, order.id, 'end'),
    )

  for (const phone of phones)
    phone.onEnd = (id, ending) => {
      const { cancelled, paidAt } = orders.find(id) ?? { paidAt: undefined }
      const how = cancelled ? /cancelled/ : paidAt === undefined ? /expired|forgotten/ : /paid/
      expect(ending?.how, `${phone.thirdId} is told`).toMatch(how)
      book.push({ who: customerOf(phone), id, what: 'end' }, { who: customerOf(phone), id, what: 'ending' })
    }

  /** As the app does: somebody else with this phone joins its table anew. */
  async function become(phone: Guest, number: string) {
    const leavesDishes = has(phone, phone.orderId, 'dish')
    // What the customer has done with one phone is not told to another.
    phones.filter((each) => customerOf(each) === customerOf(phone)).forEach(forget)
    phone.number = number
    phone.token = ''
    if (number) phone.signIn(number)
    // What was a guest's is the member's now.
    for (const each of book) if (each.who === phone.thirdId) each.who = customerOf(phone)
    if (leavesDishes) note(phone, 'dish')
    if (!phone.seat) return
    await phone.sitDown(phone.seat)
    note(phone, 'seat')
  }

  async function bring(phone: Guest, what: string, send: () => Promise<{ code: number }>) {
    const { code } = await send()
    if (code === 0) note(phone, what)
  }

  const deeds: Record<string, (phone: Guest) => unknown> = {
    async sitDown(phone) {
      phone.seat = oneOf(random, seats)
      forget(phone)
      const former = phone.orderId
      const { order } = await phone.sitDown(phone.seat)
      for (const { couponCode } of order.usedPromotions ?? [])
        if (couponCode && has(phone, former, couponCode)) note(phone, couponCode)
      expect(untold(phone), 'what has ended without a word').toEqual([])
      const isNew = !has(phone, phone.orderId)
      if (isNew && sittingAt(phone.orderId).length === 1)
        for (const { userInfo } of order.items)
          expect(userInfo?.id, 'whose dishes these are').toBe(order.currentUser?.userId)
      note(phone, 'seat')
    },
    choose(phone) {
      const name = oneOf(random, dishes)
      phone.most.set(name, (phone.most.get(name) ?? 0) + 1)
      const items = [{ linkId: linkIdOf(name), quantity: 1, isMenuItem: true }]
      return bring(phone, 'dish', () => phone.ask('updateShoppingCart', { items }))
    },
    async takeOff(phone) {
      const { data } = await phone.ask('getShoppingCart')
      const line = data?.items.length && oneOf(random, data.items)
      phone.own = phone.own.filter((name) => !line || name !== line.nameCn)
      if (line)
        await phone.ask('updateShoppingCart', { items: [{ ...line, quantity: -1, isMenuItem: false }] })
    },
    async clear(phone) {
      if ((await phone.ask('cleanShoppingCar')).code === 0) phone.own = []
    },
    useCoupon(phone) {
      const coupons = memberOf(phone)?.coupons.filter(({ goods, value }) => !goods && value) ?? []
      if (coupons.length === 0) return
      const { code: couponCode } = oneOf(random, coupons)
      const use = { useCount: 1, useType: 1, validPromotionType: 0 } as const
      const asked = { ...use, couponCode, conditionItems: [], items: [] }
      return bring(phone, couponCode, () => phone.ask('usePromotion', asked))
    },
    useVGold: (phone) =>
      bring(phone, 'V-gold', () =>
        phone.ask('useVjin', { ruleVo: { code: oneOf(random, ['VG500', 'VG3200']) } }),
      ),
    buyCard: (phone) => bring(phone, 'card', () => phone.ask('purchasePrimeCard', { value: 1 })),
    order: place,
    async pay(phone) {
      await place(phone)
      const order = orders.find(phone.orderId)
      if (!order || orders.stage(order) !== 'unpaid' || !reaches(phone, order)) return
      if (order.paysLater) await phone.ask('mergeOrder')
      const due = orders.due(order)
      if (due === 0) return
      unanswered.push(payments.begin(payments.purchaseOf(order, order.party?.guest), 'WXPAY', due))
      // Others may change the order first.
      if (random() < 0.7) answerPayment()
    },
    answerPayment,
    cancel(phone) {
      const order = recent().at(-1)
      if (!order) return
      const isTheirs = hasPart(phone, order)
      // On its page one sees how it stands.
      book.push({ who: customerOf(phone), id: order.id, what: 'end' })
      if (isAnswered(phone, order, orderPage, 'cancel')) expect(isTheirs, 'who cancels it').toBe(true)
    },
    signIn: (phone) => become(phone, oneOf(random, numbers)),
    signOut: (phone) => become(phone, ''),
    renewLogin(phone) {
      const member = memberOf(phone)
      if (!member) return
      model.sessions.endAll(member)
      // The same member's other phone is asked for the login, too.
      return Promise.all(
        phones.filter((each) => memberOf(each) === member).map((each) => become(each, each.number)),
      )
    },
    putAway(phone) {
      phone.isAway = true
    },
    wait() {
      clock.now += oneOf(random, [1, 6, 61]) * minute
    },
  }

  function answerPayment() {
    const attempt = unanswered.pop()
    if (attempt) payments.end(attempt.paymentNum, random() < 0.8)
  }

  async function place(phone: Guest) {
    const { data } = await phone.ask('getShoppingCart')
    if (data) await bring(phone, 'order', () => phone.ask('saveOrder', { orderSnapId: data.orderSnapId }))
  }

  const recent = () =>
    orders
      .all()
      .filter(({ kind, party }) => kind === 'table' && party && seats.includes(party.seat))
      .slice(-4)

  const orderPage = { ...ordersApi(model).routes, ...afterSalesApi(model).routes }
  const cashier = cashierApi(model).routes

  function isAnswered(phone: Guest, { id }: Order, routes: ApiFamily['routes'], what: string) {
    const { token, thirdId } = phone
    const params = {
      orderId: id,
      token,
      thirdId,
      deviceId: thirdId.replace('thirdId', ''),
      cancelReason: '不想要了',
    }
    const session = { member: memberOf(phone) }
    try {
      routes[`POST /cashier/order/${what}`]({ params, headers: {}, session } as never)
      return true
    } catch (error) {
      if (error instanceof Refusal) return false
      throw error
    }
  }

  /** Whether the phone gets to see the order on its page, or at the cashier. */
  function reaches(phone: Guest, order: Order) {
    const diners = order.party?.diners ?? []
    const known = diners.map(({ knowsEnd }) => knowsEnd)
    const isSeen = [orderPage, cashier].some((routes) => isAnswered(phone, order, routes, 'getOrderDetail'))
    // Nobody has looked.
    for (const [place, diner] of diners.entries()) diner.knowsEnd = known[place]
    return isSeen
  }

  /** Something on it is the customer's, or the customer has placed it, sits there, or did so at the end. */
  function hasPart(phone: Guest, order: Order) {
    const customer = customerOf(phone)
    const { bill, payments: paid } = order
    const isOwn = (member: unknown, thirdId?: string) => (member ?? thirdId) === customer
    const isOnBill =
      bill.lines.some(({ diner }) => diner && isOwn(diner.member, diner.thirdId)) ||
      bill.reductions.some(({ vGoldOf }) => isOwn(vGoldOf)) ||
      bill.cards.some(({ buyer }) => isOwn(buyer)) ||
      bill.coupons.some((coupon) => memberOf(phone)?.coupons.includes(coupon))
    return (
      sittingAt(order.id).map(customerOf).includes(customer) ||
      has(phone, order.id, 'ending') ||
      has(phone, order.id, 'order') ||
      paid.some(({ payer }) => isOwn(payer)) ||
      (isOnBill && has(phone, order.id))
    )
  }

  const seen = ({ items, payMoney, ruleVo, usedPromotions, buyPrimeCards }: TableOrder) => ({
    items,
    payMoney,
    ruleVo,
    usedPromotions,
    buyPrimeCards,
  })

  /** Who has something on the table is told how it has ended, or goes on, and is never asked. */
  async function askIfThere(phone: Guest) {
    const { orderId: stillAt, seat } = phone
    const { code } = await phone.ask('getOrderStatus')
    if (code !== CODE.TABLE_CLEARED) return phone.learnEnd()
    expect(ownLines(phone, model.tables.find(stillAt)!.bill), 'of who is asked').toEqual([])
    if (random() < 0.5) return
    await phone.sitDown(seat, 'SHA001', { stillAt })
    note(phone, 'seat')
    note(phone, 'ending')
  }

  async function checkTable(id: string) {
    const replies: TableOrder[] = []
    for (const phone of sittingAt(id).filter(({ isAway }) => !isAway)) {
      const { code, data, message } = await phone.ask('getShoppingCart')
      // Who sat there learns how the order has ended.
      if (code === CODE.ORDER_PAID) {
        note(phone, 'ending')
        hear(phone, (await phone.learnEnd())?.leftOut ?? [])
      } else if (!data) await askIfThere(phone)
      if (data || code === CODE.ORDER_PAID) checkTold(phone, data)
      if (data) replies.push(data)
      // The order is over, or the phone has come back to a table that is somebody else's by now.
      else phone.seat = ''
      if (!data) expect([CODE.ORDER_PAID, CODE.TABLE_CLEARED, CODE.BAD_REQUEST], message).toContain(code)
    }
    const [first, ...others] = replies
    if (!first) return
    for (const other of others) expect(seen(other)).toEqual(seen(first))
    const { usedPromotions = [], ruleVo, buyPrimeCards = [] } = first
    const offers = [
      ...usedPromotions.flatMap(({ couponCode, useCouponInfo }) =>
        couponCode ? [[useCouponInfo?.userCode, couponCode]] : [],
      ),
      ...(ruleVo?.code ? [[ruleVo.userCode, 'V-gold']] : []),
      ...buyPrimeCards.map(({ userCode }) => [userCode || 'guest', 'card']),
    ]
    for (const [owner, offer = ''] of offers) {
      const isOwners = (phone: Guest) => nameOf(phone) === owner && has(phone, id, offer)
      expect(sittingAt(id).some(isOwners), `${owner} sits there and has chosen ${offer}`).toBe(true)
    }
  }

  async function check() {
    for (const order of recent())
      if (orders.stage(order) !== 'unpaid' && !ended.has(order)) {
        ended.add(order)
        for (const phone of sittingAt(order.id)) note(phone, 'ending')
      }
    for (const id of new Set(phones.map(({ orderId }) => orderId))) if (id) await checkTable(id)
    for (const order of recent()) {
      for (const phone of phones)
        if (reaches(phone, order))
          expect(hasPart(phone, order), `${phone.thirdId} has a part in it`).toBe(true)
      const charged = sumOf(
        payments.charges.filter(({ orderId }) => orderId === order.id),
        ({ amount }) => amount,
      )
      expect(charged).toBe(order.paidAt !== undefined && !order.cancelled ? order.bill.total : 0)
    }
  }

  return { phones, random, deeds, check }
}

test('whoever comes and goes: an order and its offers belong to those who share it', async () => {
  const { phones, random, deeds, check } = walkFrom('s3')
  const done: string[] = []
  try {
    for (let step = 0; step < steps; step++) {
      const phone = oneOf(random, phones)
      const usual = oneOf(random, ['choose', 'sitDown', 'signIn', 'useCoupon', 'useVGold', 'order', 'pay'])
      const deed = random() < 0.5 ? usual : oneOf(random, Object.keys(deeds))
      done.push(`${phone.thirdId} ${phone.number || 'guest'} ${phone.seat} ${deed}`)
      phone.isAway = false
      await deeds[phone.seat ? deed : 'sitDown'](phone)
      await check()
    }
  } catch (error) {
    console.log(done.slice(-25).join('\n'))
    throw error
  }
})
