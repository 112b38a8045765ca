import { type ReactNode, useEffect, useRef } from 'react'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'

interface StoreSheetProps {
  isOpen: boolean
  /** It has closed, whoever closed it. */
  onClose(): void
  children: ReactNode
}

/** A bottom sheet that is open as long as the state says so. */
export function StoreSheet({ isOpen, onClose, children }: StoreSheetProps) {
  const layer = useRef<SlideUpLayerHandle>(null)
  useEffect(() => {
    if (isOpen) layer.current?.openAction()
    else layer.current?.closeAction()
  }, [isOpen])
  return (
    <SlideUpLayer ref={layer} onClose={onClose}>
      {children}
    </SlideUpLayer>
  )
}
