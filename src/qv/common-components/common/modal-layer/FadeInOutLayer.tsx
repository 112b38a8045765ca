import { type ReactNode, type Ref, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { glide } from '@/platform/motion'

export interface FadeInOutLayerHandle {
  openAction(): void
  closeAction(): void
}

interface FadeInOutLayerProps {
  ref?: Ref<FadeInOutLayerHandle>
  /** Off: the customer's way back does nothing while the layer is open. */
  backToClose?: boolean
  /** What the way back does instead of closing the layer. */
  modalOnRequestClose?: () => void
  /** Off: the layer lies above the kit's other layers too, as the phone's own dialogs do. */
  useCustomerModal?: boolean
  /** It has faded out. */
  onClose?: () => void
  /** Of the box in the middle. */
  containerStyle?: StyleProp<ViewStyle>
  children?: ReactNode
}

type Stage = 'closed' | 'open' | 'leaving'

/** Content in the middle of the dimmed screen; its owner opens and closes it. */
export function FadeInOutLayer({ ref, ...props }: FadeInOutLayerProps) {
  const [stage, setStage] = useState<Stage>('closed')
  const closeAction = () => setStage((before) => (before === 'open' ? 'leaving' : before))
  useImperativeHandle(ref, () => ({ openAction: () => setStage('open'), closeAction }), [])

  if (stage === 'closed') return null
  return (
    <AbovePages>
      <Layer
        {...props}
        leaving={stage === 'leaving'}
        close={closeAction}
        onGone={() => {
          setStage('closed')
          props.onClose?.()
        }}
      />
    </AbovePages>
  )
}

interface LayerProps extends FadeInOutLayerProps {
  leaving: boolean
  close: () => void
  onGone: () => void
}

function Layer({
  backToClose = true,
  modalOnRequestClose,
  useCustomerModal = false,
  containerStyle,
  leaving,
  close,
  onGone,
  children,
}: LayerProps) {
  const root = useRef<View>(null)
  useLayoutEffect(
    () =>
      glide(root.current, { opacity: leaving ? 0 : 1 }, { duration: 200, onEnd: () => leaving && onGone() }),
    [leaving],
  )
  useFocusInside(root, !leaving)
  useBackAction(!leaving, modalOnRequestClose ?? (backToClose ? close : undefined))
  return (
    <View
      ref={root}
      role="dialog"
      aria-modal
      tabIndex={-1}
      {...createPanHandlers()}
      style={[
        StyleSheet.absoluteFill,
        styles.layer,
        useCustomerModal ? styles.amongLayers : styles.aboveLayers,
      ]}
    >
      <View inert={leaving} style={containerStyle}>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mask,
    opacity: 0,
    ...withoutFocusRing,
  },
  amongLayers: { zIndex: 1000 },
  aboveLayers: { zIndex: 1100 },
})
