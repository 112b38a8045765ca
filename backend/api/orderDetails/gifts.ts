import {
  CLAIM_RESULT,
  type ClaimEntry,
  type RawBenefitCoupon,
} from '@/qv/common-components/business/benefit/superBanner'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { type Coupon, couponOf } from '../../model/offers/couponCatalogue'
import { reasonAgainst } from '../../model/offers/coupons'
import {
  canFetch,
  earns,
  giftIn,
  give,
  givenCoupon,
  isTakenFrom,
  lotteryOf,
  PAID_BACK,
  PRIZE,
  TO_CLAIM,
} from '../../model/offers/orderGifts'
import type { Order } from '../../model/orders'
import { earnerOf } from '../../model/spending'
import { offerRecord } from '../ordering/couponRecords'
import { orderFamily, refused } from './family'
import { lotteryPath, lotteryPicture } from './lotteryPage'

const allGifts = [...TO_CLAIM, PRIZE, PAID_BACK]

const lotteryStatus = { open: '1', won: '13', missed: '14' }

/** How the coupon was earned. */
const origins: Record<string, RawBenefitCoupon | undefined> = {
  [PRIZE]: { displayType: 'LOTTERY_ORDER_CAMPAIGN' },
  [PAID_BACK]: { campaignTypeDict: 'paymentCoupon' },
}

/** The gifts that come with an order, and claiming them. */
export function orderGiftsApi(chain: Chain) {
  const offerOf = (activityId: string) => couponOf(activityId, chain.now())

  function offered(coupon: Coupon): RawBenefitCoupon {
    const { activityId, name, value, rule, channels, validFrom, validUntil } = coupon
    const { icon, couponType, couponTags, extandValue } = offerRecord(chain, coupon)
    return {
      displayCode: activityId,
      couponActivityId: activityId,
      activityName: name,
      icon,
      couponType,
      couponTags,
      extandValue,
      salePrice: value,
      validStartTime: validFrom,
      validEndTime: validUntil,
      couponUsedChannels: channels.join(),
      useLimitDesc: [rule],
      reusableCount: 1,
      couponReusable: true,
      ...origins[activityId],
    }
  }

  function held(order: Order, member: Member | undefined, activityId: string): RawBenefitCoupon[] {
    const coupon = giftIn(member, order, activityId)
    if (!member || !coupon) return []
    const isRecalled = coupon.isRecalled?.()
    const reason = isRecalled ? '订单已退款，优惠券已撤回' : reasonAgainst(chain, member, coupon)
    const use = { couponReusable: !reason, unUseReason: reason ? [reason] : [] }
    return [{ ...offered(coupon), ...use, couponCode: coupon.code, useStatus: isRecalled ? 2 : 0 }]
  }

  function lotteryRecords(order: Order, member: Member | undefined, origin: string) {
    const lottery = lotteryOf(chain, order)
    if (!lottery) return {}
    const [prize] = held(order, member, PRIZE)
    const campaignStatus = lotteryStatus[lottery.outcome ?? 'open']
    return {
      superBannerLottery: [
        { displayCode: PRIZE, activityName: '下单抽好礼', ...origins[PRIZE], ...prize, campaignStatus },
      ],
      superBannerlotteryContextConfig: { superBannerLotteryAvailableImg: lotteryPicture },
      superBannerlotteryCampaignPageLinkObj: {
        appLinkUrl: `${origin}${lotteryPath}?ticket=${lottery.ticket}`,
      },
    }
  }

  /** Asking again for what was claimed gives the same coupon. */
  function claim(order: Order, member: Member, displayCode: string): ClaimEntry {
    const named = { displayCode, couponActivityId: displayCode }
    const isOpen = TO_CLAIM.includes(displayCode) && canFetch(chain, order, displayCode)
    if (!isOpen || isTakenFrom(member, order, displayCode)) return { ...named, result: CLAIM_RESULT.DISABLED }
    if (!givenCoupon(order, displayCode)) {
      if (chain.couponsGone.has(displayCode)) return { ...named, result: CLAIM_RESULT.DISABLED }
      if (chain.couponsBusy.has(displayCode)) return { ...named, result: CLAIM_RESULT.RETRYABLE }
    }
    const { code, name } = give(chain, order, displayCode, { to: member })
    return { ...named, couponCode: code, activityName: name, result: CLAIM_RESULT.SUCCESS }
  }

  return orderFamily(chain, {
    '/activity/superBanner': ({ order, origin, customer }) => {
      // Before the payment it may be anybody at the table.
      const isEarner = order.paidAt === undefined || earnerOf(order) === customer
      const open = TO_CLAIM.filter((id) => canFetch(chain, order, id) && !givenCoupon(order, id))
      const isToCome = isEarner && chain.orders.stage(order) !== 'done' && earns(chain, order, PAID_BACK)
      return {
        superBannerBanner: open.map(offerOf).map(offered),
        superBannerData: allGifts.flatMap((id) => held(order, customer, id)),
        superBannerOrder: isToCome ? [offered(offerOf(PAID_BACK))] : [],
        ...(isEarner && lotteryRecords(order, customer, origin)),
      }
    },

    '/activity/superBanner/claim': ({ order, member, params: { displayCodes } }) => {
      if (!Array.isArray(displayCodes)) throw refused('请选择要领取的优惠券')
      return { couponList: displayCodes.map((code) => claim(order, member, String(code))) }
    },

    '/activity/queryCouponRule': ({ params: { activityId } }) => {
      if (!allGifts.includes(activityId)) throw refused('活动不存在')
      const { activityDesc } = offerRecord(chain, offerOf(activityId))
      return { activityDesc: `${activityDesc}\n4. 本券随订单赠送，该订单取消或退款后将被撤回。` }
    },
  })
}
