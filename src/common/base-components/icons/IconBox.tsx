import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { classStyles } from '@/common/base-core/styleClasses'

export interface IconBoxProps {
  className?: string
  style?: StyleProp<ViewStyle>
  /** Without it the icon leaves its taps to what it lies on. */
  onClick?: () => void
  /** What a tap does, in a customer's words. */
  accessibilityLabel?: string
}

export function IconBox({
  className,
  style,
  onClick,
  accessibilityLabel,
  children,
}: IconBoxProps & { children: ReactNode }) {
  const boxStyle = [styles.box, classStyles(className), style]
  if (!onClick) return <View style={boxStyle}>{children}</View>
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      style={boxStyle}
      onPress={onClick}
    >
      {children}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
})
