/*
 * Shows a row that opens the gift popup once the order's total has reached the offer's threshold.
 * It is worked out afresh from the discounts state and the order on each render, so it comes and
 * goes as the total changes.
 */
import { paidPart } from '@table/state/orders/promotions'
import type { TableOrder } from '@table/wire/order'
import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { isGiveFullLine, openGivefullPopup } from './giveFull'
import { tipPicture } from './pictures'

/** Once the order has earned a gift, the way to choose it, until a part is paid. */
export function GiftRow({ order }: { order: TableOrder }) {
  const [gift] = useAppSelector(({ discounts }) => discounts.iMenuPromotionList)
  // The lowest threshold among the items counts: 5000 and 8000 give 5000, and an item without one
  // counts as 0. Without items the minimum is Infinity, which no total reaches, so the row stays
  // away.
  const from = Math.min(...(gift?.items ?? []).map(({ satisfactionAmount = 0 }) => satisfactionAmount))
  const isEarned = Boolean(gift?.allGiveFull.length) && order.totalAmount >= from
  // A gift line that has been placed can't be swapped any more, so the row goes; one not yet
  // placed only changes the wording to '换一个'.
  const isServed = order.items.some((line) => isGiveFullLine(line) && line.isPlacedItem)
  if (!isEarned || isServed || paidPart(order) > 0) return null
  const isChosen = order.items.some(isGiveFullLine)
  return (
    <Pressable accessibilityRole="button" style={styles.row} onPress={openGivefullPopup}>
      <CachedImage source={tipPicture} resizeMode="contain" style={styles.icon} />
      <Text style={styles.text}>已满¥{yuan(from)}，可选一份赠品</Text>
      <Text style={styles.action}>{isChosen ? '换一个' : '去选择'}</Text>
      <QVIcon type="arrow-right" size={24} color={colors.brand} />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(40),
    marginHorizontal: ypx(16),
    marginVertical: ypx(6),
    paddingHorizontal: ypx(10),
    borderRadius: ypx(8),
    backgroundColor: colors.brandPale,
  },
  icon: { width: ypx(22), height: ypx(16) },
  text: { flex: 1, marginLeft: ypx(8), fontSize: ypx(13), color: colors.text },
  action: { fontSize: ypx(13), color: colors.brand },
})
