import { type ComponentType, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { fetchCode } from '@/platform/fetchCode'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { ornament } from '@/platform/ornament'
import { useLatest } from '@/platform/useLatest'
import { loadFailed } from '@/qv/product-detail/sheet/loadFailed'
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

/** Fetches a layer once it may be needed. A script that does not come is told to whoever waits for it. */
function useLayer<Props>(
  load: () => Promise<{ default: ComponentType<Props> }>,
  { isNear, isWanted, giveUp }: { isNear: boolean; isWanted: boolean; giveUp(): void },
) {
  const [layer, setLayer] = useState<{ default: ComponentType<Props> }>()
  const begin = useLatest(() =>
    fetchCode(load).then(setLayer, (error) => {
      if (!isWanted) return
      loadFailed(error)
      giveUp()
    }),
  )
  useEffect(() => {
    if (!layer && (isNear || isWanted)) void begin.current()
  }, [layer, isNear, isWanted])
  return layer?.default
}

const toastTime = 2000

/** The table's cart at the lower end of a page: its bar, and the panel that rises behind it. */
export function ShoppingCart({ page = 'menu' }: { page?: CartPage }) {
  const order = useAppSelector(({ orders }) => orders.order)
  const isSeen = usePageVisible()
  const asksForGift = useAppSelector(({ discounts }) => discounts.showGIvefull) && isSeen
  const { isOpen, isLoading, panel, open, close } = useCartPanel(page)
  const [isTold, setTold] = useState(false)
  const bottom = useCartHeight()
  const hasDishes = Boolean(order?.items.length)
  const CartPanel = useLayer(() => import('./CartPanel'), {
    isNear: hasDishes,
    isWanted: isOpen,
    giveUp: close,
  })
  const GiveFullLayer = useLayer(() => import('./GiveFullPopup'), {
    isNear: false,
    isWanted: asksForGift,
    giveUp: hideGiveFull,
  })
  if (!order) return null

  function pressCart() {
    if (isOpen) return close()
    if (hasDishes) return void open()
    setTold(true)
    setTimeout(() => setTold(false), toastTime)
  }
  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      {page === 'menu' && <PromotionTip isHidden={isOpen || isTold} />}
      {CartPanel && (
        <CartPanel isOpen={isOpen} isLoading={isLoading} bottom={bottom} panel={panel} onClose={close} />
      )}
      <YellowStrip isJoined={isOpen} onLeave={close} />
      {hasDishes && !isOpen && <CardBadge bottom={bottom} onOpen={open} />}
      {!isOpen && <CartPicture items={order.items} />}
      <CartBar isCartOpen={isOpen} onCart={pressCart} onLeave={close} />
      {page === 'menu' && hasDishes && !isOpen && <FirstDishGuide openCart={open} goplaceAnOrder={goToPay} />}
      {isTold && (
        <View style={[styles.toast, { bottom }]}>
          <CartToast />
        </View>
      )}
      {GiveFullLayer && asksForGift && <GiveFullLayer />}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { pointerEvents: 'box-none' },
  toast: { position: 'absolute', left: 0, right: 0, height: 60, pointerEvents: 'none' },
})
