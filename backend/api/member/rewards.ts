import { sumOf, yuan } from '@/common/base-core/number'
import { listOf } from '@/common/base-core/utilities/listOf'
import type { ClaimItem, ClaimResult, RewardRecord } from '@/qv/member-rewards/wire'
import type { Benefit, LevelBenefits } from '@/qv/mineVip/wire'
import type { Chain } from '../../model/chain'
import { guestMember, type Member } from '../../model/members'
import {
  type Campaign,
  campaigns,
  claim,
  claimedCoupon,
  claimsOf,
  isInSeason,
  isTaken,
  isTooEarly,
} from '../../model/offers/claims'
import { type Coupon, couponOf, daysLeftOf } from '../../model/offers/couponCatalogue'
import { endOf } from '../../model/offers/coupons'
import { offerRecord } from '../ordering/couponRecords'
import { benefitCampaigns, benefits } from './benefits'

/** The rewards on the page of a level, and the state in which each is for this member. */

const plenty = 5000

const SINGLE = { CLAIMABLE: 1, RECEIVED: 2, GONE: 3, EXPIRED: 4, USED: 5, TOO_EARLY: 6 }
const BUNDLE = { CLAIMABLE: 1, RECEIVED: 2, USED: 3, EXPIRED: 4, MIXED: 5, GONE: 6 }

/** As short as the card is wide. */
function titleOf({ name, kind, goods, from, value }: Coupon): string {
  if (kind === 'delivery') return '免外送费'
  if (goods) {
    const [dishes] = goods.rounds
    const price = goods.itemPromotionValue ? `${yuan(goods.itemPromotionValue)}元` : ''
    return dishes.length === 1 ? dishes[0] + price : name.replace(/券$/, '')
  }
  return from ? `满${yuan(from)}减${yuan(value)}` : `立减${yuan(value)}元`
}

function statusOf(chain: Chain, member: Member, campaign: Campaign, activityId: string): number {
  const held = campaign.once
    ? claimsOf(member, campaign, activityId).at(-1)
    : claimedCoupon(chain, member, activityId)
  if (held) {
    const end = endOf(chain, member, held)
    return end ? { used: SINGLE.USED, expired: SINGLE.EXPIRED }[end] : SINGLE.RECEIVED
  }
  if (isTaken(chain, campaign, activityId) || chain.couponsBusy.has(activityId)) return SINGLE.GONE
  return isTooEarly(chain, campaign) ? SINGLE.TOO_EARLY : SINGLE.CLAIMABLE
}

const codeOf = (campaign: Campaign, activityId: string) => `${campaign.code}-${activityId}`

function reward(chain: Chain, member: Member, campaign: Campaign, activityId: string): RewardRecord {
  const coupon = couponOf(activityId, chain.now())
  const { gold, opensAt } = campaign
  const total = chain.couponsGone.has(activityId) ? 0 : (campaign.stock?.total ?? plenty)
  return {
    itemType: 'REWARD',
    displayType: gold ? 'CLAIM_VIP_GOLD' : 'CLAIM',
    status: statusOf(chain, member, campaign, activityId),
    rewardCode: codeOf(campaign, activityId),
    benefitCode: campaign.code,
    rewardSystem: 'COUPON',
    rewardTitle: titleOf(coupon),
    // The card has room for five letters.
    rewardTag: gold ? `${gold}${gold < 1000 ? 'V金' : '金'}` : `${daysLeftOf(coupon, chain.now())}天有效`,
    rewardIcon: offerRecord(chain, coupon).icon,
    offerList: [{ offerCode: `OF-${activityId}`, activityId }],
    totalInventory: total,
    dailyInventory: campaign.stock?.today ?? plenty,
    startTime: opensAt === undefined ? undefined : `${opensAt}:00`,
    gold,
  }
}

