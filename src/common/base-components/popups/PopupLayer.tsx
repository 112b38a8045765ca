import { type ReactNode, useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { useTransition } from '@/platform/motion'

interface PopupLayerProps {
  /** What a screen reader calls it. */
  label?: string
  /** How dark the page beneath becomes, 0 to 1. */
  dimming?: number
  zIndex?: number
  /** The content slides in from below and lies there. */
  atBottom?: boolean
  /** The customer's way back. */
  onClose: () => void
  /** For a tap beside the content; without it nothing happens there. */
  onCancel?: () => void
  /** Lies on the layer outside the popup, where its own style puts it. */
  beside?: ReactNode
  children: ReactNode
}

/** The dark layer over a page with a popup in its middle; shown while it is drawn. */
export function PopupLayer({
  label,
  dimming = 0.7,
  zIndex = 1000,
  atBottom = false,
  onClose,
  onCancel,
  beside,
  children,
}: PopupLayerProps) {
  const layer = useRef<View>(null)
  const card = useRef<View>(null)
  useBackAction(true, onClose)
  useFocusInside(layer, true)
  useTransition(layer, { away: { opacity: 0 }, duration: 180 })
  const away = atBottom ? { transform: 'translateY(100%)' } : { transform: 'scale(0.7)' }
  useTransition(card, { away, duration: atBottom ? 260 : 320 })
  return (
    <View
      ref={layer}
      {...createPanHandlers()}
      role="dialog"
      aria-modal
      aria-label={label}
      tabIndex={-1}
      style={[
        styles.layer,
        withoutFocusRing,
        { zIndex, backgroundColor: `rgba(0, 0, 0, ${dimming})` },
        atBottom && styles.atBottom,
      ]}
    >
      {onCancel && <Pressable tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onCancel} />}
      <View ref={card} style={styles.content}>
        {children}
      </View>
      {beside}
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
  atBottom: { justifyContent: 'flex-end' },
  content: { width: '100%', alignItems: 'center', pointerEvents: 'box-none' },
})
