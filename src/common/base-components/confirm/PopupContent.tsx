import { memo, type ReactNode, useEffect, useRef, useState } from 'react'
import { ModalWrapper, type ModalWrapperProps } from '@/common/base-components/ModalWrapper'
import { ConfirmContent, type ConfirmContentProps } from './ConfirmContent'

export interface PopupHandle {
  /** Shows the popup; the given properties replace those of the last opening. */
  onOpen(overrides?: Partial<PopupContentProps>): void
  onClose(): void
}

export interface PopupContentProps extends ConfirmContentProps {
  initShow?: boolean
  zIndex?: number
  useRootSiblings?: boolean
  useBackHandler?: boolean
  /** Of the box that holds the body in the middle of the screen. */
  mwStyle?: ModalWrapperProps['style']
  onBGClick?: ModalWrapperProps['onClick']
  /** What the customer's way back does where there is no cross; nothing unless it is given. */
  onBack?: () => void
  renderModalTop?: ReactNode
  renderModalBottom?: ReactNode
  onRef?: (handle: PopupHandle) => void
}

/** A popup that its owner opens and closes through a handle. */
export const PopupContent = memo(function PopupContent(props: PopupContentProps) {
  const { initShow = false, onRef, renderTitle, renderScrollViewBottom, renderBottom, children } = props
  const [shown, setShown] = useState(initShow)
  const overrides = useRef<Partial<PopupContentProps>>(undefined)

  useEffect(() => {
    onRef?.({
      onOpen(next) {
        if (next) overrides.current = next
        setShown(true)
      },
      onClose: () => setShown(false),
    })
  }, [onRef])

  if (!shown) return null
  const {
    zIndex = 600,
    useRootSiblings,
    useBackHandler,
    mwStyle,
    onBGClick,
    onBack,
    renderModalTop,
    renderModalBottom,
    ...content
  } = { ...props, ...overrides.current }
  return (
    <ModalWrapper
      zIndex={zIndex}
      useRootSiblings={useRootSiblings}
      useBackHandler={useBackHandler}
      style={mwStyle}
      onClick={onBGClick}
      onBack={content.onClose ?? onBack}
      renderTopBackground={renderModalTop}
      renderBottomBackground={renderModalBottom}
      viewProps={{ 'aria-label': content.title }}
    >
      <ConfirmContent {...content} {...{ renderTitle, renderScrollViewBottom, renderBottom }}>
        {children}
      </ConfirmContent>
    </ModalWrapper>
  )
})
