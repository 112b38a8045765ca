/*
 * Shapes the request that exchanges V-gold for coupons and reads from the reply whether it worked.
 * Both sides are plain functions without state.
 */
import { type CouponForSale, type ExchangeReply, type ExchangeRequest, ORDER_COMPLETED } from './wire'

type ChosenCoupon = Pick<CouponForSale, 'categoryName' | 'activityId'> & { couponName?: string }

interface Wish {
  token: string
  count: number
  credit: number
  coupon: ChosenCoupon
  requestId: string
}

/**
 * Count, credit and activity stand both at the top and in the single product, and must agree. The
 * price is 0 because the payment is in credit.
 */
export const exchangeRequest = ({ token, count, credit, coupon, requestId }: Wish): ExchangeRequest => ({
  token,
  categoryName: coupon.categoryName,
  activityId: coupon.activityId,
  count,
  credit,
  customPayParams: { channelId: '800052' },
  prods: [{ activityId: coupon.activityId, count, price: 0, name: coupon.couponName ?? '', credit }],
  requestId,
})

const written = (value: unknown) =>
  value && typeof value === 'object' ? JSON.stringify(value) : String(value ?? '')

/** What a refusal says of itself. */
export function faultText(fault: unknown): string {
  const { desc, code, data } = (fault ?? {}) as { desc?: unknown; code?: unknown; data?: unknown }
  return [desc, code, data].map(written).join('')
}

/** Why the coupons are not there; nothing when they are. */
export function exchangeFault(reply: ExchangeReply): string | undefined {
  const { code, data } = reply
  // Number accepts 0 as well as "0", while a missing code becomes NaN and counts as a fault.
  // Success also needs an order id and the completed status.
  if (Number(code) !== 0 || !data?.orderId) return faultText(reply)
  if (data.orderStatus !== ORDER_COMPLETED) return data.orderStatus || '兑换失败'
}
