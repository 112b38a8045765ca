import type { LinkRecord } from '@/platform/host/contract'
import type { ChannelOption } from '@/qv/common-components/business/benefit/constants'
import type { CouponKeys } from '@/qv/common-components/business/benefit/superBanner'
import { appendQueryParam } from '@/qv/common-components/business/linkAction'

/** Only the delivery bundle starts an order from its entry page, whichever bundle shows the coupon. */
const APP_INDEX_ENTRY_BUNDLE_ID = 'qv_mube_newinfra'
const APP_SCAN_URL = 'qvapplinkurl://t3/scan'

const entry = `qvapplinkurl://t1/${APP_INDEX_ENTRY_BUNDLE_ID}/indexEntry`

const entries: Record<ChannelOption['channel'], string> = {
  Delivery: `${entry}?label=delivery`,
  CarryOut: `${entry}?label=takeout`,
  PreOrder: APP_SCAN_URL,
}

/** Where a customer goes to order with a coupon; nowhere for one that names no activity. */
export function buildBenefitCouponUseAction(
  coupon: CouponKeys,
  { channel }: ChannelOption,
): LinkRecord | undefined {
  const activityId = coupon.activityId || coupon.couponActivityId
  if (activityId)
    return { url: appendQueryParam(entries[channel], 'activityId', encodeURIComponent(activityId)) }
}

export const cardBagAction = ({ activityId = '' }: CouponKeys): LinkRecord => ({
  url: `qvapplinkurl://t1/QV_Mube_1/@/qv/cardBag/home?activityId=${encodeURIComponent(activityId)}`,
})
