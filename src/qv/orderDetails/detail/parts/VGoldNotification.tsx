import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { KIT_RED } from '@/qv/common-components/common/commonComponentsConstants'
import { cardShadow } from '@/qv/orderDetails/components/TitleWrapper'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { hideDrActivityState, isUnpaid } from '@/qv/orderDetails/model/status/keys'
import picture from './vGold.svg'

const coin = { uri: picture }

export function VGoldNotification({ order: { vGoldAmount, orderStatus } }: { order: ShownOrder }) {
  const { key = 0, isUnderWay } = orderStatus
  if (!vGoldAmount || hideDrActivityState.includes(key)) return null
  const when = isUnpaid(key) ? '支付后预计可得' : '订单完成后可得'
  return (
    <View style={[styles.bar, cardShadow]}>
      <NetworkImage src={coin} style={styles.coin} />
      <Text numberOfLines={1} style={styles.text}>
        {isUnderWay ? when : '本单获得'} <Text style={styles.amount}>{vGoldAmount}</Text> V金
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    height: rpx(80),
    flexDirection: 'row',
    alignItems: 'center',
    gap: rpx(12),
    paddingHorizontal: rpx(32),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  coin: { width: rpx(28), height: rpx(28) },
  text: { flex: 1, color: colors.textSoft, fontSize: rpx(24) },
  amount: { color: KIT_RED, fontWeight: '600' },
})
