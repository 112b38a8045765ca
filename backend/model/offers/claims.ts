import type { Chain } from '../chain'
import { holdsCard, type Member } from '../members'
import { issue } from './issue'
import { vGoldBalance } from './vGoldBalance'

/** Coupons that members fetch themselves, for free or for V-gold, and again once the last one has run out. */
export interface Campaign {
  code: string
  /** Of a package. */
  name?: string
  activityIds: string[]
  gold?: number
  /** For members of just this tier. */
  level?: number
  forCardHolders?: boolean
}

const campaigns: Campaign[] = [
  { code: 'WEEKLY', name: '本周聚餐券包', activityIds: ['F1001', 'F1002', 'F1003'] },
  { code: 'PLATINUM', activityIds: ['F1005'], level: 3 },
  { code: 'BLACK', name: '黑金会员月度礼包', activityIds: ['F1006', 'F1007'], level: 4 },
  { code: 'CARD', activityIds: ['F1008'], forCardHolders: true },
  { code: 'WINGS', activityIds: ['F1004'] },
  { code: 'GOLD1', activityIds: ['V1001'], gold: 100 },
  { code: 'GOLD2', activityIds: ['V1002'], gold: 600 },
  { code: 'GOLD3', activityIds: ['V1003'], gold: 1500 },
  { code: 'GOLD4', activityIds: ['V1004'], gold: 2000, level: 4 },
]

export const campaignsFor = (chain: Chain, member: Member) =>
  campaigns.filter(
    ({ level = member.level, forCardHolders }) =>
      level === member.level && (!forCardHolders || holdsCard(member, chain.now())),
  )

export const claimedCoupon = (chain: Chain, member: Member, activityId: string) =>
  member.coupons.find(
    (coupon) => coupon.activityId === activityId && coupon.claimedAt && coupon.validUntil > chain.now(),
  )

/** Asking again for what was claimed gives the same coupon and costs nothing. */
export function claim(chain: Chain, member: Member, activityId: string) {
  const campaign = campaignsFor(chain, member).find(({ activityIds }) => activityIds.includes(activityId))
  if (!campaign) return { refusal: '活动已结束' }
  const held = claimedCoupon(chain, member, activityId)
  if (held) return { coupon: held }
  const { gold = 0 } = campaign
  if (chain.couponsGone.has(activityId)) return { refusal: '优惠券已领完' }
  if (vGoldBalance(chain, member) < gold) return { refusal: 'V金不足' }
  member.points -= gold
  return { coupon: issue(member, activityId, chain.now(), { claimedAt: chain.now() }) }
}
