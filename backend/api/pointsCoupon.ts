import type { ExchangeRecord, PointsAccount, PointsOffer, PointsReply } from '@/qv/pointsCoupon/wire'
import type { Chain } from '../model/chain'
import type { Member } from '../model/members'
import { campaigns, claim, claimedCoupon, isTaken } from '../model/offers/claims'
import { type Coupon, couponOf } from '../model/offers/couponCatalogue'
import { vGoldBalance } from '../model/offers/vGoldBalance'
import { Refusal } from '../model/Refusal'
import type { ApiFamily } from './family'
import { offerRecord } from './ordering/couponRecords'

const campaignOf = (activityId: string) =>
  campaigns.find(({ gold, activityIds }) => gold && activityIds.includes(activityId))

const exchangeRecord = ({ code, activityId, name, rule, goldPaid = 0 }: Coupon): ExchangeRecord => ({
  couponCode: code,
  activityId,
  title: name,
  description: rule,
  gold: goldPaid,
})

function offersOf(chain: Chain, activityIds: string[]): PointsOffer[] {
  return activityIds.flatMap((activityId) => {
    const campaign = campaignOf(activityId)
    if (!campaign?.gold) return []
    const coupon = couponOf(activityId, chain.now())
    return {
      activityId,
      title: coupon.name,
      rule: coupon.rule,
      icon: offerRecord(chain, coupon).icon ?? '',
      gold: campaign.gold,
      isGone: isTaken(chain, campaign, activityId),
    }
  })
}

function accountOf(chain: Chain, member: Member): PointsAccount {
  const exchanged = member.coupons.filter(({ goldPaid }) => goldPaid)
  return {
    gold: vGoldBalance(chain, member),
    exchanges: exchanged.map(exchangeRecord).toReversed(),
    held: [...new Set(exchanged.map(({ activityId }) => activityId))].filter((activityId) =>
      claimedCoupon(chain, member, activityId),
    ),
  }
}

/** Coupons for V-gold, outside of any order. */
export function pointsCouponApi(chain: Chain): ApiFamily {
  return {
    bases: ['datareward/api', 'zdkdatareward/api'],
    failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
    loginOver: () => new Refusal('400001', '登录已过期，请重新登录'),
    routes: {
      'GET /points/offers': ({ params }): PointsReply<PointsOffer[]> => ({
        data: offersOf(chain, String(params.activityIds ?? '').split(',')),
      }),
      'GET /points/account': ({ session: { member } }): PointsReply<PointsAccount> => ({
        data: accountOf(chain, member),
      }),
      'POST /points/exchange': ({ session: { member }, params }): PointsReply<ExchangeRecord> => {
        const activityId = String(params.activityId)
        const price = campaignOf(activityId)?.gold
        if (!price) throw new Refusal('730404', '这张券已经下架了')
        const isFree = claimedCoupon(chain, member, activityId) !== undefined
        if (!isFree && Number(params.gold ?? price) !== price)
          throw new Refusal('730003', `这张券现在需要${price}V金，确认后再兑换吧`)
        const { coupon, refusal } = claim(chain, member, activityId)
        if (!coupon) throw new Refusal('730001', refusal ?? '暂时不能兑换')
        return { data: exchangeRecord(coupon) }
      },
    },
  }
}
