import { diner } from '@table/state/global/slice'
import { menuActions } from '@table/state/menu/slice'
import { miscState } from '@table/state/misc/slice'
import type { MenuBanner } from '@table/wire/miscCalls'
import { store } from '@/common/base-core/store/store'
import { getCouponList } from './coupons'
import type { CouponView } from './couponView'

/** It stands above the menu instead of in it. */
const ABOVE_MENU = 19
/** These are for those who hold one of their coupons. */
const OF_COUPONS = [7, 15]

const isOfCoupons = ({ relativeType, relationType = 0 }: MenuBanner) =>
  OF_COUPONS.includes(Number(relativeType ?? relationType))
const codesOf = ({ relativeValue, linkedUrl = '' }: MenuBanner) =>
  (relativeValue ?? linkedUrl).split(/[,，]/).filter(Boolean)

/** The coupon banners that this diner has a coupon for, each with the activities of those, then the others. */
export function bannersFor(banners: MenuBanner[], coupons: CouponView[]): MenuBanner[] {
  const own = banners.filter(isOfCoupons).flatMap((banner) => {
    const codes = [...codesOf(banner), banner.couponCode].filter(Boolean)
    const held = coupons.map(({ activityId = '' }) => activityId).filter((id) => codes.includes(id))
    return held.length > 0 ? [{ ...banner, couponCode: [...new Set(held)].join() }] : []
  })
  return [...own, ...banners.filter((banner) => !isOfCoupons(banner))]
}

/** Shows the banners that came with the store's offers. Those of coupons follow once the coupons are known. */
export async function getBannerlistsCopy() {
  const { bannerInfo } = miscState().promoData ?? {}
  if (!bannerInfo) return void (await getCouponList({ scanAdConfig: true }))
  const banners = bannerInfo.bannerList ?? []
  const inMenu = banners.filter(({ bannerType }) => bannerType !== ABOVE_MENU)
  store.dispatch(menuActions.updateTopBanner(banners.filter((banner) => !inMenu.includes(banner))))
  store.dispatch(menuActions.updateBannerImgUrls(inMenu.filter((banner) => !isOfCoupons(banner))))
  if (!diner().token) return
  const lists = await getCouponList({ scanAdConfig: true })
  if (lists && inMenu.some(isOfCoupons) && miscState().promoData?.bannerInfo === bannerInfo)
    store.dispatch(menuActions.updateBannerImgUrls(bannersFor(inMenu, lists.coupons)))
}

export const isUsable = ({ promotion, max, count, mutex }: CouponView) =>
  Boolean(promotion?.available) && (max === -1 || count < max) && !(count > 0 && mutex === 1)

/**
 * The diner's coupon for one of these activities that can be used now; of a single activity any that there is. Null when
 * there is none, and nothing when the coupons did not come.
 */
export async function getBannerCouponList(
  couponCode: string | string[],
  { isAwaited = true } = {},
): Promise<CouponView | null | undefined> {
  const codes = Array.isArray(couponCode) ? couponCode : couponCode.split(/[,，]/)
  const lists = await getCouponList({}, { isAwaited })
  if (!lists) return
  const all = [...lists.coupons, ...lists.bankCoupons, ...lists.greatCoupons]
  const held = codes.flatMap((code) => all.filter(({ activityId }) => activityId === code))
  // Of several alike one that no unpaid order holds.
  const [any] = codes.length === 1 ? held.toSorted((one, other) => other.max - one.max) : []
  return held.find(isUsable) ?? any ?? null
}
