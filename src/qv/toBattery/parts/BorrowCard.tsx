/*
 * Draws one borrow order as a card: a title and cost label that depend on whether the power bank
 * is still out, then the store, the times and an order number that can be copied. The cost text
 * comes from priceOf, which puts coupons and credit into words, and the plain lines go through
 * Row. The card keeps no state, so what it shows follows entirely from the order it is given.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { copyText } from '@/common/developer/copyText'
import { BORROW_STATUS, type BorrowOrder } from '@/qv/toBattery/wire'

const timeOf = (time: number) => formatTime(time, 'MM-dd hh:mm')

/**
 * An amount above zero becomes a part, while zero leaves false, which the filter drops. Coupons 2
 * and credit 5 give "充电券2张 + 5V金"; coupons 0 and credit 5 give "5V金"; with both at zero the joined
 * text is empty and "免费" takes its place.
 */
export function priceOf({ credit, coupons }: Pick<BorrowOrder, 'credit' | 'coupons'>): string {
  const parts = [coupons > 0 && `充电券${coupons}张`, credit > 0 && `${credit}V金`]
  return parts.filter(Boolean).join(' + ') || '免费'
}

/** One borrowing, while the power bank is out and afterwards. */
export function BorrowCard({ orderInfo }: { orderInfo: BorrowOrder }) {
  const { orderId, status, storeName, startTime, endTime } = orderInfo
  // The status may come as a number or a string, so 1 and "1" must both count as out. Any other
  // status gets the wording of a returned power bank, which is why StatusBlock holds back the
  // statuses it does not know.
  const isOut = String(status) === BORROW_STATUS.OUT
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={styles.title}>
        {isOut ? '充电宝使用中' : '充电宝已归还'}
      </Text>
      <Row label={isOut ? '目前费用' : '使用费用'} value={priceOf(orderInfo)} isStrong />
      <Row label="借出门店" value={storeName} />
      <Row label="借出时间" value={timeOf(startTime)} />
      {endTime !== undefined && <Row label="归还时间" value={timeOf(endTime)} />}
      <View style={styles.row}>
        <Text style={styles.label}>订单号</Text>
        <Text style={styles.value}>{orderId}</Text>
        <Pressable
          role="button"
          aria-label="复制订单号"
          onPress={() => copyText(orderId)}
          style={styles.copy}
        >
          <Text style={styles.copyText}>复制</Text>
        </Pressable>
      </View>
    </View>
  )
}

/**
 * A long value, such as a store name, is cut to one line so that the rows keep their height.
 */
function Row({ label, value, isStrong = false }: { label: string; value: string; isStrong?: boolean }) {
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Text numberOfLines={1} style={[styles.value, isStrong && styles.strong]}>
        {value}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: ypx(10),
    padding: ypx(18),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
    gap: ypx(12),
  },
  title: {
    marginBottom: ypx(4),
    fontSize: ypx(18),
    fontWeight: '600',
    textAlign: 'center',
    color: colors.text,
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { width: ypx(78), fontSize: ypx(14), color: colors.textFaint },
  value: { flex: 1, fontSize: ypx(14), textAlign: 'right', color: colors.text },
  strong: { fontSize: ypx(16), fontWeight: '600', color: colors.brand },
  copy: {
    marginLeft: ypx(8),
    paddingHorizontal: ypx(8),
    paddingVertical: ypx(2),
    borderRadius: ypx(10),
    backgroundColor: colors.page,
  },
  copyText: { fontSize: ypx(12), color: colors.textSoft },
})
