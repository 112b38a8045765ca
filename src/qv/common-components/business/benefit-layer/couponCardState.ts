/*
 * Decides from a coupon's status, code and tab how its card looks, and from the whole claim list
 * what the footer button says and does. Both functions only compute from their arguments and keep
 * no state.
 */
import { type BenefitCoupon, isCouponRecalled } from '@/qv/common-components/business/benefit/benefitCoupon'
import { type BenefitTabKey, COUPON_STATUS } from '@/qv/common-components/business/benefit/constants'

/** How a coupon looks and acts in a tab. One without a code is nobody's yet: never grey, never stamped. */
export function getCouponCardState(coupon: BenefitCoupon & { expired?: boolean }, scene: BenefitTabKey) {
  const { status } = coupon
  const hasCode = Boolean(coupon.couponCode)
  const recalled = hasCode && isCouponRecalled(coupon)
  const claimed = hasCode && status === COUPON_STATUS.CLAIMED
  const unusable = hasCode && (status === COUPON_STATUS.DISABLED || coupon.disable || Boolean(coupon.expired))
  // On the claim tab a coupon is held once claimed, on the acquired tab unless it is still
  // pending; on other tabs it is not, so no action shows there.
  const isHeld =
    scene === 'claim' ? claimed : scene === 'acquired' && hasCode && status !== COUPON_STATUS.PENDING
  const claimedStamp = claimed ? 'claimed' : undefined
  return {
    showAction: isHeld && coupon.availableChannels.length > 0,
    isDisabled: recalled || unusable,
    stampType: recalled ? 'recalled' : claimedStamp,
  } as const
}

export const CLAIM_FOOTER_ACTION_TYPE = {
  CLAIM: 'claim',
  CLOSE: 'close',
  DISABLED_TOAST: 'disabledToast',
  CLAIMING: 'claiming',
} as const

/** What the claim tab's button says, and what a tap on it means. */
export function getClaimFooterButtonState(coupons: BenefitCoupon[], claiming = false) {
  const { CLAIM, CLOSE, DISABLED_TOAST, CLAIMING } = CLAIM_FOOTER_ACTION_TYPE
  // Recalled coupons are left out, so two claimed and one recalled still count as all claimed.
  const counted = coupons.filter((coupon) => !isCouponRecalled(coupon))
  const claimableCoupons = counted.filter(({ status }) => status === COUPON_STATUS.CLAIMABLE)
  if (claiming) return { txt: '领券中', disabled: true, actionType: CLAIMING, claimableCoupons }
  // The empty list has to be caught here, because every() is true for it and would report all as
  // claimed.
  if (counted.length === 0 || claimableCoupons.length > 0)
    return { txt: '一键领券', disabled: false, actionType: CLAIM, claimableCoupons }
  // Reached when nothing can be claimed now: one claimed and one disabled coupon give the disabled
  // button.
  return counted.every(({ status }) => status === COUPON_STATUS.CLAIMED)
    ? { txt: '已全部领取', disabled: false, actionType: CLOSE, claimableCoupons }
    : { txt: '稍后领券', disabled: true, actionType: DISABLED_TOAST, claimableCoupons }
}
