import { memo, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { fetchCode } from '@/platform/fetchCode'
import { ornament } from '@/platform/ornament'
import { useLatest } from '@/platform/useLatest'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { useCartBottomHeight } from './cartGeometry'
import type { CartPage } from './cartPages'
import { AiCardCartTrigger } from './parts/AiCardCartTrigger'
import { CartBar } from './parts/CartBar'
import { CouponBubbles } from './parts/CouponBubbles'
import { YellowTip } from './parts/YellowTip'
import { announceHeight, useCartLayers } from './useCartLayers'

const RegisteredHint = ornament(() => import('@/qv/ordering/ordering/RegisteredHint'))

/** Fetched with the first dish, they stay for their way out when the last one goes. */
function useCartSheets(hasFood: boolean, isAsked: boolean, onFailed: () => void) {
  const [sheets, setSheets] = useState<typeof import('./parts/CartSheets')>()
  const failed = useLatest(onFailed)
  useEffect(() => {
    if (sheets || !hasFood) return
    fetchCode(() => import('./parts/CartSheets')).then(setSheets, (error) => {
      console.warn(error)
      if (isAsked) failed.current()
    })
  }, [sheets, hasFood, isAsked])
  return sheets?.default
}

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
  const CartSheets = useCartSheets(hasFood, shown !== undefined, () => {
    close()
    toastInMiddle('加载失败，请稍后重试')
  })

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
      {CartSheets && <CartSheets page={page} shown={shown} selection={selection} onClose={close} />}
      {showQvRegister && <RegisteredHint />}
      <YellowTip page={page} isJoined={shown !== undefined} />
      <CartBar
        page={page}
        showsDiscounts={shown === 'discounts'}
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
