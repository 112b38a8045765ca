import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ELEMENT_HEIGHTS } from '@/qv/ordering/menu/cart/cartGeometry'
import { type CartPage, openCouponCenter } from '@/qv/ordering/menu/cart/cartPages'
import { checkoutHindrance } from '@/qv/ordering/menu/cart/cartRules'
import { checkout } from '@/qv/ordering/menu/cart/checkout'
import { CartIcon } from '@/qv/ordering/menu/cart/pictures'
import { CartButton } from '@/qv/ordering-shared/CartButton'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { CouponEntry } from './CouponEntry'

interface CartBarProps {
  page: CartPage
  shown?: 'cart' | 'discounts'
  onCart(): void
  onDiscounts(): void
  /** Another layer is about to open. */
  onLeave(): void
}

const PALE = '#C8C8C8'

export function CartBar({ page, shown, onCart, onDiscounts, onLeave }: CartBarProps) {
  const showsDiscounts = shown === 'discounts'
  const { totalCount, priceInfo, originPriceInfo } = useAppSelector((state) => state.menu_data.totalPriceInfo)
  const cart = useAppSelector((state) => state.cart_data.cartInfo)
  const fee = useAppSelector((state) => state.cart_data.foodInfo.shopCartDeliveryInfo)
  const color = ThemeColorManager.getPrimaryColor()
  const hindrance = checkoutHindrance(cart, totalCount)
  const saved = cart?.totalDiscountInfo.totalDiscountAmount
  const freeFrom = cart?.emptyCartFreeDeliveryThreshold

  function openCoupons() {
    onLeave()
    openCouponCenter()
  }
  return (
    <View role="region" aria-label="购物车栏" style={styles.bar}>
      <CouponEntry color={color} onPress={openCoupons} />
      <CartButton count={totalCount} disabled={totalCount <= 0} isOpen={shown === 'cart'} onPress={onCart}>
        <CartIcon color={totalCount > 0 ? color : PALE} />
      </CartButton>
      {totalCount > 0 ? (
        <View role="status" style={styles.total}>
          <Pressable tabIndex={-1} onPress={onCart}>
            <QVPrice
              isSpecial
              size={40}
              step={16}
              price={priceInfo.price}
              originPrice={originPriceInfo?.price}
            />
          </Pressable>
          <View style={styles.notes}>
            {fee && (
              <Text numberOfLines={1} style={styles.note}>
                {fee.realPrice > 0 ? `含外送费¥${fee.showPriceInfo.price}` : '免外送费'}
              </Text>
            )}
            {saved ? (
              <Pressable
                accessibilityRole="button"
                aria-expanded={showsDiscounts}
                style={styles.saved}
                onPress={onDiscounts}
              >
                <Text style={styles.savedText}>{`共优惠¥${separatePrice(saved).price}`}</Text>
                <QVIcon type={showsDiscounts ? 'arrow-down' : 'arrow-up'} size={22} color={colors.kitRed} />
              </Pressable>
            ) : null}
          </View>
        </View>
      ) : (
        <View role="status" style={styles.total}>
          <Text style={styles.empty}>未选购餐品</Text>
          {freeFrom ? <Text style={styles.note}>{`满¥${separatePrice(freeFrom).price}免外送费`}</Text> : null}
        </View>
      )}
      <QVButton
        title={hindrance?.label ?? '去结算'}
        disabled={hindrance !== undefined && hindrance.kind !== 'required'}
        onDisabledClick={hindrance?.message}
        style={[styles.checkout, { backgroundColor: color }]}
        textStyle={hindrance && styles.hinderedText}
        onClick={() => checkout(page)}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(ELEMENT_HEIGHTS.CART) + SAFE_BOTTOM_HEIGHT,
    paddingRight: rpx(20),
    paddingBottom: SAFE_BOTTOM_HEIGHT,
    backgroundColor: colors.surface,
    boxShadow: '0 -2px 12px rgba(0, 0, 0, 0.06)',
  },
  total: { flex: 1, marginLeft: rpx(16), marginRight: rpx(6) },
  empty: { fontSize: rpx(28), color: colors.textSoft },
  notes: { flexDirection: 'row', alignItems: 'center', gap: rpx(10) },
  note: { flexShrink: 1, fontSize: rpx(20), lineHeight: rpx(30), color: colors.textFaint },
  // Room for a thumb below the small text.
  saved: { flexDirection: 'row', alignItems: 'center', marginBottom: rpx(-20), paddingBottom: rpx(20) },
  savedText: { fontSize: rpx(20), lineHeight: rpx(30), color: colors.kitRed },
  checkout: { width: 'auto', minWidth: rpx(196), height: rpx(84), paddingHorizontal: rpx(20) },
  hinderedText: { fontSize: rpx(28) },
})
