import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { BarSheet } from '@/qv/common-components/common/modal-layer/BarSheet'
import { getShoppingCart } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/cart'
import { CartBar } from './CartBar'
import { CartDetails } from './CartDetails'
import { CartPicture } from './CartPicture'
import { CartToast } from './CartToast'
import { doCleanShoppingCar } from './cartActions'
import { getShoppingCartHeight } from './cartGeometry'
import { GiveFullHost } from './GiveFullPopup'
import { goToPay } from './goToPay'
import { PromotionTip } from './PromotionTip'
import { ShoppingCartGuide, useFirstDish } from './ShoppingCartGuide'
import { type CartPage, useCartPanel } from './useCartPanel'
import { YellowStrip } from './YellowStrip'

const toastTime = 2000

/** The table's cart at the lower end of a page: its bar, and the panel that rises behind it. */
export function ShoppingCart({ page = 'menu' }: { page?: CartPage }) {
  const order = useAppSelector(({ orders }) => orders.order)
  const { isOpen, isLoading, panel, open, close } = useCartPanel(page)
  const [isTold, setTold] = useState(false)
  const bottom = useAppSelector(() => getShoppingCartHeight())
  const guide = useFirstDish(page === 'menu' && Boolean(order?.items.length))
  if (!order) return null

  function pressCart() {
    if (isOpen) return close()
    if (order?.items.length) return void open()
    setTold(true)
    setTimeout(() => setTold(false), toastTime)
  }
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      {page === 'menu' && !guide.isShown && !isOpen && <PromotionTip />}
      <BarSheet label="购物车" isOpen={isOpen && order.items.length > 0} onClose={close}>
        <CartDetails
          order={order}
          isLoading={isLoading}
          bottom={bottom - SAFE_BOTTOM_HEIGHT}
          onRefresh={() => void getShoppingCart()}
          onClear={() => doCleanShoppingCar({}, panel)}
        />
      </BarSheet>
      <YellowStrip isJoined={isOpen} onLeave={close} />
      {!isOpen && <CartPicture items={order.items} />}
      <CartBar isCartOpen={isOpen} onCart={pressCart} onLeave={close} />
      {guide.isShown && !isOpen && (
        <ShoppingCartGuide
          openCart={() => {
            guide.hide()
            void open()
          }}
          goplaceAnOrder={() => {
            guide.hide()
            void goToPay()
          }}
        />
      )}
      {isTold && (
        <View style={[styles.toast, { bottom }]}>
          <CartToast />
        </View>
      )}
      <GiveFullHost />
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none' },
  toast: { position: 'absolute', left: 0, right: 0, height: 60, pointerEvents: 'none' },
})
