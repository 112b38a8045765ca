import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import { eventCenter } from '@/platform/events'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import type { Screen } from '@/qv/ordering/core/constants'
import type { Layer } from '@/qv/ordering/core/flowValues'
import { type CentreOptions, PromotionCenter } from './parts/PromotionCenter'

/** While the bar that asks for notifications shows, a tap beside the layer is meant for that bar. */
function useInterconnectionTips(): boolean {
  const [areShown, setShown] = useState(false)
  useEffect(() => {
    const shows = eventCenter.addEventListener('Interconnection_Tips_show', () => setShown(true))
    const hides = eventCenter.addEventListener('Interconnection_Tips_hide', () => setShown(false))
    return () => {
      shows.remove()
      hides.remove()
    }
  }, [])
  return areShown
}

/** The discount centre: the customer's coupons, those to claim, and the membership card. */
export default function PromotionCenterLayer({
  ref,
  screen,
}: {
  ref?: Ref<Layer<CentreOptions>>
  screen: Screen
}) {
  const layer = useRef<SlideLayerHandle>(null)
  const [{ options, opening }, setShown] = useState({ options: {} as CentreOptions, opening: 0 })
  const closeAction = () => layer.current?.closeAction()
  useImperativeHandle(ref, () => ({
    openAction(next = {}) {
      setShown({ options: next, opening: opening + 1 })
      layer.current?.openAction()
    },
    closeAction,
    isVisible: () => Boolean(layer.current?.isLayerVisible()),
  }))
  return (
    <SlideLayer ref={layer} backToClose={!useInterconnectionTips()}>
      <PromotionCenter key={opening} {...options} screen={screen} closeAction={closeAction} />
    </SlideLayer>
  )
}
