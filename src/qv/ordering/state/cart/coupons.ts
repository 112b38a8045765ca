import { fieldsOf } from '@/common/network/unpacked'
import type { UsedCoupon } from '@/qv/ordering/wire/cart'
import type { CouponLists, WireCoupon } from '@/qv/ordering/wire/offers'

/** A coupon, and how it stands with the cart. */
export interface CartCoupon extends WireCoupon {
  isAvailable: boolean
  extendValue: Record<string, string | undefined>
  isAppCoupon?: boolean
  usedCount: number
  disable: boolean
  /** A red packet that does not hold as it is, but may once it has grown. */
  isPendingExpand?: boolean

  /** The rest belongs to coupons that are claimed. */
  displayGroupType?: string
  displayGroupCode?: string
  displayCode?: string
  displayNumber?: number | string
  displayType?: string
  gold?: number
  goldBalance?: number
  /** When it was claimed. */
  issueTime?: number
  /** What its button says while the claim runs, and whether it is to be used at once. */
  exchange_statu_name?: string | null
  _select?: boolean
}

type CardInfo = Pick<CouponLists, 'primeInfoList' | 'primeDisableStatus'>

export interface CouponInfo extends CardInfo {
  coupons: CartCoupon[]
  bankCoupons: CartCoupon[]
  redPacketCoupons: CartCoupon[]
  /** To claim for V-gold, and for free. */
  vCertificateList: CartCoupon[]
  receiveCertificateList: CartCoupon[]
  showCouponTip: boolean
}

type List = Exclude<keyof CouponInfo, 'showCouponTip' | keyof CardInfo>

export function getCouponUsedCount({ couponCode }: { couponCode?: string }, used: UsedCoupon[] = []): number {
  return used.reduce((sum, each) => sum + (couponCode && each.couponCode === couponCode ? each.count : 0), 0)
}

export function normalizeCoupon(coupon: WireCoupon & Partial<CartCoupon>): CartCoupon {
  const extendValue = fieldsOf<Record<string, string>>(coupon.extandValue)
  const isAppCoupon = String(extendValue.AppCoupon).toLowerCase() === 'yes'
  return {
    ...coupon,
    extendValue,
    isAppCoupon,
    isAvailable: Boolean(coupon.available),
    usedCount: 0,
    disable: false,
  }
}

/** `isIdle`: the cart does not use the coupon, and cannot. */
const usability: Record<List, (coupon: CartCoupon, isIdle: boolean) => Partial<CartCoupon>> = {
  coupons: (_, isIdle) => ({ disable: isIdle }),
  bankCoupons: (_, isIdle) => ({ disable: isIdle }),
  redPacketCoupons({ expandFlag, expandable }, isIdle) {
    const isPendingExpand = isIdle && expandFlag === 1 && expandable === 1
    return { isPendingExpand, disable: isIdle && !isPendingExpand }
  },
  vCertificateList: ({ issueTime, goldBalance, gold }, isIdle) => ({
    disable: issueTime ? isIdle : !(Number(goldBalance) >= Number(gold)),
  }),
  receiveCertificateList: ({ issueTime }, isIdle) => ({ disable: Boolean(issueTime) && isIdle }),
}

export function withUsage(coupon: CartCoupon, list: List, used?: UsedCoupon[]): CartCoupon {
  const usedCount = getCouponUsedCount(coupon, used)
  return { ...coupon, usedCount, ...usability[list](coupon, usedCount <= 0 && !coupon.couponReusable) }
}

export function markCouponUsage(info: CouponInfo, used?: UsedCoupon[]): CouponInfo {
  const marked = { ...info }
  for (const list of Object.keys(usability) as List[])
    if (info[list].length) marked[list] = info[list].map((coupon) => withUsage(coupon, list, used))
  return marked
}

export function formatCouponInfo({
  usedCouponDetails,
  payloadData,
}: {
  usedCouponDetails?: UsedCoupon[]
  payloadData: CouponLists
}) {
  const models = (list: List, sent: WireCoupon[] | undefined) =>
    (sent ?? []).map((coupon) => withUsage(normalizeCoupon(coupon), list, usedCouponDetails))
  return {
    coupons: models('coupons', payloadData.couponList),
    bankCoupons: models('bankCoupons', payloadData.bankCouponList),
    redPacketCoupons: models('redPacketCoupons', payloadData.redPacketCouponList),
    primeInfoList: payloadData.primeInfoList,
    primeDisableStatus: payloadData.primeDisableStatus,
  }
}
