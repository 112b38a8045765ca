import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { couponQuery } from '@/common/marketing/jumpLinks'
import { oneAtATime } from '@/platform/oneAtATime'
import { scanLink } from '@/qv/cardBag/use/links'
import { mergeUrlQuery } from '@/qv/cardBag/use/useLink'
import { usenowClick } from './track'
import type { EnterpriseCoupon, TabItem } from './wire'

/** The business line whose menu takes the coupons of a tab. */
const labels: Record<number, string | undefined> = { 1: 'delivery', 2: 'takeout' }

export const USED_AT_TILL = 'till'

/**
 * A company's orders take no member's coupons, so the way leads to the member's own menu. Answers with
 * `USED_AT_TILL` for a coupon that no menu takes.
 */
export const spendCoupon = oneAtATime(async (coupon: EnterpriseCoupon, { useDefault }: TabItem) => {
  const { couponCode, activityId, inTimeRange, inDateRange } = coupon
  if (!inTimeRange) return void oru.showToast('亲，本券当前时段不可用，请按规定时间使用哦！', 'none', 3000)
  if (!inDateRange) return void oru.showToast('亲，本券当前日期不可用，请按规定时间使用哦！', 'none', 3000)
  usenowClick({ activityId })
  const label = labels[useDefault]
  if (!label && !coupon.scansTable) return USED_AT_TILL
  const page = label
    ? `qvapplinkurl://t1/${env.configs.bundleId}/@/qv/ordering/menu/menu?label=${label}`
    : scanLink
  await nav.navigateWithAction({ url: mergeUrlQuery(page, couponQuery({ couponCode, activityId })) })
})
