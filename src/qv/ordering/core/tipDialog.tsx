import { useEffect, useRef } from 'react'
import { whenPageChanges } from '@/platform/navigation/container'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import {
  ModalTip,
  type ModalTipHandle,
  type TipContent,
} from '@/qv/common-components/common/modal-layer/ModalTip'

export interface FlowTip extends TipContent {
  /** It asks about the page on top, and goes when another one comes. */
  isOfPage?: boolean
}

function TipDialog({ content }: { content: FlowTip }) {
  const tip = useRef<ModalTipHandle>(null)
  useEffect(() => {
    // The way back does what a button does that only closes the dialog. Without such a button it does nothing.
    const canClose = content.btnArr?.some(({ handler }) => !handler)
    const modalOnRequestClose = canClose ? () => tip.current?.closeAction() : undefined
    tip.current?.openAction({ modalOnRequestClose, ...content })
    if (content.isOfPage) return whenPageChanges(() => tip.current?.closeAction())
  }, [content])
  return <ModalTip ref={tip} />
}

let overlay: Overlay | undefined

/** There is one dialog: a new tip takes the place of one that is still open. */
export function openTipDialog(content: FlowTip) {
  const btnArr = content.btnArr?.length ? content.btnArr : [{ text: '我知道了' }]
  const dialog = <TipDialog content={{ ...content, btnArr }} />
  if (overlay) overlay.update(dialog)
  else overlay = mountOverlay(dialog)
}
