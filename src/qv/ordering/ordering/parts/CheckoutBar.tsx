import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { ink, look, SETTLEMENT_ELEMENT_HEIGHTS } from '@/qv/common-components/business/bill/look'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { CartInfo } from '@/qv/ordering/state/cart/slice'
import { primePrice } from '@/qv/ordering-shared/priceCalculation'

interface CheckoutBarProps {
  cart: CartInfo
  showsDiscounts?: boolean
  onToggleDiscounts(): void
  onPay(): unknown
}

export function CheckoutBar({ cart, showsDiscounts, onToggleDiscounts, onPay }: CheckoutBarProps) {
  const discount = cart.totalDiscountInfo.totalDiscountAmount
  return (
    <View style={styles.frame}>
      <View style={[look.row, styles.bar]}>
        <View style={styles.texts}>
          <Text role="status" aria-label="应付金额" style={styles.label}>
            合计 <Text style={styles.sign}>¥</Text>
            <Text style={styles.amount}>{primePrice(cart.total)}</Text>
          </Text>
          <View style={[look.row, styles.notes]}>
            <DeliveryFee />
            {Boolean(discount) && (
              <Pressable role="button" style={[look.row, styles.discount]} onPress={onToggleDiscounts}>
                <Text style={styles.note}>共优惠¥{primePrice(discount)}</Text>
                <QVIcon type={showsDiscounts ? 'arrow-down' : 'arrow-up'} size={26} color={colors.kitRed} />
              </Pressable>
            )}
          </View>
        </View>
        <QVButton
          title="去支付"
          style={[styles.pay, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
          onClick={onPay}
        />
      </View>
      <SafeArea />
    </View>
  )
}

function DeliveryFee() {
  const fee = useAppSelector((state) => state.cart_data.foodInfo.shopCartDeliveryInfo)
  if (!fee) return null
  return (
    <Text style={styles.note}>
      {fee.realPrice > 0 ? `含外送费¥${primePrice(fee.realPrice)}` : '免外送费'}
      {fee.price > fee.realPrice && (
        <>
          {' '}
          <Text style={styles.struck}>¥{primePrice(fee.price)}</Text>
        </>
      )}
    </Text>
  )
}

const styles = StyleSheet.create({
  frame: { zIndex: 1, backgroundColor: colors.surface, boxShadow: '0 -2px 10px rgba(0, 0, 0, 0.05)' },
  bar: {
    justifyContent: 'flex-end',
    gap: rpx(24),
    height: rpx(SETTLEMENT_ELEMENT_HEIGHTS.BOTTOM_HEIGHT),
    paddingHorizontal: rpx(32),
  },
  texts: { flex: 1, alignItems: 'flex-end' },
  label: { fontSize: rpx(26), lineHeight: rpx(48), color: ink.strong },
  sign: { fontSize: rpx(28), fontWeight: '500', color: colors.kitRed },
  amount: { fontSize: rpx(40), fontWeight: '500', color: colors.kitRed },
  notes: { gap: rpx(16) },
  note: { fontSize: rpx(24), color: colors.kitRed },
  struck: { textDecorationLine: 'line-through', color: ink.hint },
  // The words are small; the finger gets more room than they take.
  discount: { marginVertical: rpx(-16), paddingVertical: rpx(16) },
  pay: { width: rpx(220), height: rpx(84) },
})
