import { type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { createPanHandlers, useBackAction } from '@/common/base-components/slideEvent'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'
import { useTransition } from '@/platform/motion'

interface ExpandLayerProps {
  label: string
  onClose(): void
  children: ReactNode
}

/** Lies over the whole screen, with its content at the lower edge. */
export function ExpandLayer({ label, onClose, children }: ExpandLayerProps) {
  const layer = useRef<View>(null)
  const sheet = useRef<View>(null)
  useTransition(layer, { away: { opacity: 0 }, duration: 160 })
  useTransition(sheet, { away: { transform: 'translateY(100%)' }, duration: 260 })
  useFocusInside(layer)
  useBackAction(true, onClose)
  return (
    <View
      ref={layer}
      role="dialog"
      aria-modal
      aria-label={label}
      tabIndex={-1}
      {...createPanHandlers()}
      style={[StyleSheet.absoluteFill, styles.layer, withoutFocusRing]}
    >
      <View ref={sheet}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  layer: { zIndex: 1000, justifyContent: 'flex-end', backgroundColor: 'rgba(0, 0, 0, 0.7)' },
})
