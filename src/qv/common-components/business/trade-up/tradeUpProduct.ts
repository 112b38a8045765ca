export interface TradeUpProduct {
  linkId: string
  productName?: string
  productNameDesc?: string
  imagePath?: string
  /** The address of a small badge. */
  hotLevel?: string
  /** In yuan. */
  showPrice: string
  showOriginPrice?: string
  /** How many of it the order has, and may have. */
  currentQuantity: number
  maxQuantity?: number
  /** The same for all products of its promotion together. */
  promotionCurrentCount: number
  promotionMaxCount: number
  /** It conflicts with another choice of the order. */
  conflicted?: boolean
}

export function mostToAdd(product: TradeUpProduct): number {
  const { conflicted, promotionMaxCount, promotionCurrentCount, currentQuantity } = product
  const { maxQuantity = Number.POSITIVE_INFINITY } = product
  return conflicted ? 1 : Math.min(promotionMaxCount - promotionCurrentCount, maxQuantity - currentQuantity)
}
