import { useEffect, useRef } from 'react'
import { mountOverlay, type Overlay } from '@/platform/overlay'
import {
  ModalTip,
  type ModalTipHandle,
  type TipContent,
} from '@/qv/common-components/common/modal-layer/ModalTip'

function TipDialog({ content }: { content: TipContent }) {
  const tip = useRef<ModalTipHandle>(null)
  useEffect(() => tip.current?.openAction(content), [content])
  return <ModalTip ref={tip} />
}

let overlay: Overlay | undefined

/** There is one dialog: a new tip takes the place of one that is still open. */
export function openTipDialog(content: TipContent) {
  // Its buttons are the only way out.
  const btnArr = content.btnArr?.length ? content.btnArr : [{ text: '我知道了' }]
  const dialog = <TipDialog content={{ ...content, btnArr }} />
  if (overlay) overlay.update(dialog)
  else overlay = mountOverlay(dialog)
}
