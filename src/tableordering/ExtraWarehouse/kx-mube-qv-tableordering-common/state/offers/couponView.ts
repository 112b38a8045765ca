import { diner } from '@table/state/global/slice'
import { getDiscountType } from '@table/state/orders/discountType'
import { tableOrder } from '@table/state/orders/slice'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { CouponListReply, TableCoupon } from '@table/wire/couponCalls'
import type { TableOrder } from '@table/wire/order'
import { fieldsOf } from '@/common/network/unpacked'

/** A coupon as every list of the table shows it, be it in the wallet or still to be claimed. */
export interface CouponView extends TableCoupon {
  realCouponCode: string
  /** How often it is on this order. */
  used: boolean
  usedCount: number
  /** Why it cannot be used. */
  msg?: string
  /** 1: its activity is the one that takes an amount off the whole order now. */
  fullCoupon: 0 | 1
  /** A dish at a special price is in the order, which rules such coupons out. */
  showFullCouponTips: boolean
  AppCoupon: boolean
  /** How many more times it can be used, and how many it is now. */
  max: number
  count: number
  /** 1 once, 2 several times. */
  type: 1 | 2
  /** 1 goes with no other coupon, 3 with any. */
  mutex: number
  /** The order uses a coupon that goes with no other one. */
  hasMutex: boolean
}

export type UsedCoupon = CouponListReply['usedCoupons'][number]

interface CouponExtension {
  AppCoupon?: string
  /** In yuan, or the share that is taken off. */
  DiscountPrice?: number | string
  isPrimeCoupon?: unknown
  primeCouponTagName?: string
  /** "classId=…&portalSource=…": it leads to a class of the menu. */
  MenuTargetTA?: string
  /** The condition, in a few words. */
  LimitationDesc?: string
}

export const getCouponExtandObj = ({ extandValue }: Pick<TableCoupon, 'extandValue'>) =>
  fieldsOf<CouponExtension>(extandValue)

/** The address of a coupon's picture in its regular size; some come as a folder. */
export function couponPicture({ pictureUrl = '', activityId }: Partial<TableCoupon>): string {
  if (/\.(jpe?g|gif|png|bmp|svg)/.test(pictureUrl))
    return pictureUrl.replace(/small|big|detail|normal/, 'regular')
  return pictureUrl && activityId ? `${pictureUrl}/${activityId.split('_')[0]}_regular.jpg` : ''
}

/** Of the order's coupons those that this diner has used, by code. */
export function getUseCoupon(usedCoupons: UsedCoupon[]) {
  const { userCode } = diner()
  const own = usedCoupons.filter(
    ({ coupon, useCouponInfo }) => coupon && userCode && useCouponInfo?.userCode === userCode,
  )
  const codes = [...new Set(own.map(({ couponCode = '' }) => couponCode))]
  return codes.map((code) => ({
    userCode,
    code,
    count: own.filter(({ couponCode }) => couponCode === code).length,
  }))
}

const isGreatCouponOn = ({ usedPromotions = [] }: Partial<TableOrder>, coupon: TableCoupon) =>
  usedPromotions.some(
    ({ promotionCode, couponCode, promotionMarkers = [] }) =>
      promotionCode === coupon.activityId &&
      couponCode === coupon.realCouponCode &&
      promotionMarkers.includes(PROMOTION_MARKER.GREAT_COUPON),
  )

export function couponView(
  coupon: TableCoupon,
  { usedCoupons = [], isGreat = false }: { usedCoupons?: UsedCoupon[]; isGreat?: boolean } = {},
): CouponView {
  const order: Partial<TableOrder> = tableOrder() ?? {}
  const { reuseableCount = 1, availableCount = 1, usedSeqId = 0, isExcluded = 0, promotion } = coupon
  const realCouponCode = coupon.realCouponCode || coupon.couponCode
  const isThis = ({ couponCode }: UsedCoupon) => couponCode === realCouponCode
  const usedCount = isGreat ? Number(isGreatCouponOn(order, coupon)) : usedCoupons.filter(isThis).length
  const mutex = isExcluded % 10
  const others = usedCoupons
    .filter((used) => !isThis(used))
    .map((used) => (used.coupon?.isExcluded ?? 3) % 10)
  return {
    ...coupon,
    realCouponCode,
    used: usedCount > 0,
    usedCount,
    ...(!promotion?.available && usedCount === 0 && { msg: promotion?.unAvailableMessage ?? '' }),
    fullCoupon: coupon.activityCode && coupon.activityCode === order.fullCouponCode ? 1 : 0,
    showFullCouponTips: (order.items ?? []).some((line) => line.specialFlag || getDiscountType(line) === 1),
    AppCoupon: getCouponExtandObj(coupon).AppCoupon === 'YES',
    max: reuseableCount === -1 ? availableCount : Math.min(availableCount, reuseableCount - usedSeqId),
    count: usedCount,
    type: reuseableCount === 1 ? 1 : 2,
    mutex,
    hasMutex: mutex !== 3 && (others.includes(1) || (mutex === 1 && others.some((other) => other !== 3))),
    pictureUrl: mutex === 3 ? coupon.pictureUrl : couponPicture(coupon),
  }
}
