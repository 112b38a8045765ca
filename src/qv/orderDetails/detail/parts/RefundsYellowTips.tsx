import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { Unfolding } from '@/platform/components/Unfolding'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { isWithinDays } from '@/qv/orderDetails/model/times'
import { verifyOrderPostVoid } from '@/qv/orderDetails/state/refunds'

const brown = '#5a2800'

/** Once a refund of some dishes is decided, the rest of the order can still be given back. */
export function RefundsYellowTips({ order: { orderItemsData, cmsData, nowTime } }: { order: ShownOrder }) {
  const { partialRefundInfo, fullRefundInfo, completeTime } = orderItemsData
  const isDecided = partialRefundInfo && partialRefundInfo.refundStatus > 2 && !fullRefundInfo
  const isInTime = completeTime && isWithinDays(2, completeTime, nowTime)
  if (!isDecided || !isInTime || !cmsData.refundSwitch?.[0]?.refund_switch) return null
  return (
    <Unfolding>
      <View style={styles.bar}>
        <Text style={styles.text}>如需继续售后，可申请整单退款</Text>
        <Pressable role="button" onPress={() => verifyOrderPostVoid({ whole: true })} style={styles.pill}>
          <Text style={styles.text}>去申请</Text>
          <QVIcon type="arrow-right" size={24} color={brown} />
        </Pressable>
      </View>
    </Unfolding>
  )
}

const styles = StyleSheet.create({
  bar: {
    height: rpx(72),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: rpx(16),
    paddingHorizontal: rpx(32),
    backgroundColor: '#fff3d8',
  },
  text: { color: brown, fontSize: rpx(24) },
  pill: {
    height: rpx(40),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: rpx(20),
    borderRadius: rpx(20),
    backgroundColor: '#ffe5bc',
  },
})
