import { parseExtendObject } from '@/qv/orderDetails/model/json'
import type { OrderLine, UsedPromotion } from '@/qv/orderDetails/wire/lines'

interface Line extends Pick<OrderLine, 'discountGuid' | 'couponCode'> {
  discountRelFlag?: number
}

const isSameDiscount = (one: Line, other: Line) =>
  Boolean(one.discountGuid) && String(one.discountGuid) === String(other.discountGuid)

export const promotionOf = (line: Line, promotions: UsedPromotion[] = []) =>
  promotions.find((promotion) => isSameDiscount(line, promotion))

const extendOf = (promotion?: UsedPromotion) => parseExtendObject(promotion?.useCouponInfo?.extend)

const isPrimeCouponExtendYes = (value: unknown) =>
  value === true || value === 1 || String(value).toUpperCase() === 'YES'

/** What a line is called that was bought with a coupon of the membership card. */
export function getPrimeCouponTagLabel(line?: Line, usedPromotions?: UsedPromotion[]): string {
  const extend = extendOf(line && promotionOf(line, usedPromotions))
  return isPrimeCouponExtendYes(extend?.isPrimeCoupon) ? String(extend?.primeCouponTagName ?? '') : ''
}

const isPlainCoupon = ({ discountCategory, promotionMarkers = [] }: UsedPromotion) =>
  discountCategory === '3' && promotionMarkers.includes('COUPON') && !promotionMarkers.includes('PRIME')

const codeOf = (promotion: UsedPromotion) => promotion.couponCode || promotion.useCouponInfo?.couponCode

/** Whether a line was bought with a coupon that only the app gives. */
export function getOrderLineAppCouponFlag(
  line: Line,
  usedPromotions: UsedPromotion[],
  lines: Line[],
): boolean {
  const promotions = usedPromotions.filter((promotion) => !isPlainCoupon(promotion))
  const own = promotionOf(line, promotions)
  if (!own) return false
  const code = line.couponCode || codeOf(own)
  const ofCoupon = promotions.filter((promotion) => code && codeOf(promotion) === code)
  const related = ofCoupon.length > 0 ? ofCoupon : [own]
  if (!related.some((promotion) => extendOf(promotion)?.appCoupon)) return false
  if (line.discountRelFlag !== 0) return true
  return [[own], related].some((group) => lines.filter((each) => promotionOf(each, group)).length >= 2)
}
