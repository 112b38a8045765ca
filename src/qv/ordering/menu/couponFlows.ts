/** The coupon service is large and most visits never need it, so it is fetched with the first coupon. */
export const couponFlows = () => import('@/qv/ordering/discount/couponService')
