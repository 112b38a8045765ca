import { day } from '@/common/base-core/utilities/durations'
import { BRAND_ID } from '@/qv/cardBag/constants'
import type { CouponRecord } from '@/qv/cardBag/wire'

/** Coupons of the sibling brand, which has restaurants and orders of its own. */
export function siblingCoupons(now: number): CouponRecord[] {
  const coupon = (id: string, activity: string, more: Partial<CouponRecord>): CouponRecord => ({
    couponCode: `ZD${id}`,
    realCouponCode: `ZD ${id}`,
    validStartTime: now - day,
    validEndTime: now + 20 * day,
    brandId: BRAND_ID.ZDK,
    subBrandId: 'ZDK',
    activityId: `Z${id}`,
    activity,
    LimitationDesc: '限Zedoka餐厅使用',
    icon: '/pictures/coupon/amount.svg',
    isAvailable: true,
    ...more,
  })
  return [
    coupon('2001', '满50减10元券', {
      discountAmount: 1000,
      priceRule: 5000,
      couponUsedChannelsList: ['CPOS', 'Delivery'],
    }),
    coupon('2002', '早餐粥品半价券', { benefitText: '5折', couponUsedChannelsList: ['DT'] }),
  ]
}
