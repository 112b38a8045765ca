import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'

/** Those that hold for the cart and are not in it yet. */
export const usableOf = (coupons: CartCoupon[]) =>
  coupons.filter(({ isAvailable, disable, usedCount }) => isAvailable && !disable && usedCount === 0)

/** Fen that the promotions take off, whichever sign their lines give them. */
export const amountOf = (promotions: { promotionAmount?: number }[]) =>
  promotions.reduce((sum, { promotionAmount = 0 }) => sum + Math.abs(promotionAmount), 0)
