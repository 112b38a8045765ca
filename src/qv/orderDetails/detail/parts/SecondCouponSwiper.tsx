import { StyleSheet } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { calculate_base_params, flush } from '@/qv/common-components/common/tracker/tracker'
import type { SecondCoupon } from '@/qv/orderDetails/model/converters'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import { walletAt } from '@/qv/orderDetails/model/walletAt'
import { receiveSecondCoupon } from '@/qv/orderDetails/state/sideBlocks'

/** Coupons for the next order. */
export function SecondCouponSwiper({ couponList }: { couponList: SecondCoupon[] }) {
  if (couponList.length === 0) return null
  return (
    <QVSwiper
      dataArr={couponList}
      swiperStyle={styles.card}
      autoplay={false}
      circular={false}
      showDots={couponList.length > 1 || orderDetailTraits.dotsForOneCoupon}
      dotActiveColor="#ffffff"
      renderSwiperItem={(coupon, index) => <SecondCouponCard coupon={coupon} index={index} />}
    />
  )
}

function SecondCouponCard({ coupon, index }: { coupon: SecondCoupon; index: number }) {
  const { activityId, campaignCode, couponName = '优惠券' } = coupon
  // A picture for a whole campaign has nothing to claim: its coupons come by themselves.
  const isInWallet = coupon.received || Number(coupon.eventModel) === 1
  const record = {
    id: campaignCode,
    positionId: 'ordering_orderDetail_secondCoupon',
    ext: { activityId, index },
  }
  const handleGet = useOneAtATime(async () => {
    flush(record)
    if (isInWallet) await nav.navigateWithAction({ url: walletAt(activityId) })
    else if (await receiveSecondCoupon(coupon)) oru.showToast(coupon.obtainMessage || '领取成功，已放入卡包')
  })
  return (
    <ExView
      expInfo={calculate_base_params({ scene: 'view', original_params: record })}
      accessibilityLabel={`${isInWallet ? '查看' : '领取'}${couponName}`}
      onClick={handleGet}
    >
      <QVNetImage newBgImage src={coupon.couponImgUrl} mode="aspectFill" style={styles.card} />
    </ExView>
  )
}

const styles = StyleSheet.create({
  card: { width: rpx(686), height: rpx(200), borderRadius: rpx(24), overflow: 'hidden' },
})
