import { useEffect, useRef } from 'react'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import {
  ModalTip,
  type ModalTipHandle,
  type TipContent,
} from '@/qv/common-components/common/modal-layer/ModalTip'

function TipDialog({ content }: { content: TipContent }) {
  const tip = useRef<ModalTipHandle>(null)
  useEffect(() => {
    // The way back does what a button does that only closes the dialog. Without such a button it does nothing.
    const canClose = content.btnArr?.some(({ handler }) => !handler)
    const modalOnRequestClose = canClose ? () => tip.current?.closeAction() : undefined
    tip.current?.openAction({ modalOnRequestClose, ...content })
  }, [content])
  return <ModalTip ref={tip} />
}

let overlay: Overlay | undefined

/** There is one dialog: a new tip takes the place of one that is still open. */
export function openTipDialog(content: TipContent) {
  const btnArr = content.btnArr?.length ? content.btnArr : [{ text: '我知道了' }]
  const dialog = <TipDialog content={{ ...content, btnArr }} />
  if (overlay) overlay.update(dialog)
  else overlay = mountOverlay(dialog)
}
