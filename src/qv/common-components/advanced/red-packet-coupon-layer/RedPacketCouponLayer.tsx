/*
 * Holds what the retention popup shows and lets a parent open and close it through a ref.
 * openAction stores the offers with their skin and then opens the slide layer. The content gets
 * the same closeAction as the parent, so both close it the same way.
 */
import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { calculate_appearance_config } from '@/qv/common-components/common/appearanceConfig'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { RedPacketCouponContent, type Retention } from './RedPacketCouponContent'

interface RedPacketCouponLayerHandle {
  openAction(options?: Retention & { isShowRedPacketLayerSwitch?: boolean }): void
  closeAction?(): void
}

interface RedPacketCouponLayerProps {
  ref?: Ref<RedPacketCouponLayerHandle>
  /** The badge of offers that hold only in the app. */
  appCouponTag?: string
}

/**
 * Pairs ids and pictures by position, so the lookup has to answer in the order of the ids.
 */
function configuredSkin() {
  const ids = ['skin_retention_background', 'skin_retention_next', 'skin_retention_cancel']
  const pictures = calculate_appearance_config({ ids: ids.map((id) => ({ id })) })
  return Object.fromEntries(ids.map((id, index) => [id, pictures[index]]))
}

/** Shows a customer who is about to leave the menu which offers they have not used. */
export default function RedPacketCouponLayer({ ref, appCouponTag }: RedPacketCouponLayerProps) {
  const layer = useRef<SlideLayerHandle>(null)
  const [retention, setRetention] = useState<Retention>({})
  const closeAction = () => layer.current?.closeAction()
  useImperativeHandle(ref, () => ({
    openAction({ isShowRedPacketLayerSwitch, ...options } = {}) {
      // Without the switch, nothing changes, neither the stored offers nor the layer. A call with
      // no argument ends here too.
      if (!isShowRedPacketLayerSwitch) return
      // Replaces the whole state, so nothing stays from an earlier opening. The configured skin is
      // looked up at each opening, and just when the caller brings none.
      setRetention({ ...options, appearance_retention: options.appearance_retention ?? configuredSkin() })
      layer.current?.openAction()
    },
    closeAction,
  }))
  return (
    <SlideLayer ref={layer} fullHeight backToClose={false}>
      <RedPacketCouponContent {...retention} appCouponTag={appCouponTag} closeAction={closeAction} />
    </SlideLayer>
  )
}
