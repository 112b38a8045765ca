/*
 * Draws a tappable label, with a two-stop gradient behind it as soon as one colour is given. The
 * colours become a pair of stops, the stops fill an absolutely placed layer, and the label is
 * rendered after that layer so that it lies on top. Caller styles come last in both style lists
 * and therefore win over the defaults.
 */
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  type ViewStyle,
} from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type GradientAxis, LinearGradient } from '@/platform/components/LinearGradient'
import { diagonal } from '@/qv/common-components/common/gradients/QVGradient'

export interface GradientButtonProps {
  btnText?: string
  textStyle?: StyleProp<TextStyle>
  /** Without either colour the button is plain. */
  startColor?: string
  stopColor?: string
  config?: GradientAxis
  styleInfo?: StyleProp<ViewStyle>
  onClick?: (event: GestureResponderEvent) => void
}

/** A full-width button on a gradient of two colours. */
export function GradientButton({
  btnText = '确定',
  textStyle,
  startColor,
  stopColor,
  config = diagonal,
  styleInfo,
  onClick,
}: GradientButtonProps) {
  // With only `startColor` '#f00', the stops are '#f00' at opacity 1 and '#f00' at opacity 0.
  const hasGradient = Boolean(startColor || stopColor)
  // A missing colour is the other one, faded out: nothing at all would be black.
  const stops = [
    { offset: 0, color: startColor ?? stopColor, opacity: startColor ? 1 : 0 },
    { offset: 1, color: stopColor ?? startColor, opacity: stopColor ? 1 : 0 },
  ]
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={0.8}
      style={[styles.button, hasGradient ? styles.filled : styles.plain, styleInfo]}
      onPress={onClick}
    >
      {hasGradient && <LinearGradient stops={stops} axis={config} style={StyleSheet.absoluteFill} />}
      <Text style={[styles.text, textStyle]}>{btnText}</Text>
    </TouchableOpacity>
  )
}

/**
 * `overflow: 'hidden'` clips the gradient layer to any rounded corners that come in through
 * `styleInfo`.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  plain: { backgroundColor: colors.surface },
  filled: { width: '100%', height: 48 },
  text: { fontSize: rpx(32), color: colors.surface },
})
