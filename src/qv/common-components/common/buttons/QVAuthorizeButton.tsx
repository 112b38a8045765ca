/*
 * Centres its children in a pressable area and calls `onPress` without the press event, so a
 * handler with optional parameters does not receive the event by accident.
 */
import { memo, type ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

interface QVAuthorizeButtonProps {
  onPress?: () => void
  styleInfo?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Makes its content tappable and has no look of its own. */
export const QVAuthorizeButton = memo(function QVAuthorizeButton({
  onPress,
  styleInfo,
  children,
}: QVAuthorizeButtonProps) {
  return (
    <Pressable accessibilityRole="button" style={[styles.button, styleInfo]} onPress={() => onPress?.()}>
      {children}
    </Pressable>
  )
})

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center' },
})
