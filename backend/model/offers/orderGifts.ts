import { randomUUID } from 'node:crypto'
import { day } from '@/common/base-core/utilities/durations'
import type { Chain } from '../chain'
import { membersOf } from '../diners'
import type { Member } from '../members'
import type { Order } from '../orders'
import { earnerOf, spentOn } from '../spending'
import type { Coupon } from './couponCatalogue'
import { walletOf } from './coupons'
import { isRewarded, isUndone } from './givingBack'
import { issue } from './issue'

/** What an order brings: coupons to claim, a lottery, and a coupon that is sent when the order is done. */

export const TO_CLAIM = ['G1001', 'G1002', 'G1003']
export const PRIZE = 'G1004'
export const PAID_BACK = 'G1005'

/** The order must be worth this much, after refunds. */
const earnedFrom: Record<string, number | undefined> = { [PRIZE]: 9900, [PAID_BACK]: 6000 }

/** Gifts that have not been fetched by then are gone. */
const timeToFetch = 7 * day

export interface Lottery {
  /** Lets the lottery's page draw without a login. */
  ticket: string
  outcome?: 'won' | 'missed'
}

export function earns(chain: Chain, order: Order, activityId: string): boolean {
  if (isUndone(chain, order)) return false
  return spentOn(order) >= (earnedFrom[activityId] ?? 0)
}

export const canFetch = (chain: Chain, order: Order, activityId: string) =>
  order.paidAt !== undefined && chain.now() < order.paidAt + timeToFetch && earns(chain, order, activityId)

/** The gift of the order that this member has. */
export const giftIn = (member: Member | undefined, order: Order, activityId: string) =>
  member?.coupons.find((coupon) => coupon.giftOf === order.id && coupon.activityId === activityId)

/** The same, whoever of those who share the order has it. */
export function givenCoupon(order: Order, activityId: string) {
  const sharers = [earnerOf(order), order.member, ...membersOf(order.party)]
  return sharers.map((member) => giftIn(member, order, activityId)).find((coupon) => coupon)
}

/** An order gives each of its coupons once: a deskmate was quicker. */
export function isTakenFrom(member: Member, order: Order, activityId: string): boolean {
  return givenCoupon(order, activityId) !== giftIn(member, order, activityId)
}

interface Giving {
  at?: number
  /** Who has claimed it; what comes by itself, or is drawn, goes to whoever has earned it. */
  to?: Member
}

/** An order gives each of its coupons once, and takes it back when it has not earned it after all. */
export function give(
  chain: Chain,
  order: Order,
  activityId: string,
  { at = chain.now(), to = earnerOf(order) }: Giving = {},
): Coupon {
  const given = givenCoupon(order, activityId)
  if (given) return given
  const isRecalled = () => !earns(chain, order, activityId)
  return issue(to, activityId, at, { claimedAt: at, giftOf: order.id, isRecalled })
}

export function payBackIfDue(chain: Chain, order: Order) {
  if (isRewarded(chain, order) && earns(chain, order, PAID_BACK))
    give(chain, order, PAID_BACK, { at: chain.orders.timeline(order)?.done })
}

export function lotteryOf(chain: Chain, order: Order): Lottery | undefined {
  if (!canFetch(chain, order, PRIZE)) return
  order.lottery ??= { ticket: randomUUID() }
  return order.lottery
}

/** Who still holds the last prize does not win another. */
export function draw(chain: Chain, order: Order, lottery: Lottery) {
  const holdsOne = walletOf(chain, earnerOf(order)).some(({ activityId }) => activityId === PRIZE)
  lottery.outcome ??= holdsOne || chain.couponsGone.has(PRIZE) ? 'missed' : 'won'
  if (lottery.outcome === 'won') give(chain, order, PRIZE)
}
