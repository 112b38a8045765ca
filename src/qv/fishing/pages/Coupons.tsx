import { ScrollView, StyleSheet } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import type { OfferedCoupon } from '@/qv/fishing/wire'

interface CouponsProps {
  coupons?: OfferedCoupon[]
  /** Of the room that they share, in design units. */
  width: number
}

/** One coupon takes all the room; several lie side by side. */
export function Coupons({ coupons = [], width }: CouponsProps) {
  const own = coupons.length > 1 ? (width - 20) / 2 : width
  const size = { width: rpx(own), height: rpx((own * 288) / 690) }
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={{ width: rpx(width) }}
      contentContainerStyle={styles.coupons}
    >
      {coupons.map(({ redeemCode, couponName, couponImage }) => (
        <NetworkImage key={redeemCode} src={couponImage} accessibilityLabel={couponName} style={size} />
      ))}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  coupons: {
    flexGrow: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    justifyContent: 'center',
    gap: rpx(20),
  },
})
