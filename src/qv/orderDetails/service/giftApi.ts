import type { ParamsOf } from '@/qv/orderDetails/wire/calls'
import { execWithoutToast } from './executors'

/** The benefit layer tells of failures itself. */
export const giftApi = {
  queryOrderExclusiveBenefit: (asked: { orderId: string; channelId: string }) =>
    execWithoutToast('/activity/superBanner', asked),
  queryOrderPointProgress: (orderId: string) => execWithoutToast('/activity/pointProgress', { orderId }),
  claimCoupons: (claim: ParamsOf<'/activity/superBanner/claim'>) =>
    execWithoutToast('/activity/superBanner/claim', claim),
  queryCouponRule: (asked: ParamsOf<'/activity/queryCouponRule'>) =>
    execWithoutToast('/activity/queryCouponRule', asked),
}
