/*
 * Wraps children in a centred row and, when stops are given, paints a gradient behind them. The
 * caller's stops are renamed to the shape that LinearGradient takes; the frame's style is the same
 * with and without a gradient, so the layout does not depend on the stops.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { classStyles } from '@/common/base-core/styleClasses'
import { type GradientAxis, LinearGradient } from '@/platform/components/LinearGradient'

/** From the top left corner to the bottom right one. */
export const diagonal: GradientAxis = { x1: 0, x2: '100%', y1: 0, y2: '100%' }

interface QVGradientProps {
  /** None: the frame is drawn without a gradient. */
  gradientStopArr?: { offset: number | string; stopColor?: string; stopOpacity?: number | string }[]
  config?: GradientAxis
  gradientStyle?: StyleProp<ViewStyle>
  style?: StyleProp<ViewStyle>
  'ex-class'?: string
  children?: ReactNode
}

/** A frame with a gradient behind its content. */
export function QVGradient({
  gradientStopArr = [],
  config = diagonal,
  gradientStyle,
  style,
  'ex-class': className,
  children,
}: QVGradientProps) {
  // Later entries win: the caller's style overrides gradientStyle, which overrides the classes and
  // the frame.
  const frameStyle = [styles.frame, classStyles(className), gradientStyle, style]
  if (gradientStopArr.length === 0) return <View style={frameStyle}>{children}</View>
  // A stop's colour and opacity are optional and are passed on as they came, undefined included.
  const stops = gradientStopArr.map(({ offset, stopColor, stopOpacity }) => ({
    offset,
    color: stopColor,
    opacity: stopOpacity,
  }))
  return (
    <LinearGradient stops={stops} axis={config} style={frameStyle}>
      {children}
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
})
