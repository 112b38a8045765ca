/*
 * Draws a short text over a stroke of the brush. The stroke is placed absolutely and comes before
 * the text, so it lies behind it and takes no room. A given `textStyle` replaces the default look
 * as a whole, while `color` is laid over either.
 */
import { Image, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { classStyles } from '@/common/base-core/styleClasses'
import { brushImage } from './brush'

interface TextWithBrushProps {
  /**
   * A plain string, because its length decides the indent: '12次' has three signs and is moved to
   * the right, '123次' is not.
   */
  children: string
  style?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  className?: string
  color?: string
}

/** A figure in front of a stroke of the brush. */
export function TextWithBrush({
  children,
  style,
  textStyle = styles.text,
  className,
  color,
}: TextWithBrushProps) {
  return (
    <View style={[classStyles(className), style]}>
      <Image source={{ uri: brushImage }} style={styles.brush} />
      <Text style={[textStyle, children.length <= 3 && styles.short, color !== undefined && { color }]}>
        {children}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  text: {
    fontFamily: 'Arial, Roboto, sans-serif',
    fontSize: ypx(20),
    lineHeight: ypx(25),
    fontWeight: '700',
    fontStyle: 'italic',
  },
  short: { paddingLeft: ypx(5) },
  brush: { position: 'absolute', left: 0, bottom: ypx(-10), width: ypx(50), height: ypx(29) },
})
