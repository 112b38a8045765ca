/*
 * Hands its block to CouponBlock as it stands, with areaIndex set to 0.
 */
import { CouponBlock } from '@/qv/superFanChannel/coupon/CouponBlock'
import type { BlockProps } from '@/qv/superFanChannel/wire'

export const NormalCoupon = ({ data }: BlockProps<'NormalCoupon'>) => (
  <CouponBlock item={{ ...data, areaIndex: 0 }} />
)
