import { useEffect, useRef } from 'react'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { ORDERING_PAGES, SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { updateAiCardShowTimeFn } from '@/qv/ordering/state/menu/slice'

/** Opens the cart once when a paid card comes to be recommended for it; one that was there already does not. */
export function AiCardCartTrigger() {
  const cardId = useAppSelector((state) => state.cart_data.primeInfo.recommendCard?.cardId)
  const token = useAppSelector((state) => state.initial_data.userInfo?.token)
  const wasShown = useRef(Boolean(cardId))

  useEffect(() => {
    if (!cardId) wasShown.current = false
    const opens = Boolean(cardId && token) && !wasShown.current
    store.dispatch(updateAiCardShowTimeFn({ closeCart: !opens }))
    if (!opens) return
    wasShown.current = true
    DataControl.openShopCartLayer(
      nav.getCurrentPage().name === ORDERING_PAGES.MENU ? SCREEN.MENU : SCREEN.FIND,
    )
  }, [cardId, token])
  return null
}
