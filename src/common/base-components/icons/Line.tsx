/*
 * Draws a line as the single border of an absolutely placed inner view, so that the line itself
 * takes no room in the layout.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'

interface LineProps {
  direction?: 'row' | 'column'
  lineType?: 'dashed' | 'solid' | 'dotted'
  /** In design units. */
  lineWidth?: number
  lineColor?: string
  /**
   * The box gets no length from the line: className, style or the surrounding layout has to give
   * it one.
   */
  className?: string
  style?: StyleProp<ViewStyle>
}

/** A line along the top edge of its box, or along the left one, centred on the edge. */
export function Line({
  direction = 'row',
  lineType = 'dashed',
  lineWidth = 1,
  lineColor = '#d9d9d9',
  className,
  style,
}: LineProps) {
  // Half of it falls on either side of the edge: a width of 2 points gives an offset of -1.
  const width = rpx(lineWidth)
  const look = { borderStyle: lineType, borderColor: lineColor }
  return (
    <View style={[styles.box, classStyles(className), style]}>
      <View
        style={[
          look,
          direction === 'row'
            ? [styles.row, { top: -width / 2, borderTopWidth: width }]
            : [styles.column, { left: -width / 2, borderLeftWidth: width }],
        ]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  row: { position: 'absolute', left: 0, right: 0 },
  column: { position: 'absolute', top: 0, bottom: 0 },
})
