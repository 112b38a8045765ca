import { dealPrice } from '@table/menu/prices'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { CouponBubble } from '@tableKit/coupon/CouponBubble'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { TicketIcon } from '@/qv/common-components/common/icons/drawings'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { CartButton } from '@/qv/ordering-shared/CartButton'
import { cartBarHeight, iphoneXPadding } from './cartGeometry'
import { cartTotals } from './cartTotals'
import { goToPay } from './goToPay'
import { CartIcon } from './pictures'

interface CartBarProps {
  isCartOpen: boolean
  onCart(): void
  /** Another layer is about to open, or another page. */
  onLeave(): void
}

const PALE = '#C8C8C8'

/** What the table has chosen so far, and the way on. */
export function CartBar({ isCartOpen, onCart, onLeave }: CartBarProps) {
  const order = useAppSelector(({ orders }) => orders.order)
  const { count, total, saved } = cartTotals(order)
  const color = ThemeColorManager.getPrimaryColor()
  return (
    <View role="region" aria-label="购物车栏" style={styles.bar}>
      <CouponEntry color={color} onLeave={onLeave} />
      <CouponBubble onLeave={onLeave} />
      <CartButton count={count} isOpen={isCartOpen} onPress={onCart}>
        <CartIcon color={count > 0 ? color : PALE} />
      </CartButton>
      <View role="status" style={styles.total}>
        {count === 0 ? (
          <Text style={styles.empty}>未选购餐品</Text>
        ) : (
          <>
            <Pressable tabIndex={-1} onPress={onCart}>
              <QVPrice isSpecial size={40} step={16} price={dealPrice(total)} />
            </Pressable>
            {saved > 0 && (
              <Pressable accessibilityRole="button" style={styles.saved} onPress={onCart}>
                <Text style={styles.savedText}>共优惠¥{yuan(saved)}</Text>
                <QVIcon type={isCartOpen ? 'arrow-down' : 'arrow-up'} size={22} color={colors.kitRed} />
              </Pressable>
            )}
          </>
        )}
      </View>
      <QVButton
        title="去结算"
        disabled={!order?.items.length}
        style={[styles.pay, { backgroundColor: color }]}
        onClick={() => {
          onLeave()
          void goToPay()
        }}
      />
    </View>
  )
}

function CouponEntry({ color, onLeave }: { color: string; onLeave(): void }) {
  const count = useAppSelector(({ coupon }) => coupon.couponCount)
  return (
    <Pressable
      accessibilityRole="button"
      style={styles.coupons}
      onPress={() => {
        onLeave()
        store.dispatch(vjinActions.showDiscountCenter(true))
      }}
    >
      <TicketIcon size={46} color={color} />
      <Text style={styles.couponsText}>{count ? `${count}张券` : '优惠券'}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    height: cartBarHeight,
    paddingRight: ypx(10),
    paddingBottom: iphoneXPadding,
    backgroundColor: colors.surface,
    boxShadow: '0 -2px 12px rgba(0, 0, 0, 0.06)',
  },
  coupons: { alignItems: 'center', justifyContent: 'center', alignSelf: 'stretch', width: ypx(66) },
  couponsText: { fontSize: ypx(11), lineHeight: ypx(14), color: colors.text },
  total: { flex: 1, marginLeft: ypx(10), marginRight: ypx(3) },
  empty: { fontSize: ypx(14), color: colors.textSoft },
  saved: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  savedText: { fontSize: ypx(10), lineHeight: ypx(15), color: colors.kitRed },
  pay: { width: 'auto', minWidth: ypx(98), height: ypx(42), paddingHorizontal: ypx(10) },
})
