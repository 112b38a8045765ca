import { type ReactNode, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { layers } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'

interface CentredDialogProps {
  label: string
  /** Of the box. */
  style?: StyleProp<ViewStyle>
  onClose(): void
  children: ReactNode
}

/** A white box in the middle of the dimmed screen, which only its buttons and the back key close. */
export function CentredDialog({ label, style, onClose, children }: CentredDialogProps) {
  const box = useRef<View>(null)
  useBackAction(true, onClose)
  useFocusInside(box)
  return (
    <AbovePages>
      <View style={[StyleSheet.absoluteFill, styles.layer]}>
        <View ref={box} role="dialog" aria-modal aria-label={label} tabIndex={-1} style={[styles.box, style]}>
          {children}
        </View>
      </View>
    </AbovePages>
  )
}

const styles = StyleSheet.create({
  layer: {
    zIndex: layers.dialog,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  box: { overflow: 'hidden', backgroundColor: '#fff', ...withoutFocusRing },
})
