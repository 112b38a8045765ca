import { memo, useState } from 'react'
import { StyleSheet, TouchableOpacity } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { throttle } from '@/platform/callLimits'
import { useLatest } from '@/platform/useLatest'
import { BannerDots } from '@/qv/common-components/advanced/BannerDots'
import { trackMenuClick } from '@/qv/common-components/advanced/menu-card/menuCardHandlers'
import { exposureOf, type TrackingRecord } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'
import commonComponentsTracker from '@/qv/common-components/common/tracker/commonComponentsTracker'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { ELEMENT_HEIGHTS } from '@/qv/common-components/menu-list/constants'
import { type BannerItem, couponTracking, pictureOf, pictureTracking, titleOf } from './bannerItem'
import { MenuBannerCoupon } from './MenuBannerCoupon'

interface MenuBannerProps {
  bannerList?: BannerItem[]
  storeCode?: string
  onBannerClick?(item: BannerItem): unknown
}

/** The pictures, points activities and the coupon that take turns at the head of the menu. */
export const MenuBanner = memo(function MenuBanner({
  bannerList = [],
  storeCode,
  onBannerClick,
}: MenuBannerProps) {
  const open = useLatest((item: BannerItem, tracking: TrackingRecord) => {
    trackMenuClick(tracking)
    onBannerClick?.(item)
  })
  const [openPicture] = useState(() =>
    throttle((item: BannerItem, tracking: TrackingRecord) => open.current(item, tracking), 1000, {
      trailing: false,
    }),
  )

  function onClickCoupon(coupon: BannerItem, name: string) {
    const { params, options } = couponTracking(coupon)
    commonComponentsTracker.onEvent('menu_topcouponbutton', {
      eventType: 'onClickEvent',
      params: { ...params, name },
      options,
    })
    onBannerClick?.(coupon)
  }

  const couponPage = (coupon: BannerItem) => (
    <ExView
      key={coupon.activityId}
      expInfo={exposureOf({ eventId: 'menu_topcoupon', ...couponTracking(coupon) })}
      style={styles.page}
    >
      <MenuBannerCoupon couponInfo={coupon} onClickCoupon={onClickCoupon} />
    </ExView>
  )

  function picturePage(item: BannerItem, index: number) {
    const tracking = pictureTracking(item, index, storeCode)
    return (
      <ExView key={pictureOf(item) || item.campaignRuleCode} expInfo={exposureOf(tracking)}>
        <TouchableOpacity
          role="button"
          aria-label={titleOf(item)}
          activeOpacity={0.9}
          onPress={() => (item.isPointsActivity ? open.current : openPicture)(item, tracking)}
        >
          <QVNetImage newBgImage src={pictureOf(item)} mode="scaleToFill" style={styles.page} />
        </TouchableOpacity>
      </ExView>
    )
  }

  if (bannerList.length === 0) return null
  return (
    <QVSwiper
      key={bannerList.length}
      autoplay
      circular
      dataArr={bannerList}
      swiperStyle={[styles.page, styles.frame]}
      renderSwiperItem={(item, index) => (item.isCoupon ? couponPage(item) : picturePage(item, index))}
      renderPagination={(index, total) => (
        <BannerDots
          index={index}
          total={total}
          dotsPosition="center"
          style={styles.dots}
          dotsStyle={styles.dot}
        />
      )}
    />
  )
})

const styles = StyleSheet.create({
  page: { width: rpx(570), height: rpx(ELEMENT_HEIGHTS.BANNER_HEIGHT), borderRadius: rpx(16) },
  frame: { alignSelf: 'center', overflow: 'hidden' },
  dots: { bottom: rpx(14) },
  dot: { width: rpx(12), height: rpx(12), marginHorizontal: rpx(6) },
})
