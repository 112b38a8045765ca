/*
 * Draws a button in three sizes and two looks: red lies on a gradient, white has a thin grey
 * outline. The size sets height and font size, the theme sets fill and text colour, and the
 * caller's style comes last, so it wins over both.
 */
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { DetailGradientFill } from './DetailGradientFill'

interface DetailButtonProps {
  size?: 'small' | 'normal' | 'big'
  theme?: 'red' | 'white'
  disabled?: boolean
  /** Without it the children show. */
  text?: string
  onClick?(): void
  style?: StyleProp<ViewStyle>
  /**
   * An empty text counts as none, so these show then too.
   */
  children?: ReactNode
}

export function DetailButton(props: DetailButtonProps) {
  const { size = 'normal', theme = 'red', disabled = false, text, onClick, style, children } = props
  return (
    <Pressable
      role="button"
      disabled={disabled}
      onPress={() => onClick?.()}
      style={[
        styles.button,
        sizes[size],
        theme === 'white' && styles.outlined,
        disabled && styles.dim,
        style,
      ]}
    >
      {theme === 'red' && <DetailGradientFill />}
      {text ? <Text style={[styles[theme], labels[size]]}>{text}</Text> : children}
    </Pressable>
  )
}

/**
 * An empty entry adds nothing: a normal button is as high as its content or the caller's style
 * makes it.
 */
const sizes = StyleSheet.create({
  small: { height: ypx(32), paddingHorizontal: ypx(12) },
  normal: {},
  big: { height: ypx(44), borderRadius: ypx(8) },
})

const labels = StyleSheet.create({ small: { fontSize: ypx(14) }, normal: {}, big: { fontSize: ypx(16) } })

/**
 * The zIndex of red lifts the label over the gradient, which covers the whole button.
 */
const styles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', borderRadius: ypx(2) },
  outlined: { borderWidth: 1, borderColor: '#cccccc' },
  dim: { opacity: 0.6 },
  red: { color: colors.surface, zIndex: 1 },
  white: { color: '#333333' },
})
