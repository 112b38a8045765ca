/*
 * Wraps the discount centre in a sliding layer that is driven through a ref. Opening stores the
 * caller's options and a new count, then slides the layer in; the centre closes it through the
 * closeAction it is given. Events about the notification bar decide whether a tap on the mask
 * counts.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { useEvent } from '@/platform/events'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import type { Screen } from '@/qv/ordering/core/constants'
import type { Layer } from '@/qv/ordering/core/flowValues'
import { type CentreHandle, type CentreOptions, PromotionCenter } from './parts/PromotionCenter'

/** While the bar that asks for notifications shows, a tap beside the layer is meant for that bar. */
function useInterconnectionTips(): boolean {
  const [areShown, setShown] = useState(false)
  useEvent('Interconnection_Tips_show', () => setShown(true))
  useEvent('Interconnection_Tips_hide', () => setShown(false))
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
  const centre = useRef<CentreHandle>(null)
  const areTipsShown = useInterconnectionTips()
  // The tap goes to the centre's own onClose and not straight to the layer, so the centre takes
  // part in closing.
  const handleMaskTipsClick = () => !areTipsShown && centre.current?.onClose()
  const closeAction = () => layer.current?.closeAction()
  // Without a dependency list the handle is renewed on each render, so openAction counts on from
  // the current opening.
  useImperativeHandle(ref, () => ({
    openAction(next = {}) {
      // The count is the centre's key: a new number mounts it afresh, without state from last
      // time. Options are replaced, not merged, so opening without an argument clears the earlier
      // ones.
      setShown({ options: next, opening: opening + 1 })
      layer.current?.openAction()
    },
    closeAction,
    isVisible: () => Boolean(layer.current?.isLayerVisible()),
  }))
  return (
    <SlideLayer ref={layer} onMaskPress={handleMaskTipsClick}>
      <PromotionCenter key={opening} ref={centre} {...options} screen={screen} closeAction={closeAction} />
    </SlideLayer>
  )
}
