/*
 * Shows what is left to pay, the total saved, and the buttons that lead on. The bar holds no
 * state: the order, the main button's title and both handlers come from the page, while the saving
 * is read by a call without the order. The page decides by leaving out onAddDish that no more
 * dishes can be added.
 */
import { getOrderDiscountTotal } from '@table/state/orders/lines/totals'
import { amountDue, paidPart } from '@table/state/orders/promotions'
import type { TableOrder } from '@table/wire/order'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { ink, look, SETTLEMENT_ELEMENT_HEIGHTS } from '@/qv/common-components/business/bill/look'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'

interface PayBarProps {
  order: TableOrder
  title: string
  /**
   * The result is not used, so a handler may be async; it has to deal with its own failures.
   */
  onPress(): unknown
  /** Back to the menu for more. */
  onAddDish?(): unknown
}

/** What the table has to pay, and the way on. */
export function PayBar({ order, title, onPress, onAddDish }: PayBarProps) {
  // Worked out anew on each render. At 0 the note about the saving is left out.
  const saved = getOrderDiscountTotal()
  // The amount is what is due less what is paid: 120 due with 50 paid shows 70. The main button's
  // colour is asked for here, not in the styles below, because those are built once when the
  // module loads.
  return (
    <View style={styles.frame}>
      <View style={[look.row, styles.bar]}>
        <View style={styles.texts}>
          <Text role="status" aria-label="应付金额" style={styles.label}>
            合计 <Text style={styles.sign}>¥</Text>
            <Text style={styles.amount}>{yuan(amountDue(order) - paidPart(order))}</Text>
          </Text>
          {saved > 0 && <Text style={styles.note}>共优惠¥{yuan(saved)}</Text>}
        </View>
        {onAddDish && (
          <QVButton bordered title="加菜" style={[styles.button, styles.add]} onClick={onAddDish} />
        )}
        <QVButton
          title={title}
          style={[styles.button, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
          onClick={onPress}
        />
      </View>
      <SafeArea />
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { zIndex: 1, backgroundColor: colors.surface, boxShadow: '0 -2px 10px rgba(0, 0, 0, 0.05)' },
  bar: {
    gap: rpx(16),
    height: rpx(SETTLEMENT_ELEMENT_HEIGHTS.BOTTOM_HEIGHT),
    paddingHorizontal: rpx(32),
  },
  texts: { flex: 1 },
  label: { fontSize: rpx(26), lineHeight: rpx(48), color: ink.strong },
  sign: { fontSize: rpx(28), fontWeight: '500', color: colors.kitRed },
  amount: { fontSize: rpx(40), fontWeight: '500', color: colors.kitRed },
  note: { fontSize: rpx(24), color: colors.kitRed },
  button: { width: rpx(200), height: rpx(80) },
  add: { width: rpx(148) },
})
