import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { look } from '@/qv/common-components/business/bill/look'
import { RowBadge } from '@/qv/common-components/business/bill/OfferRow'

/** What the diner earns by paying this order. */
export function SettlementTaskCard() {
  const task = useAppSelector(({ orders }) => orders.settlementTask)
  if (task?.isPromotionQualified !== 'isPromotionQualified' || !task.taskName) return null
  return (
    <View role="group" aria-label={task.taskName} style={[look.card, look.row, styles.card]}>
      <RowBadge sign="奖" />
      <View style={styles.words}>
        <Text style={look.title}>{task.taskName}</Text>
        <Text style={look.note}>{task.taskDesc}</Text>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { gap: rpx(16), marginHorizontal: rpx(32), paddingVertical: rpx(20) },
  words: { flex: 1, gap: rpx(4) },
})
