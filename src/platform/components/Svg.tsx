import type { SVGProps } from 'react'
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { unstable_createElement } from 'react-native-web'

type SvgProps = Omit<SVGProps<SVGSVGElement>, 'style'> & { style?: StyleProp<ViewStyle> }

/** A vector drawing of `<path>`, `<rect>` and the like. Touches go through it to what holds it. */
export function Svg({ style, ...props }: SvgProps) {
  return unstable_createElement('svg', { 'aria-hidden': true, ...props, style: [styles.drawing, style] })
}

const styles = StyleSheet.create({
  drawing: { flexShrink: 0, pointerEvents: 'none' },
})
