/*
 * Draws the top line of a card: an optional label, the title, small tags and a status. CardHeader
 * takes the status as a ready node, so a card may pass OrderStatus or anything else. OrderStatus
 * chooses between the expected time and the status name, and shows either through StatusLine,
 * which adds the arrow.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { trueTime } from '@/common/base-core/utilities/clock'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { TAB } from '@/qv/newOrderList/constants'
import type { OrderListItem } from '@/qv/newOrderList/records/items'
import { getBookingDate, toMilliseconds } from '@/qv/newOrderList/times'

export function StatusLine({ style, children }: { style?: StyleProp<TextStyle>; children: ReactNode }) {
  return (
    <View style={styles.status}>
      <Text style={[styles.statusText, style]}>{children}</Text>
      <QVIcon type="arrow-right" size={24} color={colors.textFaint} />
    </View>
  )
}

/** When the food is expected, or else how the order stands. */
export function OrderStatus(order: Partial<OrderListItem>) {
  // The order is partial because a card may pass only a statusName; with no booking flag that name
  // is shown in the faint colour.
  const { isBooking, isActive, statusName, orderType, promiseTime, promiseTimeFrom, promiseTimeTo } = order
  // Of a time that is over nobody expects anything.
  const isAhead = toMilliseconds(promiseTimeTo || promiseTime) > trueTime()
  // The end of the time window decides, so a booking for 12:00 to 12:30 still shows its time at
  // 12:10. If any of the three parts is falsy, the status name takes over.
  const expected = isBooking && isAhead && getBookingDate(promiseTime, promiseTimeFrom, promiseTimeTo)
  // Without a status name nothing is drawn, not even the arrow.
  if (!expected)
    return statusName ? <StatusLine style={isActive && styles.active}>{statusName}</StatusLine> : null
  return (
    <StatusLine style={styles.active}>
      <Text>预计</Text>
      <Text style={styles.time}>{expected}</Text>
      {orderType === TAB.DELIVERY ? '送达' : '完成'}
    </StatusLine>
  )
}

interface CardHeaderProps {
  label?: string
  title: string
  wraps?: boolean
  /**
   * A false entry is skipped, which lets callers write a condition && text. The text is also the
   * key, so tags must differ.
   */
  tags?: (string | false)[]
  status: ReactNode
}

export function CardHeader({ label, title, wraps, tags = [], status }: CardHeaderProps) {
  return (
    <View style={styles.header}>
      {Boolean(label) && <Text style={[styles.tag, styles.label]}>{label}</Text>}
      <Text numberOfLines={wraps ? undefined : 1} style={styles.title}>
        {title}
      </Text>
      {tags.map(
        (tag) =>
          tag && (
            <Text key={tag} style={[styles.tag, styles.mark]}>
              {tag}
            </Text>
          ),
      )}
      {status}
    </View>
  )
}

/**
 * The tags do not shrink and the title does, so a long title gives way first. The automatic left
 * margin pushes the status to the right edge.
 */
const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: rpx(10) },
  tag: {
    flexShrink: 0,
    paddingHorizontal: rpx(8),
    borderRadius: rpx(6),
    fontSize: rpx(20),
    lineHeight: rpx(34),
  },
  label: { backgroundColor: colors.brand, color: colors.surface, fontWeight: '500' },
  mark: { backgroundColor: colors.brandPale, color: colors.brand },
  title: { flexShrink: 1, color: colors.text, fontSize: rpx(28), fontWeight: '500' },
  status: { flexDirection: 'row', alignItems: 'center', marginLeft: 'auto', paddingLeft: rpx(8) },
  statusText: { color: colors.textFaint, fontSize: rpx(26) },
  active: { color: colors.text, fontWeight: 'bold' },
  time: { color: colors.brand },
})
