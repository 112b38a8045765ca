import { useEffect, useMemo, useState } from 'react'
import { eventCenter } from '@/platform/events'
import { useLatest } from '@/platform/useLatest'
import { BaseSdk, tdEvent } from '@/qv/ordering/core/BaseSdk'
import { NOTIFICATION_TYPES } from '@/qv/ordering/core/constants'
import { useGlobalCompRef } from '@/qv/ordering/core/layerHooks'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { CART_PAGES, type CartPage } from './cartPages'
import type { Selection } from './cartRules'

type Sheet = 'cart' | 'discounts'

export const announceHeight = () =>
  setTimeout(() => eventCenter.trigger(NOTIFICATION_TYPES.SHOPPING_HEIGHT_CHANGE), 0)

function sendNotification(shoppingCartOpen: boolean) {
  announceHeight()
  if (shoppingCartOpen) return
  tdEvent('shoppingbox_page_load')
  BaseSdk.onEvent('shoppingbox_page', { eventType: 'onPageEvent' })
}

/** The sheets that rise behind the bar, one at a time, and the names by which the rest of the flow opens them. */
export function useCartLayers(page: CartPage, has: Record<Sheet, boolean>) {
  const [shown, setShown] = useState<Sheet>()
  const [selection, setSelection] = useState<Selection>()
  const latest = useLatest(shown)

  const layers = useMemo(() => {
    const layerOf = (sheet: Sheet) => ({
      openAction: () => setShown(sheet),
      closeAction: () => setShown((now) => (now === sheet ? undefined : now)),
      isVisible: () => latest.current === sheet,
    })
    function openCart(lines?: Selection) {
      if (menuState().totalPriceInfo.totalCount <= 0) return
      sendNotification(latest.current === 'cart')
      setSelection(lines)
      setShown('cart')
    }
    return {
      cart: { ...layerOf('cart'), openAction: () => openCart() },
      selected: { ...layerOf('cart'), openAction: openCart },
      discounts: layerOf('discounts'),
    }
  }, [])
  useGlobalCompRef(CART_PAGES[page].cart, layers.cart)
  useGlobalCompRef(CART_PAGES[page].discounts, layers.discounts)
  useGlobalCompRef(page === 'menu' ? 'shoppingCartSelectedLayer' : undefined, layers.selected)

  const hasNothingToShow = shown !== undefined && !has[shown]
  useEffect(() => {
    if (hasNothingToShow) setShown(undefined)
  }, [hasNothingToShow])

  const close = () => setShown(undefined)
  const toggle = (sheet: Sheet) => (shown === sheet ? close() : layers[sheet].openAction())
  return { shown, selection, close, toggle }
}
