import { appendQueryParam } from '@/qv/common-components/business/linkAction'
import { secondCouponCardPath } from './constants'

/** The coupon wallet, with the coupons of this activity first. */
export const walletAt = (activityId = '') =>
  appendQueryParam(secondCouponCardPath.rn, 'activityId', encodeURIComponent(activityId))
