import type { PageKind } from '@/qv/fishing/wire'
import type { Chain } from '../chain'
import type { Member } from '../members'
import type { Order } from '../orders'
import { Refusal } from '../Refusal'
import { earnerOf } from '../spending'
import type { Lottery } from './lottery/lotteries'
import { canFetch, give, givenCoupon } from './orderGifts'

/** What a paid order is offered on top. Only some dishes bring an offer, each in a way of its own. */

export interface AfterOrderOffer {
  kind: PageKind
  /** The dish that brings it, by name. */
  dish: string
  coupons?: string[]
  lotteryId?: string
  /** The card without the campaign's own picture. */
  isResultRecord?: boolean
}

const lotteryId = 'AFTER_ORDER'

/** A dish for nothing comes with the order. */
export const surprise = { dish: '蒜香芝士薄饼', gift: '焦糖布丁' }

export const afterOrderOffers: AfterOrderOffer[] = [
  { kind: 'LotteryPage', dish: '烤鸭葱香比萨', lotteryId },
  { kind: 'LotteryPage', dish: '双层肉酱比萨', lotteryId, isResultRecord: true },
  { kind: 'Lottery', dish: '培根芦笋卷', lotteryId },
  { kind: 'RedirectPage', dish: '菠菜火腿比萨', coupons: ['P1002'] },
  { kind: 'SimplePage', dish: '土豆培根比萨', coupons: ['P1001'] },
  { kind: 'MultiplePage', dish: '金枪鱼玉米比萨', coupons: ['P1001', 'P1002', 'P1003'] },
  { kind: 'FullSimple', dish: '培根蘑菇比萨', coupons: ['P1001'] },
  { kind: 'FullMultiple', dish: '墨西哥辣牛肉比萨', coupons: ['P1001', 'P1002', 'P1003'] },
  { kind: 'FullRedirect', dish: '海鲜总汇比萨' },
  { kind: 'FullLottery', dish: '四重芝士比萨', lotteryId },
  { kind: 'FullPopupSimple', dish: '奥尔良风味鸡比萨', coupons: ['P1002'] },
  { kind: 'FullSurprise', dish: surprise.dish },
]

const holds = ({ bill }: Order, dish: string) => bill.lines.some(({ made }) => made.product.name === dish)

export const bringsSurprise = (order: Order) => order.paidAt !== undefined && holds(order, surprise.dish)

/** The offer that the member's order still has. */
export function offerOf(chain: Chain, member: Member, orderId: unknown) {
  const order = chain.orders.find(orderId)
  const offer = order && afterOrderOffers.find(({ dish }) => holds(order, dish))
  if (!offer || earnerOf(order) !== member || !canFetch(chain, order, offer.kind)) return
  if (offer.lotteryId && chain.lotteries.hasDrawn(offer.lotteryId, order.id)) return
  if (offer.coupons?.some((activityId) => chain.couponsGone.has(activityId))) return
  return { order, offer }
}

/** Gives the coupons of an offer, each of them once. */
export function claimOffer(chain: Chain, member: Member, orderId: unknown) {
  const { order, offer } = offerOf(chain, member, orderId) ?? {}
  if (!order || !offer?.coupons) throw new Refusal('400306', '来晚了，优惠券已被领完')
  if (offer.coupons.some((activityId) => chain.couponsBusy.has(activityId)))
    throw new Refusal('400500', '领取人数过多，请稍后再试')
  for (const activityId of offer.coupons) give(chain, order, activityId, { to: member })
}

export const isGiven = (order: Order, activityId: string) => givenCoupon(order, activityId) !== undefined

const prize = (id: string, weight: number, amount: string, name: string, sub: string) => {
  const picture = `/pictures/afterOrder/prize.svg?${new URLSearchParams({ amount, title: name, sub })}`
  return { id, activityId: id, name, weight, image: picture, prizeSmallImage: picture }
}

export const afterOrderLottery: Lottery = {
  id: lotteryId,
  forOrders: true,
  prizes: [
    prize('P1001', 6, '¥12', '满59减12元券', '已放入卡包，下单立减'),
    prize('P1002', 4, '¥22', '满99减22元券', '已放入卡包，下单立减'),
  ],
}
