import { sumOf } from '@/common/base-core/number'
import { day } from '@/common/base-core/utilities/durations'
import { DRAW_CODE, type DrawnPrize, type Prize } from '@/common/marketing/lottery/wire'
import type { Chain } from '../../chain'
import type { Member } from '../../members'
import type { Order } from '../../orders'
import { Refusal } from '../../Refusal'
import { seeded } from '../../random'
import { earnerOf } from '../../spending'
import { isUndone } from '../givingBack'
import { issue } from '../issue'
import { canFetch, give as giveForOrder } from '../orderGifts'
import { vGoldBalance } from '../vGoldBalance'

interface DrawablePrize extends Prize {
  /** How often it comes, against the others. */
  weight: number
  stock?: number
}

export interface Lottery {
  id: string
  startAt?: number
  endAt?: number
  prizes: DrawablePrize[]
  /**
   * Free draws of each member a day, or what tells how many this one has today; draws that an order brings have no
   * number of their own.
   */
  chances?: number | ((member: Member) => number)
  /** V-gold for one draw. */
  cost?: number
  /** Only for a paid order, and one prize for each. */
  forOrders?: boolean
  /** Draws that a sent share brings, once a day. */
  chancesForShare?: number
}

interface Draw {
  lotteryId: string
  member: Member
  prize: DrawnPrize
  /** What the member asked with; without an order's number, `orderId` is still the order that brought the draw. */
  wish: DrawWish
  orderId?: string
}

interface DrawWish {
  orderId?: string
  requestId?: string
  /** V-gold that the member was told. */
  cost?: number
}

interface Share {
  lotteryId: string
  member: Member
  at: number
  requestId?: unknown
}

/** The draws of all campaigns. What is won lies in the member's wallet at once. */
export class Lotteries {
  private readonly all = new Map<string, Lottery>()
  private readonly draws: Draw[] = []
  private readonly shares: Share[] = []
  /** Saved posters whose code nobody has opened yet. */
  private readonly posters: { id: unknown; member: Member }[] = []

  constructor(private readonly chain: Chain) {}

  private now = () => this.chain.now()

  add(...lotteries: Lottery[]) {
    // Its own: a developer may change them while the chain runs.
    for (const lottery of lotteries) this.all.set(lottery.id, { ...lottery })
  }

  find = (id: unknown): Lottery | undefined => this.all.get(String(id))

  /** What the member has won there, newest first. */
  wonBy = (member: Member, id: unknown): DrawnPrize[] =>
    this.draws
      .filter((draw) => draw.member === member && draw.lotteryId === id)
      .map(({ prize }) => prize)
      .toReversed()

  /** What was won last, by whomever. */
  winners = (id: unknown, count = 20) =>
    this.draws
      .filter(({ lotteryId }) => lotteryId === id)
      .slice(-count)
      .toReversed()

  /** A share that was sent brings draws once a day. Answers how many, and the same when it is reported again. */
  share(member: Member, id: unknown, requestId?: unknown): number {
    const lottery = this.find(id)
    if (!lottery?.chancesForShare) return 0
    const isKnown =
      requestId && this.shares.some((share) => share.member === member && share.requestId === requestId)
    if (!isKnown) {
      if (this.sharedToday(member, lottery)) return 0
      this.shares.push({ lotteryId: lottery.id, member, at: this.now(), requestId })
    }
    return lottery.chancesForShare
  }

  /** A saved poster brings its draws when a friend opens its code; not where a share has brought them today. */
  awaitFriend(member: Member, id: unknown): boolean {
    const lottery = this.find(id)
    if (!lottery?.chancesForShare || this.sharedToday(member, lottery)) return false
    if (!this.posters.some((poster) => poster.member === member && poster.id === id))
      this.posters.push({ id, member })
    return true
  }

  /** The code does not say whose poster it stands on: it is taken for the one that was saved first. */
  friendCame(id: unknown) {
    const place = this.posters.findIndex((poster) => poster.id === id)
    if (place >= 0) this.share(this.posters.splice(place, 1)[0].member, id)
  }

  sharedToday = (member: Member, { id }: Lottery) =>
    this.shares.some((share) => share.member === member && share.lotteryId === id && this.isToday(share.at))

  /** Where orders bring the draws, each brings one, and nothing else does. Who names none has those of all. */
  chancesOf(member: Member, lottery: Lottery, orderId?: string): number {
    if (lottery.forOrders && orderId) return this.hasDrawn(lottery.id, orderId) ? 0 : 1
    if (lottery.forOrders) return this.ordersLeft(member, lottery).length
    const used = this.wonBy(member, lottery.id).filter(({ drawnAt }) => this.isToday(drawnAt)).length
    const earned = this.sharedToday(member, lottery) ? (lottery.chancesForShare ?? 0) : 0
    const { chances = 1 } = lottery
    const given = typeof chances === 'number' ? chances : chances(member)
    return Math.max(0, given + earned - used)
  }

