import { tableOrder } from '@table/state/orders/slice'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { onDemand } from '@/platform/onDemand'
import { ornament } from '@/platform/ornament'
import { CartBar } from './CartBar'
import { CartToast } from './CartToast'
import { hideGiveFull } from './giveFull'
import { goToPay } from './goToPay'
import { useCartHeight } from './useCartHeight'
import { type CartPage, useCartPanel } from './useCartPanel'
import { YellowStrip } from './YellowStrip'

const PromotionTip = ornament(() => import('./PromotionTip'))
const CardBadge = ornament(() => import('./CardBadge'))
const CartPicture = ornament(() => import('./CartPicture'))
const FirstDishGuide = ornament(() => import('./ShoppingCartGuide'))
const CartPanel = onDemand(() => import('./CartPanel'))
const GiveFullLayer = onDemand(() => import('./GiveFullPopup'))

const toastTime = 2000

/** The table's cart at the lower end of a page: its bar, and the panel that rises behind it. */
export function ShoppingCart({ page = 'menu' }: { page?: CartPage }) {
  const order = useAppSelector(({ orders }) => orders.order)
  const isSeen = usePageVisible()
  const asksForGift = useAppSelector(({ discounts }) => discounts.showGIvefull) && isSeen
  const { isOpen, isLoading, open, close } = useCartPanel(page)
  const [isTold, setTold] = useState(false)
  const bottom = useCartHeight()
  const hasDishes = Boolean(order?.items.length)
  // The panel comes with the first dish, and stays for its way out when the last one goes.
  const hasPanel = useRef(false)
  hasPanel.current ||= hasDishes || isOpen
  if (!order) return null

  async function pressCart() {
    if (isOpen) return close()
    await open()
    if (tableOrder()?.items.length) return
    setTold(true)
    setTimeout(() => setTold(false), toastTime)
  }
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      {page === 'menu' && <PromotionTip isHidden={hasDishes || isTold} />}
      {hasPanel.current && (
        <CartPanel isOpen={isOpen} isLoading={isLoading} bottom={bottom} onClose={close} />
      )}
      <YellowStrip isJoined={isOpen} onLeave={close} />
      <CardBadge isHidden={isOpen || !hasDishes} bottom={bottom} onOpen={open} />
      {!isOpen && <CartPicture items={order.items} bottom={bottom} />}
      <CartBar isCartOpen={isOpen} onCart={pressCart} onLeave={close} />
      {page === 'menu' && hasDishes && !isOpen && <FirstDishGuide openCart={open} goplaceAnOrder={goToPay} />}
      {isTold && (
        <View style={[styles.toast, { bottom }]}>
          <CartToast />
        </View>
      )}
      {asksForGift && <GiveFullLayer onClose={hideGiveFull} />}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none' },
  toast: { position: 'absolute', left: 0, right: 0, height: 60, pointerEvents: 'none' },
})
