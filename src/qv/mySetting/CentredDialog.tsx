import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { colors, layers } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'

interface CentredDialogProps {
  label: string
  /** Of the box. */
  style?: StyleProp<ViewStyle>
  onClose(): void
  children: ReactNode
}

/** A white box in the middle of the dimmed screen, which only its buttons and the back key close. */
export function CentredDialog({ label, style, onClose, children }: CentredDialogProps) {
  return (
    <AbovePages>
      <PopupLayer label={label} dimming={0.4} zIndex={layers.dialog} onClose={onClose}>
        <View style={[styles.box, style]}>{children}</View>
      </PopupLayer>
    </AbovePages>
  )
}

const styles = StyleSheet.create({ box: { overflow: 'hidden', backgroundColor: colors.surface } })
