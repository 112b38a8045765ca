/*
 * Lays a half-transparent black layer over its parent and centres its children in it, as the base
 * of the store dialogs. The focus and back hooks both get a constant true, so the dialog counts as
 * open for as long as it is mounted.
 */
import type { ReactNode } from 'react'
import { useRef } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { StyleSheet, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { classStyles } from '@/common/base-core/styleClasses'
import { useFocusInside, withoutFocusRing } from '@/platform/focus'

interface StoreModalWrapperProps {
  className?: string
  style?: StyleProp<ViewStyle>
  /** The customer's way back; a tap on the dim area does nothing. */
  onBack(): void
  children: ReactNode
}

export function StoreModalWrapper({ className, style, onBack, children }: StoreModalWrapperProps) {
  const layer = useRef<View>(null)
  useFocusInside(layer, true)
  useBackAction(true, onBack)
  // The caller's style comes last and can override the centring, as StorePicker does with
  // alignItems.
  return (
    <View
      ref={layer}
      role="dialog"
      aria-modal
      tabIndex={-1}
      style={[classStyles(className), StyleSheet.absoluteFill, styles.wrapper, withoutFocusRing, style]}
    >
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  wrapper: {
    zIndex: 1000,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
})
