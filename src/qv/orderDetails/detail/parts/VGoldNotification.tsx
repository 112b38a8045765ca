import { StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { cardShadow } from '@/qv/orderDetails/components/TitleWrapper'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { LEVEL_REMIND_NAME_MAP } from '@/qv/orderDetails/model/constants'
import { hideDrActivityState, isUnpaid, PAGE_KEYS } from '@/qv/orderDetails/model/status/keys'
import { LateCard } from './LateCard'
import crownPicture from './memberCrown.svg'
import coinPicture from './vGold.svg'

const coin = { uri: coinPicture }
const crown = { uri: crownPicture }

export function VGoldNotification({
  order: { vGoldAmount, orderStatus, userLevel = 0 },
}: {
  order: ShownOrder
}) {
  const { key = 0, isUnderWay } = orderStatus
  if (!vGoldAmount || hideDrActivityState.includes(key)) return null
  const isToPay = isUnpaid(key) || key === PAGE_KEYS.PAYING
  const promise = isToPay ? '支付后预计可得' : isUnderWay && '订单完成后可得'
  // What a member of a higher level has earned is told with the level's name.
  const levelName = promise ? undefined : LEVEL_REMIND_NAME_MAP[userLevel]
  return (
    <LateCard>
      <View style={[styles.bar, cardShadow]}>
        <NetworkImage src={levelName ? crown : coin} style={levelName ? styles.crown : styles.coin} />
        <Text numberOfLines={1} style={styles.text}>
          {levelName}
          {promise || '本单获得'} <Text style={styles.amount}>{vGoldAmount}</Text> V金
        </Text>
        {levelName ? <NetworkImage src={coin} mode="aspectFit" style={styles.smallCoin} /> : null}
      </View>
    </LateCard>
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
  crown: { width: rpx(32), height: rpx(26) },
  smallCoin: { width: rpx(25), height: rpx(23) },
  text: { flex: 1, color: colors.textSoft, fontSize: rpx(24) },
  amount: { color: colors.kitRed, fontWeight: '600' },
})
