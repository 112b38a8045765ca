import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react'
import { fetchAtRest } from '@/platform/atRest'
import { useLatest } from '@/platform/useLatest'
import { loadFailed } from '@/qv/product-detail/sheet/loadFailed'
import { useThrottled } from '@/qv/product-detail/sheet/useThrottled'
import type { ComboViewHandle } from '@/qv/product-detail/state/jumps'
import { componentsData } from '@/qv/product-detail/state/slice'

const loadCombo = () => import('./openCombo')
fetchAtRest(loadCombo)

/** A page keeps this mounted; it draws nothing until a product is to be customised. */
export function ComboViewHost({ ref }: { ref?: Ref<ComboViewHandle> }) {
  const [popup, setPopup] = useState<ReactNode>()

  function closeAction() {
    openCalmly.cancel()
    setPopup(undefined)
  }

  async function open() {
    const params = componentsData().combo
    if (!params) return
    const [{ openCombo }, detail] = await Promise.all([
      loadCombo(),
      params.detailInfo ?? params.getDetail?.(),
    ])
    if (detail) setPopup(openCombo(params, detail, closeAction))
  }
  const openNow = useLatest(() => open().catch(loadFailed))
  const openCalmly = useThrottled(() => openNow.current(), 2000)

  useImperativeHandle(
    ref,
    // The dishes of a set meal are tapped one after another, and none may be late or lost.
    () => ({ openAction: () => (componentsData().combo?.isSetMeal ? openNow.current() : openCalmly()) }),
    [openCalmly],
  )
  return popup
}
