/*
 * Carries out taps on the cube: a banner is sent on by its relation type, and the card window's
 * link opens the member tab. Both coupon and member paths sign the customer in and reload coupons
 * before the promotion centre opens.
 */
import { navigatorService } from '@/common/base-core/hostServices'
import { nav } from '@/common/base-core/nav'
import { oneAtATime } from '@/platform/oneAtATime'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { jumpToProduct } from '@/qv/ordering/menu/jumps'
import { showWholeMenu } from '@/qv/ordering/menu/list/banners'
import { onBookingBanner, signIn } from '@/qv/ordering/menu/placeActions'
import { convertStringActionToObject } from '@/qv/ordering/services/appLinks'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { CUBE_RELATION, type CubeBanner } from '@/qv/ordering/wire/cube'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

const promotionCenter = () => DataControl.getLayer('promotionCenterLayer')

/**
 * False means that sign-in didn't succeed, and callers then open nothing. The coupons are awaited,
 * so whoever reads the cart state next reads it after the reload.
 */
async function signInWithCoupons() {
  if (!(await signIn())) return false
  await getCouponListAndPrime(true, { isGetCouponList: true, isQueryNotice: true })
  return true
}

/** The customer's coupons, with those of the activities flashing. */
async function executeMarketingCubeCouponCenter(activityIds: string) {
  if (!(await signInWithCoupons())) return
  // Accepts the full-width comma too: '12， 34' gives '12' and '34'.
  const ids = activityIds.split(/[,，]/).map((id) => id.trim())
  // A trailing comma leaves an empty id in the list, which a coupon without an activity must not
  // match.
  const held = cartState().couponInfo.coupons.filter(
    ({ activityId }) => activityId && ids.includes(activityId),
  )
  // The toast doesn't end the action: the centre still opens, with nothing flashing.
  if (held.length === 0) toastInMiddle('您暂无该活动的优惠券')
  await promotionCenter()?.openAction({
    isShowNotice: true,
    currentTab: 'certificate',
    animation_play_state_couponCodes: held.map(({ couponCode }) => couponCode),
  })
}

/** Shows the product in the menu, and adds it. */
async function executeMarketingCubeProductLink(linkId: string) {
  // Each step is awaited, so the second jump starts after the first has finished.
  await showWholeMenu()
  await jumpToProduct(linkId, 'proRunning')
  await jumpToProduct(linkId, 'running')
}

const getMarketingCubeWebAppLink = (title = '') => `qvapplinkurl://t2/?title=${encodeURIComponent(title)}`

export const onCubeBannerClick = oneAtATime(async ({ relationType, linkedUrl = '', titleCn }: CubeBanner) => {
  // These two come before the check for a link, because a banner for coupons or booking still acts
  // without one.
  if (relationType === CUBE_RELATION.COUPONS) return executeMarketingCubeCouponCenter(linkedUrl)
  if (relationType === CUBE_RELATION.BOOKING) return void onBookingBanner()
  if (!linkedUrl) return
  if (relationType === CUBE_RELATION.PRODUCT) return executeMarketingCubeProductLink(linkedUrl)
  // A link that can't be converted to an action is navigated to as a plain url.
  if (relationType === CUBE_RELATION.DEEP_LINK)
    return void (await nav.navigateWithAction(convertStringActionToObject(linkedUrl) ?? { url: linkedUrl }))
  // An http or https page travels in the body of an app link, with its title encoded; another
  // scheme is jumped to as it stands.
  const webPage = { url: getMarketingCubeWebAppLink(titleCn), body: { h5: linkedUrl } }
  await navigatorService.jumpUri?.(/^https?:\/\//.test(linkedUrl) ? webPage : { url: linkedUrl })
})

export const onPrimeViewAll = oneAtATime(async () => {
  if (await signInWithCoupons())
    await promotionCenter()?.openAction({ currentTab: 'member', isShowNotice: true })
})
