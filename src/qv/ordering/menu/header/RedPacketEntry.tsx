import { View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { Unfolding } from '@/platform/components/Unfolding'
import { ornament } from '@/platform/ornament'

const RedPacketStrip = ornament(() => import('@/qv/ordering/order-offers/red-packet/RedPacketStrip'))

const RED_PACKET_ENTRY = 52

/** The strip lies under the header for as long as the member has a red packet that can still grow. */
export function RedPacketEntry() {
  const isShowRedPacketEntry = useAppSelector(({ cart_data }) =>
    cart_data.couponInfo.redPacketCoupons.some(
      ({ expandFlag, expandable }) => expandFlag === 1 && expandable === 1,
    ),
  )
  if (!isShowRedPacketEntry) return null
  return (
    <Unfolding>
      <View style={{ height: rpx(RED_PACKET_ENTRY) }}>
        <RedPacketStrip />
      </View>
    </Unfolding>
  )
}
