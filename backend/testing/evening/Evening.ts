import type { DataOf, ParamsOf, TableCall } from '@table/wire/calls'
import type { OrderEnding } from '@table/wire/orderCalls'
import { expect } from 'vitest'
import { cashierApi } from '../../api/cashier'
import { afterSalesApi } from '../../api/orderDetails/afterSales'
import { ordersApi } from '../../api/orderDetails/orders'
import type { Order } from '../../model/orders'
import type { Attempt } from '../../model/payments'
import { oneOf, seeded } from '../../model/random'
import { createBackend } from '../../server'
import { DinerPhone } from '../diner'
import { hearOfDishes, noteDishes } from './missingDishes'

/** What people do at two tables and in the waiting area, as it is known without asking the backend. */

const noon = new Date('2026-06-10T12:00:00').getTime()
const seats = ['A05', 'A15', 'W01']
const numbers = ['13800000001', '13800000002', '13800000004']

/** What a customer has done at an order. */
type Fact =
  | 'sat there'
  | 'has chosen'
  | 'has ordered'
  /** An offer: a coupon's code, V-gold or a card. */
  | `uses ${string}`
  | 'was there at the end'
  /** Was told, or has seen the order's page. */
  | 'knows the end'

export class Guest extends DinerPhone {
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

export class Evening {
  readonly clock = { now: noon }
  readonly backend = createBackend({ now: () => this.clock.now })
  readonly model = this.backend.model
  readonly orderPage = ordersApi(this.model)
  readonly afterSales = afterSalesApi(this.model)
  readonly cashier = cashierApi(this.model)
  readonly random: () => number
  readonly phones = ['ann', 'ben', 'cai'].map((id) => new Guest(this.backend, `${id}thirdId`))
  /** Those whose end has been noted. */
  readonly ended = new Set<Order>()
  /** What the customers were at when they were asked for the money. */
  readonly unanswered: Attempt[] = []
  private readonly book: { who: unknown; id: string; what: Fact }[] = []

  constructor(seed: string) {
    this.random = seeded(seed)
    const { members, orders } = this.model
    for (const number of numbers.slice(1)) members.find(number)!.cardUntil = undefined
    for (const phone of this.phones) {
      phone.onReply = (data) => {
        const { removedUsedPromotion = [] } = (data ?? {}) as DataOf<'getShoppingCart'>
        const gone = removedUsedPromotion.filter(({ reason }) => reason !== '价格已变动')
        const names = gone.map(({ data }) => data?.promotionName ?? '')
        hearOfDishes(this, phone, names)
        for (const each of this.phones) noteDishes(this, each)
      }
      phone.onEnd = (id, ending) => {
        const { cancelled, paidAt } = orders.find(id) ?? { paidAt: undefined }
        const how = cancelled ? /cancelled/ : paidAt === undefined ? /expired|forgotten/ : /paid/
        expect(ending?.how, `${phone.thirdId} is told`).toMatch(how)
        this.note(phone, 'knows the end', id)
        this.note(phone, 'was there at the end', id)
      }
    }
  }

  anySeat = () => oneOf(this.random, seats)
  anyNumber = () => oneOf(this.random, numbers)

  memberOf = ({ number }: Guest) => this.model.members.find(number)
  /** A member is the same one on every phone. */
  customerOf = (phone: Guest) => this.memberOf(phone) ?? phone.thirdId
  phonesOf = (customer: unknown) => this.phones.filter((phone) => this.customerOf(phone) === customer)
  sittingAt = (id: string) => this.phones.filter(({ seat, orderId }) => seat && orderId === id)

  note(phone: Guest, what: Fact, id = phone.orderId) {
    this.book.push({ who: this.customerOf(phone), id, what })
  }

  /** Without a fact: any. */
  has = (phone: Guest, id: string, what?: Fact) =>
    this.book.some(
      (each) => each.who === this.customerOf(phone) && each.id === id && (!what || what === each.what),
    )

  /** What was a guest's is the member's now. */
  nameGuest(phone: Guest) {
    for (const each of this.book) if (each.who === phone.thirdId) each.who = this.customerOf(phone)
  }

  /** The latest orders of the tables. */
  recent = (): Order[] =>
    this.model.orders
      .all()
      .filter(({ kind, party }) => kind === 'table' && party && seats.includes(party.seat))
      .slice(-4)
}
