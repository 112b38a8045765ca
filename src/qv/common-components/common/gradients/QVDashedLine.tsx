/*
 * Draws a dashed line, lying or standing, as one SVG line in a box that is exactly as long and as
 * thick as the line.
 */
import { memo } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Svg } from '@/platform/components/Svg'

/** Lengths are in screen points. */
interface QVDashedLineProps {
  lineStyle?: StyleProp<ViewStyle>
  /** The line's length. */
  lineWidth?: number | `${number}%`
  /** The line's thickness, at least 1. */
  lineHeight?: number
  lineColor?: string
  direction?: 'horizontal' | 'vertical'
  /** The lengths of a dash and of a gap. */
  dashArray?: number[]
}

export const QVDashedLine = memo(function QVDashedLine({
  lineStyle,
  lineWidth = '100%',
  lineHeight = 2,
  lineColor = '#F4F4F4',
  direction = 'horizontal',
  dashArray = [5, 5],
}: QVDashedLineProps) {
  const thickness = Math.max(1, lineHeight)
  // A stroke spreads to both sides of its path, so the path runs at half the thickness: at 2 it
  // lies at 1 and covers 0 to 2. At 0 half of it would fall outside the box.
  const middle = thickness / 2
  const isLying = direction === 'horizontal'
  const size = isLying ? { width: lineWidth, height: thickness } : { width: thickness, height: lineWidth }
  // Coordinates that are left out count as 0 in SVG, so the line begins at the box's edge.
  const end = isLying ? { x2: lineWidth, y1: middle, y2: middle } : { x1: middle, x2: middle, y2: lineWidth }
  return (
    <View style={[styles.frame, lineStyle, size]}>
      <Svg width="100%" height="100%">
        <line {...end} stroke={lineColor} strokeWidth={thickness} strokeDasharray={dashArray.join(' ')} />
      </Svg>
    </View>
  )
})

const styles = StyleSheet.create({
  frame: { width: '100%' },
})
