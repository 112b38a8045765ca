import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { Together } from '@/platform/components/Unfolding'
import { OrderDetailAlert } from '@/qv/orderDetails/components/OrderDetailAlert'
import { THEME_BG_COLOR } from '@/qv/orderDetails/model/constants'
import { AniHeader } from '@/qv/orderDetails/refresh/AniHeader'
import { RefreshView } from '@/qv/orderDetails/refresh/RefreshView'
import { loadOrderDetail } from '@/qv/orderDetails/state/loading'
import { BtnsFooterGap, OrderFooter } from './footer/OrderFooter'
import { ActivityRows } from './parts/ActivityRows'
import { AfterSalesService } from './parts/AfterSalesService'
import { AIReportSection } from './parts/AIReportSection'
import { BookingCalendar } from './parts/BookingCalendar'
import { ExclusiveGifts } from './parts/ExclusiveGifts'
import { HeaderButtons, OrderListLink } from './parts/HeaderButtons'
import { cardGap } from './parts/LateCard'
import { OrderDetailExceptionPopup } from './parts/OrderDetailExceptionPopup'
import { OrderDetailSkeleton } from './parts/OrderDetailSkeleton'
import { OrderFishingPlanHost } from './parts/OrderFishingPlanHost'
import { OrderGoods } from './parts/OrderGoods'
import { OrderInfoBlock } from './parts/OrderInfoBlock'
import { OrderPointsActivityBlock } from './parts/OrderPointsActivityBlock'
import { OrderStatusView } from './parts/OrderStatusView'
import { OrderTipBox } from './parts/OrderTipBox'
import { RedPacket } from './parts/RedPacket'
import { RefundsYellowTips } from './parts/RefundsYellowTips'
import { RelationOrderInfo } from './parts/RelationOrderInfo'
import { FullMap, RiderMap } from './parts/RiderMap'
import { SecondCouponSwiper } from './parts/SecondCouponSwiper'
import { SiteCodeBlocks } from './parts/SiteCodeBlocks'
import { VGoldNotification } from './parts/VGoldNotification'
import { type ShownOrder, useOrderDetail } from './useOrderDetail'

const ground = '#f8f9fa'
const glow = [
  { offset: 0, color: THEME_BG_COLOR, opacity: 0.75 },
  { offset: 1, color: THEME_BG_COLOR, opacity: 0 },
]

/** One order of any type: how it stands, where it goes, what is in it, and what can be done with it. */
export default function OrderDetailPage() {
  const detail = useOrderDetail()
  const [wantsFullMap, setFullMap] = useState(false)
  const shown = detail.state === 'shown' ? detail.order : undefined
  const hasFailed = detail.state === 'failed'
  const isShowFullMap = wantsFullMap && Boolean(shown?.mapData.showMap)
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={hasFailed ? colors.surface : ground}
      renderModelContent={detail.state !== 'waiting' && <OrderDetailAlert />}
    >
      {!hasFailed && <LinearGradient stops={glow} axis={{ x2: 0, y2: 1 }} style={styles.glow} />}
      <RefreshView
        title={detail.isFriendTake ? '好友代取' : '订单详情'}
        scrolledTitle={shown?.orderStatus.title}
        endTop={ypx(60)}
        header={
          <AniHeader
            left={<HeaderButtons isMuted={hasFailed} />}
            right={<OrderListLink />}
            titleStyle={detail.isFriendTake && styles.friendTitle}
          />
        }
        onRefresh={loadOrderDetail}
      >
        {detail.state === 'waiting' && <OrderDetailSkeleton />}
        {hasFailed && <OrderDetailExceptionPopup status={detail.status} />}
        {shown && <Content order={shown} onFullMap={() => setFullMap(true)} />}
      </RefreshView>
      {shown && isShowFullMap && <FullMap order={shown} onClose={() => setFullMap(false)} />}
      {shown && !shown.isFriendTake && (
        <View style={[styles.floats, isShowFullMap && styles.hidden]}>
          <BookingCalendar order={shown} />
          <OrderFooter order={shown} />
        </View>
      )}
      {shown && <OrderFishingPlanHost order={shown} />}
    </BasePage>
  )
}

function Content({ order, onFullMap }: { order: ShownOrder; onFullMap(): void }) {
  return (
    <Together>
      <RefundsYellowTips order={order} />
      <View style={styles.column}>
        <OrderStatusView order={order} />
        <RedPacket order={order} />
        <RiderMap order={order} onFullMap={onFullMap} />
        <AfterSalesService order={order} />
        <RelationOrderInfo order={order} />
        <OrderGoods order={order} />
        {/* These come late: above the dishes they would push away what is being read. */}
        <VGoldNotification order={order} />
        <AIReportSection order={order} />
        <ExclusiveGifts order={order} />
        <OrderPointsActivityBlock order={order} />
        <ActivityRows order={order} />
        <SecondCouponSwiper couponList={order.swiperCouponList} />
        <SiteCodeBlocks order={order} />
        <OrderInfoBlock order={order} />
        <OrderTipBox data={order.cmsData.orderDetailTips} />
      </View>
      <BtnsFooterGap />
    </Together>
  )
}

const styles = StyleSheet.create({
  glow: { position: 'absolute', top: 0, left: 0, right: 0, height: rpx(900) },
  column: { marginHorizontal: ypx(16), paddingTop: ypx(4), paddingBottom: ypx(20), gap: cardGap },
  friendTitle: { color: '#000000', fontSize: rpx(34), fontWeight: '500' },
  floats: { display: 'contents' },
  hidden: { display: 'none' },
})
