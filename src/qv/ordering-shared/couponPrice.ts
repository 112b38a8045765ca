/** What a product coupon does to a product's price. */
export const COUPON_OPERATION = { REDUCE: '11', PERCENT: '12', ADD_FOR: '13' } as const

export interface CouponTerms {
  itemOperateType?: string
  /** Fen, or per cent of the price. */
  itemPromotionValue?: number
}

/** Fen. A fixed price is for the dish made the `usual` way; what the customer puts on top is charged. */
export function couponPrice(terms: CouponTerms, price: number, usual = price): number {
  const { itemOperateType, itemPromotionValue: value = 0 } = terms
  if (itemOperateType === COUPON_OPERATION.REDUCE) return Math.max(0, price - value)
  if (itemOperateType === COUPON_OPERATION.PERCENT) return Math.floor((price * value) / 100)
  if (itemOperateType === COUPON_OPERATION.ADD_FOR) return Math.min(price, value + Math.max(0, price - usual))
  return price
}
