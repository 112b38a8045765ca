import { memo, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { onDemand } from '@/platform/onDemand'
import { ornament } from '@/platform/ornament'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { useCartBottomHeight } from './cartGeometry'
import type { CartPage } from './cartPages'
import { AiCardCartTrigger } from './parts/AiCardCartTrigger'
import { CartBar } from './parts/CartBar'
import { CouponBubbles } from './parts/CouponBubbles'
import { YellowTip } from './parts/YellowTip'
import { announceHeight, useCartLayers } from './useCartLayers'

const RegisteredHint = ornament(() => import('@/qv/ordering/ordering/RegisteredHint'))
const CartSheets = onDemand(() => import('./parts/CartSheets'))

/**
 * The cart at the lower end of the menu and of its search. It lies over the whole page, so that its sheets can
 * rise behind the bar, whose total and checkout button stay in reach.
 */
export const ShoppingCartBox = memo(function ShoppingCartBox({ page }: { page: CartPage }) {
  const hasFood = useAppSelector((state) => state.menu_data.totalPriceInfo.totalCount > 0)
  const hasDiscounts = useAppSelector((state) =>
    Boolean(state.cart_data.cartInfo?.totalDiscountInfo.totalDiscountAmount),
  )
  const { shown, selection, close, toggle } = useCartLayers(page, {
    cart: hasFood,
    discounts: hasFood && hasDiscounts,
  })
  // They come with the first dish, and stay for their way out when the last one goes.
  const hasHadFood = useRef(false)
  hasHadFood.current ||= hasFood

  // With the first dish it makes way: the checkout button asks for the login then.
  const showQvRegister = page === 'menu' && !hasFood && !DataControl.getValue('registered')

  const height = useCartBottomHeight()
  useEffect(() => {
    if (!height) return
    const timer = announceHeight()
    return () => clearTimeout(timer)
  }, [height])

  return (
    <View style={[StyleSheet.absoluteFill, styles.box]}>
      {page === 'menu' && <CouponBubbles />}
      {hasHadFood.current && (
        <CartSheets
          page={page}
          isOpen={shown !== undefined}
          shown={shown}
          selection={selection}
          onClose={close}
        />
      )}
      {showQvRegister && <RegisteredHint />}
      <YellowTip page={page} isJoined={shown !== undefined} />
      <CartBar
        page={page}
        shown={shown}
        onCart={() => toggle('cart')}
        onDiscounts={() => toggle('discounts')}
        onLeave={close}
      />
      {page === 'menu' && <AiCardCartTrigger />}
    </View>
  )
})

const styles = StyleSheet.create({
  box: { zIndex: 100, justifyContent: 'flex-end', overflow: 'clip' as 'hidden', pointerEvents: 'box-none' },
})
