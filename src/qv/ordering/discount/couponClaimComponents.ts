/** What a delivery screen needs to let coupons be claimed. Other modules find the set by its name. */
import { register } from '@/common/base-core/moduleRegistry'
import {
  CLAIMED_COUPON_STAMP_IMAGE,
  CouponClaimedCard,
  CouponClaimedGroup,
} from '@/qv/common-components/business/coupon-claim/CouponClaimed'
import { CouponClaimPackageCard } from '@/qv/common-components/business/coupon-claim/CouponClaimPackageCard'
import { QVCouponClaimMotion } from '@/qv/common-components/common/coupon-claim-motion/QVCouponClaimMotion'

export {
  CLAIMED_COUPON_STAMP_IMAGE,
  CouponClaimedCard,
  CouponClaimedGroup,
  CouponClaimPackageCard,
  QVCouponClaimMotion,
}

register('qvOrderingCommonCouponClaimComponents', {
  QVCouponClaimMotion,
  CouponClaimedGroup,
  CouponClaimedCard,
  CLAIMED_COUPON_STAMP_IMAGE,
  CouponClaimPackageCard,
})