  /** Why nothing can be won now, as a code; nothing when something can. */
  hindrance(member: Member, lottery: Lottery | undefined, orderId?: string): string | undefined {
    if (!lottery) return DRAW_CODE.UNKNOWN
    const now = this.now()
    if (now < (lottery.startAt ?? 0)) return DRAW_CODE.NOT_BEGUN
    if (now >= (lottery.endAt ?? Number.POSITIVE_INFINITY)) return DRAW_CODE.OVER
    if (this.left(lottery).length === 0) return DRAW_CODE.PRIZES_GONE
    if (!lottery.forOrders && this.chancesOf(member, lottery) === 0) return DRAW_CODE.NO_CHANCE
    if (lottery.forOrders && orderId && this.hasDrawn(lottery.id, orderId)) return DRAW_CODE.ALREADY_WON
  }

  /**
   * Draws a prize. The same tap asked again has the same prize, and so has the same order: whoever lost the answer
   * neither wins nor pays twice.
   */
  draw(member: Member, id: unknown, wish: DrawWish): DrawnPrize {
    const { orderId, requestId } = wish
    const lottery = this.find(id)
    const known = this.drawnFor(member, id, requestId, lottery?.forOrders ? orderId : undefined)
    if (known) return known
    const hindrance = this.hindrance(member, lottery)
    if (hindrance || !lottery) throw new Refusal(hindrance ?? DRAW_CODE.UNKNOWN, '')
    const order = lottery.forOrders ? this.orderFor(member, lottery, orderId) : undefined
    if (order && this.hasDrawn(lottery.id, order.id)) throw new Refusal(DRAW_CODE.ALREADY_WON, '')
    const { cost = 0 } = lottery
    if ((wish.cost ?? cost) !== cost) throw new Refusal(DRAW_CODE.COST_CHANGED, '')
    if (vGoldBalance(this.chain, member) < cost) throw new Refusal(DRAW_CODE.TOLD, 'V金不足，攒够了再来吧')
    member.points -= cost
    const prize = this.give(member, lottery, order)
    this.draws.push({ lotteryId: lottery.id, member, prize, wish, orderId: order?.id })
    prize.canDrawCount = this.chancesOf(member, lottery, orderId)
    return prize
  }

  /** What this tap, or this order, has drawn already, with the draws that are left by now. */
  drawnFor(member: Member, id: unknown, requestId?: string, orderId?: string): DrawnPrize | undefined {
    const known = this.draws.find(
      (draw) =>
        draw.member === member &&
        draw.lotteryId === id &&
        ((requestId && draw.wish.requestId === requestId) || (orderId && draw.orderId === orderId)),
    )
    const lottery = this.find(id)
    return (
      known &&
      lottery && { ...known.prize, canDrawCount: this.chancesOf(member, lottery, known.wish.orderId) }
    )
  }

  hasDrawn = (id: unknown, orderId: string) =>
    this.draws.some((draw) => draw.lotteryId === id && draw.orderId === orderId)

  private give(member: Member, lottery: Lottery, order?: Order): DrawnPrize {
    const { weight: _weight, stock: _stock, ...prize } = this.pick(member, lottery)
    const now = this.now()
    if (prize.gold) member.points += prize.gold
    const { activityId } = prize
    const coupon =
      activityId &&
      (order
        ? giveForOrder(this.chain, order, activityId, { to: member })
        : issue(member, activityId, now, { claimedAt: now }))
    return { ...prize, ...(coupon && { couponCode: coupon.code }), drawnAt: now, canDrawCount: 0 }
  }

  /** The member's orders that could bring a draw now, newest first. */
  private ordersLeft = (member: Member, { id }: Lottery) =>
    this.chain.orders
      .of(member)
      .filter((order) => earnerOf(order) === member && canFetch(this.chain, order, id))
      .filter((order) => !this.hasDrawn(id, order.id))

  private orderFor(member: Member, lottery: Lottery, orderId?: string): Order {
    const order = orderId ? this.chain.orders.find(orderId) : this.ordersLeft(member, lottery)[0]
    const refuse = (message: string) => new Refusal(DRAW_CODE.TOLD, message)
    if (order?.paidAt === undefined) throw refuse('支付完成的订单才能参加抽奖哦')
    if (earnerOf(order) !== member) throw refuse('这是别人的订单，用自己的订单来抽奖吧')
    if (isUndone(this.chain, order)) throw refuse('订单已取消或退款，不能抽奖啦')
    return order
  }

  private left = ({ id, prizes }: Lottery) =>
    prizes.filter(({ id: prizeId, stock = Number.POSITIVE_INFINITY }) => {
      const given = this.draws.filter((draw) => draw.lotteryId === id && draw.prize.id === prizeId)
      return given.length < stock
    })

  /** Chance that a test can repeat. */
  private pick(member: Member, lottery: Lottery): DrawablePrize {
    const prizes = this.left(lottery)
    const nth = this.wonBy(member, lottery.id).length
    let ticket = seeded(`${lottery.id}${member.userCode}${nth}`)() * sumOf(prizes, ({ weight }) => weight)
    return prizes.find(({ weight }) => (ticket -= weight) < 0) ?? prizes[0]
  }

  private isToday = (time: number) =>
    Math.floor((time + 8 * 3_600_000) / day) === Math.floor((this.now() + 8 * 3_600_000) / day)
}
