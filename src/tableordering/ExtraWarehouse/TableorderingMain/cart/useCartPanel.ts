import { GlobalData } from '@table/globalData'
import { menuActions } from '@table/state/menu/slice'
import { getShoppingCart } from '@table/state/orders/cart'
import { getZapCardInfo } from '@table/state/orders/primeCard'
import { ordersState, tableOrder } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { tell } from '@table/utils/dialogs'
import { useEffect, useState } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { sleep } from '@/common/base-core/utilities/async'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'

export type CartPage = 'menu' | 'search'

/** The menu has to stand before a notice lies over it, in ms. */
const beforeNotice = 2000

const lowerFlags = () =>
  store.dispatch(menuActions.updateMenu({ autoOpenCartFlag: false, isSearchOpenCartFlag: false }))

/** Whether the panel is open, which the diner decides, or whoever asks for it by a flag in the store. */
export function useCartPanel(page: CartPage) {
  const [isOpen, setOpen] = useState(false)
  const [isLoading, setLoading] = useState(false)
  const isSeen = usePageVisible()
  const isAsked = useAppSelector(({ menu }) =>
    page === 'search' ? menu.isSearchOpenCartFlag : menu.autoOpenCartFlag,
  )
  const isEmpty = useAppSelector(({ orders }) => !orders.order?.items.length)

  function show(opens: boolean) {
    setOpen(opens)
    store.dispatch(menuActions.updateCartOpened(opens))
  }

  /** Mates may have changed the cart since it was loaded last, and filled one that seems empty. */
  async function open() {
    if (!isEmpty) show(true)
    setLoading(true)
    await getShoppingCart(false, isEmpty)
    setLoading(false)
    if (isEmpty && tableOrder()?.items.length) show(true)
  }

  const begin = useLatest(async () => {
    Tdsdk.onEvent('shoppingbox_page_load')
    newOnEvent('shoppingbox_page', {}, 'onPageEvent', { id: `shoppingbox_page_${Date.now()}` })
    if (page === 'search') return
    const { message, openFlag } = GlobalData.isOpenShoppingCart
    GlobalData.isOpenShoppingCart = {}
    const openCopied = () => void (openFlag && open())
    if (message) {
      await sleep(beforeNotice)
      tell(message, { onClick: openCopied })
    } else if (openFlag) openCopied()
    else if (getZapCardInfo().length > 0 && tableOrder()?.items.length) await open()
    else if (ordersState().isPreOrdering) await getShoppingCart()
  })
  useEffect(() => void begin.current(), [])

  const answer = useLatest(async () => {
    lowerFlags()
    await getShoppingCart()
    show(true)
  })
  useEffect(() => {
    if (isAsked && isSeen) void answer.current()
  }, [isAsked, isSeen])

  // Else it would open by itself with the next dish.
  const closeEmptied = useLatest(() => show(false))
  useEffect(() => {
    if (isEmpty && isOpen) closeEmptied.current()
  }, [isEmpty, isOpen])

  return { isOpen, isLoading, open, close: () => show(false) }
}
