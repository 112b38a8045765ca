import { sumOf } from '@/common/base-core/number'
import type { Member } from './members'
import type { Order, Orders } from './orders'

/** The payment system: what members hold in stored value, the payments under way, and the books. All in fen. */

interface Wallet {
  balance: number
  giftCard: number
  /** What an employer has given for meals. */
  mealAllowance: number
  /** All that a benefits platform has granted and is not spent yet. */
  points: number
  /** Up to so many of the points are flexible; they are spent last. */
  flexiblePoints: number
  /** The balance pays a whole order without a password. */
  passwordFree: boolean
}

type Purse = Exclude<keyof Wallet, 'passwordFree' | 'flexiblePoints'>

interface Channel {
  productCode: string
  /** As customers know it. */
  name: string
  /** Where a stored value is kept. */
  purse?: Purse
}

export const channels: Record<string, Channel> = {
  EQVHSPAY: { productCode: 'EQVHS_H5', name: '账户余额', purse: 'balance' },
  EGIFTPAY: { productCode: 'EGIFT_H5', name: '心意美食卡', purse: 'giftCard' },
  CBPAY: { productCode: 'CB_H5', name: '企业餐补', purse: 'mealAllowance' },
  GATPAY: { productCode: 'GAT_POINTS', name: '福利积分', purse: 'points' },
  ALIPAY: { productCode: 'ALI_APP2', name: '支付宝' },
  WXPAY: { productCode: 'WX_APP', name: '微信支付' },
  YSFPAY: { productCode: 'YSF_APP', name: '云闪付' },
  JDPAY: { productCode: 'JD_APP', name: '京东支付' },
  HWPAY: { productCode: 'HW_APP', name: '华为支付' },
  XPAY: { productCode: 'XPAY_APP', name: '数字人民币' },
  DCEPPAY: { productCode: 'DCEP_APP', name: '数字人民币' },
}

/** Something that can be paid for. */
export interface Purchase {
  orderId: string
  member: Member
  /** What the channel shows the customer. */
  title: string
  /** Asked again when the money comes: the order may have run out meanwhile. */
  isOpen(): boolean
  credit(payment: { payType: string; name: string; amount: number }): void
}

/** A payment that a channel has been asked for. */
export interface Attempt {
  paymentNum: string
  purchase: Purchase
  channel: string
  amount: number
}

/** Money that has moved; what went back has a negative amount. */
interface Charge {
  orderId: string
  channel: string
  amount: number
  at: number
  payer?: Member
}

/** By the member's number: whoever takes over a phone does not get its former owner's money. */
const seededWallets: Record<string, Partial<Wallet>> = {
  QV100001: { balance: 3000, giftCard: 10_000, points: 7000, flexiblePoints: 4000 },
  QV100002: { balance: 52_050, passwordFree: true, points: 30_000, flexiblePoints: 10_000 },
  QV100003: { giftCard: 2000, mealAllowance: 6000 },
}

export class Payments {
  readonly charges: Charge[] = []
  private readonly wallets = new Map<Member, Wallet>()
  /** By order: a new attempt makes the one before it void, so that an order cannot be paid twice. */
  private readonly attempts = new Map<string, Attempt>()
  private attemptsMade = 0
  /** The orders whose newest attempt has ended without money. */
  private readonly failed = new Set<string>()
  /** What is paid for and not in the balance yet. */
  private readonly topUps = new Set<{ member: Member; amount: number; at: number }>()

  constructor(
    private readonly now: () => number,
    private readonly orders: Orders,
  ) {}

  /** What went into an order that ran out of time before it was paid in full, or came after it was cancelled. */
  returnExpired(order: Order) {
    const { payments, refunds, cancelled } = order
    const isOver = cancelled || this.orders.stage(order) === 'expired'
    if (!isOver || sumOf(payments, ({ amount }) => amount) <= sumOf(refunds, ({ amount }) => amount)) return
    const booked = this.charges.length
    order.refunds.push({
      amount: this.refund(order, order.bill.total),
      reason: cancelled?.reason ?? '超时未支付',
      at: cancelled ? this.now() : order.expiresAt,
      pieces: Object.fromEntries(order.bill.lines.map(({ id, quantity }) => [id, quantity])),
      isLast: true,
      channels: this.charges.slice(booked).map(({ channel }) => channels[channel].name),
    })
  }

