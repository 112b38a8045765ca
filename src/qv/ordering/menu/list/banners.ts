import { getLinkTitle } from '@/common/base-core/deepLink'
import { navigatorService } from '@/common/base-core/hostServices'
import { store } from '@/common/base-core/store/store'
import { sleep } from '@/common/base-core/utilities/async'
import { oneAtATime } from '@/platform/oneAtATime'
import { tdEvent } from '@/qv/ordering/core/BaseSdk'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { couponFlows } from '@/qv/ordering/menu/couponFlows'
import { isGlobalFilterActive, jumpToClass, jumpToProduct } from '@/qv/ordering/menu/jumps'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import { resetMenuList } from '@/qv/ordering/state/menu/listActions'
import type { MenuBanner } from '@/qv/ordering/state/menu/records'

const LEADS_TO = { CLASS: 1, PRODUCT: 4, COUPONS: [5, 15] }

/** The customer sees the filter go before the list moves. */
const FILTER_RESET_TIME = 500

const isForCoupons = ({ relationType = 0 }: MenuBanner) => LEADS_TO.COUPONS.includes(relationType)

/** A banner for coupons is only shown to who holds one of them. */
export function dealBannerList<Banner extends MenuBanner>(banners: Banner[], heldActivityIds: string[]) {
  const isHeld = (id: string) => id !== '' && heldActivityIds.includes(id)
  return banners.filter((banner) => !isForCoupons(banner) || banner.linkedUrl?.split(/[,，]/).some(isHeld))
}

export async function showWholeMenu() {
  if (!isGlobalFilterActive()) return
  store.dispatch(resetMenuList())
  await sleep(FILTER_RESET_TIME)
}

async function withFreshCoupons() {
  const refreshed = getCouponListAndPrime(true, { isGetCouponList: true, isQueryNotice: true })
  return (await Promise.all([couponFlows(), refreshed]))[0]
}

async function followBanner(banner: MenuBanner) {
  const { relationType, linkedClassId = '', linkedUrl, titleCn = '' } = banner
  if (relationType === LEADS_TO.CLASS) {
    await showWholeMenu()
    return jumpToClass(linkedClassId, 'running')
  }
  if (!linkedUrl) return
  if (relationType === LEADS_TO.PRODUCT) {
    await showWholeMenu()
    return jumpToProduct(linkedUrl, 'running')
  }
  if (isForCoupons(banner)) {
    const coupons = await withFreshCoupons()
    tdEvent('menu_bannerplus_click', { banner: titleCn, cid: linkedClassId })
    const { useCouponByActivityIds: applyCoupons } = coupons
    return void applyCoupons({ activityIds: linkedUrl, couponLayerTitle: titleCn })
  }
  const url = `${getLinkTitle()}://t2/?title=${encodeURIComponent(titleCn)}`
  await navigatorService.jumpUri?.({ url, body: { h5: linkedUrl } })
}

export const onBannerClick = oneAtATime(async (banner: MenuBanner) => {
  const { isPointsActivity, pageTitle, headBannerImg, ruleText, campaignRuleCode } = banner
  if (isPointsActivity) {
    const activity = { pageTitle, headBannerImg, ruleText, campaignRuleCode }
    return void DataControl.getLayer('menuPointsActivityLayer')?.openAction(activity)
  }
  if (banner.isCoupon && banner.couponBannerType === 'claim')
    return void (await (await couponFlows()).claimPendingCoupons())
  if (DataControl.getValue('menu_list_load_status') !== 'done') return
  if (banner.isCoupon) void (await withFreshCoupons()).onClickCouponBanner(banner)
  await followBanner(banner)
})
