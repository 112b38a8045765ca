import { GlobalData } from '@table/globalData'
import { menuActions } from '@table/state/menu/slice'
import { getBannerCouponList } from '@table/state/offers/banners'
import { couponState } from '@table/state/offers/couponSlice'
import { couponPicture } from '@table/state/offers/couponView'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { showToast } from '@table/utils/dialogs'
import type { MenuBanner as MenuBannerRecord } from '@table/wire/miscCalls'
import { openMenuReceiveCouponCenter } from '@tableKit/coupon/openReceiveCouponCenter'
import { explainCoupon, useCouponFlow } from '@tableKit/coupon/useCouponFlow'
import { useEffect, useMemo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx, ypx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { ornament } from '@/platform/ornament'
import type { PointsActivityLayerHandle } from '@/qv/common-components/advanced/QVMenuPointsActivityLayer'
import { ELEMENT_HEIGHTS } from '@/qv/common-components/menu-list/constants'
import type { BannerItem } from '@/qv/common-components/menu-list/menu-banner/bannerItem'
import { MenuBanner } from '@/qv/common-components/menu-list/menu-banner/MenuBanner'
import {
  filterPointsActivityBannerByAB,
  getPointsABExperimentID,
  isPointsActivityBanner,
} from './bannerRules'
import { getMenuTopCoupon } from './topCoupon'

const PointsLayer = ornament(() => import('@/qv/common-components/advanced/QVMenuPointsActivityLayer'))

type Shown = BannerItem & { banner?: MenuBannerRecord }

const formatPicUrl = ({ isClaimBundle, bundleIcon, pictureUrl, activityId }: MenuBannerRecord) =>
  couponPicture({ pictureUrl: isClaimBundle ? bundleIcon : pictureUrl, activityId })

const shownOf = (banner: MenuBannerRecord): Shown => ({
  ...banner,
  banner,
  futureImgUrl: formatPicUrl(banner),
  isPointsActivity: isPointsActivityBanner(banner),
})

/** Which version of the points a diner is told of is reported once. */
function usePointsExposure(banners: Shown[]) {
  const isReported = useRef(false)
  useEffect(() => {
    const experimentID = getPointsABExperimentID(GlobalData.rewardPointsAB)
    if (isReported.current || !experimentID || !banners.some(({ isPointsActivity }) => isPointsActivity))
      return
    isReported.current = true
    newOnEvent('menu_accumulatepointsAB', { experimentID }, 'onExposeEvent', { id: 'default' })
  }, [banners])
}

function useShownBanners(isTopBanner = false): Shown[] {
  const records = useAppSelector(({ menu }) => (isTopBanner ? menu.topBanner : menu.bannerImgUrls))
  const couponList = useAppSelector(({ coupon }) => coupon.couponList)
  const receiveCoupon = useAppSelector(({ coupon }) => coupon.receiveCoupon)
  return useMemo(() => {
    const coupon = isTopBanner ? undefined : getMenuTopCoupon({ couponList, receiveCoupon })
    return [...(coupon ? [coupon] : []), ...filterPointsActivityBannerByAB(records).map(shownOf)]
  }, [records, isTopBanner, couponList, receiveCoupon])
}

/** The pictures at the head of the menu, led by a coupon; or, with `isTopBanner`, those that stand above it. */
export function TableMenuBanner({ isTopBanner = false }: { isTopBanner?: boolean }) {
  const list = useShownBanners(isTopBanner)
  const areOffersThere = useAppSelector(({ misc }) => misc.areOffersThere)
  const storeCode = useAppSelector(({ orders }) => orders.order?.store?.storeCode)
  usePointsExposure(list)

  const flow = useCouponFlow({
    texts: { used: '券已加入购物车', cancelled: '券已取消使用' },
    onIdle: explainCoupon,
    asksToCancel: false,
    opensCart: true,
  })
  const points = useRef<PointsActivityLayerHandle>(null)

  async function pressCoupon({ couponBannerType, activityId }: BannerItem) {
    if (couponBannerType === 'claim') return void (await openMenuReceiveCouponCenter())
    const coupon = couponState().couponList.find((each) => each.activityId === activityId)
    if (!coupon) return
    return coupon.used ? flow.cancel(coupon) : flow.use(coupon)
  }
  const press = useOneAtATime(async (item: Shown) => {
    const { banner } = item
    if (!banner) return pressCoupon(item)
    if (isPointsActivityBanner(banner)) return points.current?.openAction(banner)
    const { couponCode, linkedClassId = '', linkId, relationType: bannerJumpType } = banner
    const classId = linkedClassId.includes(',') ? undefined : linkedClassId
    if (couponCode) {
      const coupon = await getBannerCouponList(couponCode)
      if (coupon === null) showToast('暂无可用优惠券')
      return coupon && flow.use(coupon)
    }
    // The list follows: it knows where its rows are.
    if (classId || linkId) store.dispatch(menuActions.updateBannerJump({ bannerJumpType, classId, linkId }))
  })

  if (list.length === 0) return isTopBanner || areOffersThere ? null : <BannerToCome />
  return (
    <View style={styles.frame}>
      <MenuBanner bannerList={list} storeCode={storeCode} onBannerClick={press} />
      {list.some(({ isPointsActivity }) => isPointsActivity) && <PointsLayer ref={points} />}
      {flow.chooser}
    </View>
  )
}

/** Keeps the banners' place, so that the dishes below stay where they are when these come. */
const BannerToCome = () => (
  <View aria-hidden style={styles.frame}>
    <View style={styles.toCome} />
  </View>
)

const styles = StyleSheet.create({
  frame: { paddingVertical: ypx(6) },
  toCome: {
    alignSelf: 'center',
    width: rpx(570),
    height: rpx(ELEMENT_HEIGHTS.BANNER_HEIGHT),
    borderRadius: rpx(16),
    backgroundColor: colors.page,
  },
})
