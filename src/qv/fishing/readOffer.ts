import type { OfferedCoupon, PageData, PageKind } from './wire'

/** What an offer of each kind is nothing without. */
const needs: Record<PageKind, 'coupons' | 'lottery' | undefined> = {
  Lottery: 'lottery',
  LotteryPage: 'lottery',
  RedirectPage: undefined,
  SimplePage: 'coupons',
  MultiplePage: 'coupons',
  FullLottery: 'lottery',
  FullRedirect: undefined,
  FullSimple: 'coupons',
  FullMultiple: 'coupons',
  FullPopupSimple: 'coupons',
  FullSurprise: undefined,
}

const isCoupon = (entry: Partial<OfferedCoupon> | null) => typeof entry?.redeemCode === 'string'

/** The offer in a reply; nothing for one that this app does not know or that holds nothing to give. */
export function readOffer(body?: Partial<PageData> | null): PageData | undefined {
  const { pageKind, data } = body ?? {}
  if (!pageKind || !Object.hasOwn(needs, pageKind) || !data || typeof data !== 'object') return
  const couponList = Array.isArray(data.couponList) ? data.couponList.filter(isCoupon) : []
  if (needs[pageKind] === 'coupons' && couponList.length === 0) return
  if (needs[pageKind] === 'lottery' && !data.lotteryCode) return
  return { ...body, pageKind, data: { ...data, couponList } }
}
