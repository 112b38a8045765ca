import { beginOf, dayOf, type Period, wallClock } from '@/common/base-core/utilities/clock'
import type { Chain } from '../chain'
import { holdsCard, type Member } from '../members'
import { usesLeft } from './coupons'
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
  /** For whoever has told a birthday in this month. */
  forBirthday?: boolean
  /** Offered on the page of the member's level only, and not while ordering. */
  onLevelPage?: boolean
  /** It cannot be claimed again once the coupon has run out. */
  once?: boolean
  /** It can be claimed again with each of them, also while the last coupon still holds. */
  per?: Period
  /** The hour of the day at which claiming begins. */
  opensAt?: number
  /** What is left for everybody together, where that is little. */
  stock?: { total: number; today: number }
}

const none = { total: 0, today: 0 }

export const campaigns: Campaign[] = [
  { code: 'WEEKLY', name: '本周聚餐券包', activityIds: ['F1001', 'F1002', 'F1003'], per: 'week' },
  { code: 'PLATINUM', activityIds: ['F1005'], level: 3, per: 'month' },
  { code: 'BLACK', name: '黑金会员月度礼包', activityIds: ['F1006', 'F1007'], level: 4, per: 'month' },
  { code: 'CARD', activityIds: ['F1008'], forCardHolders: true, per: 'month' },
  { code: 'WINGS', activityIds: ['F1004'] },
  { code: 'GOLD1', activityIds: ['V1001'], gold: 100 },
  { code: 'GOLD2', activityIds: ['V1002'], gold: 600 },
  { code: 'GOLD3', activityIds: ['V1003'], gold: 1500 },
  { code: 'GOLD4', activityIds: ['V1004'], gold: 2000, level: 4 },
  { code: 'BIRTHDAY', activityIds: ['C1004'], forBirthday: true, onLevelPage: true },
  { code: 'START', activityIds: ['L1001'], level: 1, onLevelPage: true },
  {
    code: 'FIRST',
    name: '新会员见面礼',
    activityIds: ['L1002', 'L1003'],
    level: 1,
    once: true,
    onLevelPage: true,
  },
  { code: 'SILVER', activityIds: ['L2001'], level: 2, per: 'month', onLevelPage: true },
  {
    code: 'SILVERFEAST',
    name: '白银会员升级礼',
    activityIds: ['L2002', 'L2003'],
    level: 2,
    once: true,
    onLevelPage: true,
  },
  {
    code: 'SILVERSTORE',
    name: '白银会员到店礼',
    activityIds: ['L2004', 'L2005'],
    level: 2,
    onLevelPage: true,
  },
  {
    code: 'PLATINUMFEAST',
    name: '白金会员升级礼',
    activityIds: ['L3001', 'L3002'],
    level: 3,
    once: true,
    onLevelPage: true,
  },
  { code: 'PLATINUMDAY', activityIds: ['L3003'], level: 3, opensAt: 20, per: 'day', onLevelPage: true },
  { code: 'BLACKFEAST', activityIds: ['L4001'], level: 4, onLevelPage: true },
  { code: 'BLACKRISE', activityIds: ['L4002'], level: 4, once: true, onLevelPage: true },
  {
    code: 'BLACKSWEET',
    activityIds: ['L4003'],
    level: 4,
    stock: { total: 800, today: 0 },
    onLevelPage: true,
  },
  { code: 'BLACKCOFFEE', activityIds: ['L4004'], level: 4, stock: none, onLevelPage: true },
  { code: 'BLACKNIGHT', activityIds: ['L4005'], level: 4, opensAt: 20, per: 'day', onLevelPage: true },
  { code: 'BLACKSOUP', activityIds: ['L4006'], level: 4, once: true, onLevelPage: true },
]

/** A birthday's gift is not even shown in other months. */
export const isInSeason = (chain: Chain, { birthday = '' }: Member, { forBirthday }: Campaign) =>
  !forBirthday || Number(birthday.slice(5, 7)) === Number(dayOf(chain.now()).slice(5, 7))

function isFor(chain: Chain, member: Member, campaign: Campaign): boolean {
  const { level = member.level, forCardHolders } = campaign
  const isMeant = level === member.level && (!forCardHolders || holdsCard(member, chain.now()))
  return isMeant && isInSeason(chain, member, campaign)
}

/** What is offered to the member while ordering. */
export const campaignsFor = (chain: Chain, member: Member) =>
  campaigns.filter((campaign) => !campaign.onLevelPage && isFor(chain, member, campaign))

/** All that the member ever claimed of it, the newest last. */
export const claimsOf = ({ coupons }: Member, { code }: Campaign, activityId: string) =>
  coupons.filter((coupon) => coupon.campaign === code && coupon.activityId === activityId)

/**
 * The coupon in whose place no other can be claimed yet. What is exchanged for V-gold can be exchanged again once it is
 * spent; what is free, with the next day, week or month, or else when it has run out.
 */
export function claimedCoupon(chain: Chain, member: Member, activityId: string) {
  const campaign = campaigns.find(({ activityIds }) => activityIds.includes(activityId))
  if (!campaign) return
  const { gold, per } = campaign
  const since = per ? beginOf(per, chain.now()) : 0
  return claimsOf(member, campaign, activityId).findLast((coupon) => {
    const { validUntil, claimedAt = 0 } = coupon
    return validUntil > chain.now() && claimedAt >= since && (!gold || usesLeft(chain, member, coupon) > 0)
  })
}

export const isTooEarly = (chain: Chain, { opensAt = 0 }: Campaign) =>
  wallClock(chain.now()).getUTCHours() < opensAt

/** Whether everybody together has taken all of it, for today or for good. */
export const isTaken = (chain: Chain, { stock }: Campaign, activityId: string) =>
  chain.couponsGone.has(activityId) || stock?.today === 0

/** Asking again for what was claimed gives the same coupon and costs nothing. With `agreed` it costs that or is refused. */
export function claim(chain: Chain, member: Member, activityId: string, agreed?: number) {
  const campaign = campaigns.find(
    (each) => each.activityIds.includes(activityId) && isFor(chain, member, each),
  )
  if (!campaign) return { refusal: '活动已结束' }
  const held = claimedCoupon(chain, member, activityId)
  if (held) return { coupon: held }
  const { code, gold = 0, once } = campaign
  if (agreed !== undefined && agreed !== gold) return { refusal: '所需V金有变化，请确认后再兑换' }
  if (once && claimsOf(member, campaign, activityId).length > 0) return { refusal: '这份礼每人限领一次' }
  if (isTooEarly(chain, campaign)) return { refusal: '还没到领取时间' }
  if (isTaken(chain, campaign, activityId)) return { refusal: '优惠券已领完' }
  if (vGoldBalance(chain, member) < gold) return { refusal: 'V金不足' }
  member.points -= gold
  const claimed = { claimedAt: chain.now(), campaign: code, goldPaid: gold }
  return { coupon: issue(member, activityId, chain.now(), claimed) }
}
