import type { Member } from './members'
import { timeToPay } from './orders'
import type { Payments, Purchase } from './payments'

/** Prepaid cards, sold at the cashier. All in fen. */

export interface PrepaidCard {
  id: string
  price: number
  /** What the balance gets beside the price. */
  bonus: number
  faces: string[]
  stock: number
  /** How many one member may buy. */
  limit: number
}

interface CardOrder {
  id: string
  member: Member
  card: PrepaidCard
  face: string
  placedAt: number
  paidAt?: number
}

export class Recharges {
  readonly cards: PrepaidCard[] = [
    { id: 'RC100', price: 10_000, bonus: 500, faces: ['classic', 'feast', 'night'], stock: 500, limit: 5 },
    { id: 'RC200', price: 20_000, bonus: 1500, faces: ['feast', 'night'], stock: 500, limit: 5 },
    { id: 'RC500', price: 50_000, bonus: 5000, faces: ['night'], stock: 100, limit: 1 },
  ]
  readonly orders: CardOrder[] = []
  /** So long after its payment a card's value is in the balance. */
  creditDelay = 1500

  constructor(
    private readonly now: () => number,
    private readonly payments: Payments,
  ) {}

  place(member: Member, card: PrepaidCard, face: string): CardOrder {
    const id = `MC${String(this.now()).slice(0, 10)}${String(this.orders.length + 1).padStart(4, '0')}`
    const order = { id, member, card, face, placedAt: this.now() }
    this.orders.push(order)
    return order
  }

  find = (member: Member, id: unknown) =>
    this.orders.find((order) => order.id === id && order.member === member)

  boughtBy = (member: Member, card: PrepaidCard) =>
    this.orders.filter((order) => order.member === member && order.card === card && order.paidAt).length

  /** Only a member's newest order can be paid, so that a second try never ends as two cards. */
  isOpen(order: CardOrder): boolean {
    const newest = this.orders.findLast(({ member }) => member === order.member)
    return order === newest && !order.paidAt && this.now() < order.placedAt + timeToPay
  }

  purchaseOf(order: CardOrder): Purchase {
    const { id, member, card } = order
    return {
      orderId: id,
      member,
      title: '预付卡充值',
      isOpen: () => this.isOpen(order),
      credit: () => {
        order.paidAt = this.now()
        card.stock--
        this.payments.topUp(member, card.price + card.bonus, order.paidAt + this.creditDelay)
      },
    }
  }
}
