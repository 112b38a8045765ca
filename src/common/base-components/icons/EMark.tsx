/*
 * Draws one character in an outlined circle; IconBox centres it and takes the tap if there is an
 * onClick.
 */
import { StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { IconBox, type IconBoxProps } from './IconBox'

interface EMarkProps extends IconBoxProps {
  /** The character in the circle. */
  mark?: string
  /** The circle's diameter, in design units like the width of its outline. */
  size?: number
  lineWidth?: number
  lineColor?: string
  color?: string
}

export function EMark({
  mark = '!',
  size = 24,
  lineWidth = 2,
  lineColor = colors.brand,
  color = colors.brand,
  style,
  ...box
}: EMarkProps) {
  const side = rpx(size)
  // Stands after the caller's style in the list, so the size and outline set here win over it.
  const circle = {
    width: side,
    height: side,
    borderRadius: side / 2,
    borderWidth: rpx(lineWidth),
    borderColor: lineColor,
  }
  // At size 24 the character's font size and line height are about 16 units.
  return (
    <IconBox accessibilityLabel="说明" {...box} style={[style, circle]}>
      <Text style={[styles.mark, { color, fontSize: 0.666 * side, lineHeight: 0.666 * side }]}>{mark}</Text>
    </IconBox>
  )
}

const styles = StyleSheet.create({
  mark: { textAlign: 'center' },
})
