import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { fetchAtRest } from '@/platform/atRest'
import { loadFailed } from '@/qv/product-detail/sheet/loadFailed'
import { useThrottled } from '@/qv/product-detail/sheet/useThrottled'
import type { SingleLayerHandle } from '@/qv/product-detail/state/jumps'
import { componentsData } from '@/qv/product-detail/state/slice'

const loadSheet = () => import('./SingleProductSheet')
fetchAtRest(loadSheet)

/** A page keeps this mounted; it draws nothing until a product without choices is to be shown. */
export function SingleProductLayer({ ref }: { ref?: Ref<SingleLayerHandle> }) {
  const [sheet, setSheet] = useState<ReactNode>()
  const isRender = useRef(false)

  function closeAction() {
    openAction.cancel()
    isRender.current = false
    setSheet(undefined)
  }

  async function sheetOf(pageFrom?: 'meal' | 'TRADEUP') {
    const params = componentsData()[pageFrom === 'meal' ? 'mealSingle' : 'single']
    if (!params) return
    const [{ SingleProductSheet }, product] = await Promise.all([
      loadSheet(),
      params.detailInfo ?? params.getDetail?.(),
    ])
    return product && <SingleProductSheet {...{ params, product, pageFrom }} onClose={closeAction} />
  }

  const openAction = useThrottled<Parameters<SingleLayerHandle['openAction']>>(async ({ pageFrom }) => {
    if (isRender.current) return
    isRender.current = true
    const opened = await sheetOf(pageFrom).catch(loadFailed)
    if (opened) setSheet(opened)
    else closeAction()
  }, 2000)

  useImperativeHandle(
    ref,
    () => ({
      get isRender() {
        return isRender.current
      },
      openAction,
    }),
    [openAction],
  )
  return sheet
}