function bundleStatus(statuses: (number | undefined)[]): number {
  if (statuses.includes(SINGLE.CLAIMABLE)) return BUNDLE.CLAIMABLE
  const [first, ...others] = new Set(statuses)
  if (others.length > 0) return BUNDLE.MIXED
  if (first === SINGLE.RECEIVED) return BUNDLE.RECEIVED
  if (first === SINGLE.USED) return BUNDLE.USED
  return first === SINGLE.EXPIRED ? BUNDLE.EXPIRED : BUNDLE.GONE
}

function bundle(chain: Chain, member: Member, campaign: Campaign): RewardRecord {
  const rewards = campaign.activityIds.map((id) => reward(chain, member, campaign, id))
  const worth = sumOf(campaign.activityIds, (id) => couponOf(id, chain.now()).value)
  return {
    itemType: 'BUNDLE',
    status: bundleStatus(rewards.map(({ status }) => status)),
    campaignRuleCode: campaign.code,
    benefitCode: campaign.code,
    rewardSystem: 'COUPON',
    bundleName: campaign.name,
    bundleTag: worth ? `省${yuan(worth)}元` : `${rewards.length}张券`,
    bundleIcon: '/pictures/coupon/package.svg',
    rewards,
  }
}

/** What the page of a level shows to a member, who may hold another level, or to a guest. */
export function levelBenefits(chain: Chain, viewer: Member | undefined, level: number): LevelBenefits {
  const member = viewer ?? guestMember()
  const offered = campaigns.filter(
    (campaign) => (campaign.level ?? level) === level && isInSeason(chain, member, campaign),
  )
  const singles = (isWanted: (campaign: Campaign) => unknown) =>
    offered
      .filter((campaign) => !campaign.name && isWanted(campaign))
      .flatMap((campaign) => campaign.activityIds.map((id) => reward(chain, member, campaign, id)))
  const ofBenefit = ({ benefitCode, benefitGroupCode }: Benefit) =>
    offered
      .filter(({ code }) => benefitCampaigns[benefitGroupCode ?? benefitCode ?? '']?.includes(code))
      .flatMap((campaign) => campaign.activityIds.map((id) => reward(chain, member, campaign, id)))
  return {
    level,
    benefits: benefits.map((benefit) => ({ ...benefit, rewards: ofBenefit(benefit) })),
    exposedBenefits: offered.filter(({ name }) => name).map((campaign) => bundle(chain, member, campaign)),
    benefitList: singles(({ gold, forCardHolders }) => !gold && !forCardHolders),
    otherBenefitList: singles(({ gold }) => gold),
    primeBenefitList: singles(({ forCardHolders }) => forCardHolders),
  }
}

const refusalOfStranger = (member: Member, { level, forCardHolders }: Campaign) => {
  if (level && level !== member.level) return '无法领取非当前等级的权益奖励哦'
  if (forCardHolders) return '开通尊享卡后即可领取'
}

export function claimRewards(chain: Chain, member: Member, claimItems: unknown): ClaimResult {
  const outcomes = listOf<ClaimItem>(claimItems as ClaimItem[]).map(({ rewardCode = '', gold }) => {
    const [code, activityId = ''] = rewardCode.split('-')
    const campaign = campaigns.find((each) => each.code === code && each.activityIds.includes(activityId))
    if (!campaign) return { refusal: '活动已结束' }
    if (chain.couponsBusy.has(activityId)) return { refusal: '领取的人太多了，请稍后再试' }
    const { coupon, refusal } = claim(chain, member, activityId, gold)
    return { activityId, coupon, refusal: refusal && (refusalOfStranger(member, campaign) ?? refusal) }
  })
  const given = outcomes.flatMap(({ activityId = '', coupon }) =>
    coupon ? [{ offerCode: `OF-${activityId}`, activityId, couponCode: coupon.code }] : [],
  )
  const isWhole = given.length === outcomes.length && given.length > 0
  return {
    status: isWhole ? 1 : given.length > 0 ? 2 : 3,
    statusDesc: outcomes.find(({ refusal }) => refusal)?.refusal,
    awardList: given.map((offer) => ({ offerList: [offer] })),
  }
}