  wallet(member: Member): Wallet {
    for (const order of this.orders.of(member)) this.returnExpired(order)
    for (const topUp of this.topUps) {
      if (topUp.at > this.now()) continue
      this.walletOf(topUp.member).balance += topUp.amount
      this.topUps.delete(topUp)
    }
    return this.walletOf(member)
  }

  /** The balance has so much more from that time on. */
  topUp(member: Member, amount: number, at: number) {
    this.topUps.add({ member, amount, at })
  }

  walletOf(member: Member): Wallet {
    const empty = {
      balance: 0,
      giftCard: 0,
      mealAllowance: 0,
      points: 0,
      flexiblePoints: 0,
      passwordFree: false,
    }
    const wallet = this.wallets.get(member) ?? { ...empty, ...seededWallets[member.userCode] }
    this.wallets.set(member, wallet)
    return wallet
  }

  /** Only for the bill as it is now: one that changes meanwhile has to be paid anew. */
  purchaseOf(order: Order, payer: Member = order.member): Purchase {
    const { bill } = order
    return {
      orderId: order.id,
      member: payer,
      title: order.store.name,
      isOpen: () =>
        this.orders.find(order.id) === order && order.bill === bill && this.orders.stage(order) === 'unpaid',
      credit: (payment) => this.orders.pay(order, { ...payment, payer }),
    }
  }

  begin(purchase: Purchase, channel: string, amount: number): Attempt {
    const paymentNum = `PAY${String(this.now()).slice(0, 10)}${String(++this.attemptsMade).padStart(6, '0')}`
    const attempt = { paymentNum, purchase, channel, amount }
    this.attempts.set(purchase.orderId, attempt)
    this.failed.delete(purchase.orderId)
    return attempt
  }

  hasFailed = (order: Order) => this.failed.has(order.id)

  /** Money was taken for the order, which has not heard of it yet. */
  isOnItsWay({ id, payments }: Order): boolean {
    const taken = this.charges.filter(({ orderId }) => orderId === id)
    return sumOf(taken, ({ amount }) => amount) > sumOf(payments, ({ amount }) => amount)
  }

  find(paymentNum: unknown): Attempt | undefined {
    return [...this.attempts.values()].find((attempt) => attempt.paymentNum === paymentNum)
  }

  /** The channel says how the attempt ended. Answers whether the money was taken. */
  end(paymentNum: unknown, isPaid: boolean): boolean {
    const attempt = this.find(paymentNum)
    if (!attempt) return false
    const { purchase, channel, amount } = attempt
    const { orderId, member } = purchase
    this.attempts.delete(orderId)
    this.failed.add(orderId)
    if (!isPaid || !purchase.isOpen()) return false

    const { purse, name } = channels[channel]
    if (purse) {
      const wallet = this.wallet(member)
      if (wallet[purse] < amount) return false
      wallet[purse] -= amount
    }
    this.charges.push({ orderId, channel, amount, at: this.now(), payer: member })
    purchase.credit({ payType: channel, name, amount })
    this.failed.delete(orderId)
    return true
  }

  /**
   * Gives money back the way it came and to whoever paid it, the last payment first, and never more than was
   * paid. Stored value is in the wallet again at once. Answers how much went back; `order.refunds` is the
   * caller's to write.
   */
  refund(order: Order, fen: number): number {
    let left = fen
    const payerOf = ({ payer = order.member }: { payer?: Member }) => payer
    const returned = this.charges.filter(({ orderId, amount }) => orderId === order.id && amount < 0)
    const ways = [...order.payments].reverse()
    for (const [place, way] of ways.entries()) {
      const { payType: channel } = way
      const isSameWay = (other: { payer?: Member }, otherChannel: string) =>
        otherChannel === channel && payerOf(other) === payerOf(way)
      if (ways.findIndex((other) => isSameWay(other, other.payType)) < place) continue
      const moves = [
        ...order.payments.filter((payment) => isSameWay(payment, payment.payType)),
        ...returned.filter((charge) => isSameWay(charge, charge.channel)),
      ]
      const amount = Math.min(
        left,
        moves.reduce((held, move) => held + move.amount, 0),
      )
      if (amount <= 0) continue
      const purse = channels[channel]?.purse
      if (purse) this.walletOf(payerOf(way))[purse] += amount
      this.charges.push({ orderId: order.id, channel, amount: -amount, at: this.now(), payer: way.payer })
      left -= amount
    }
    return fen - left
  }
}
