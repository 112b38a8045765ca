/*
 * Lays out an optional picture and an optional text in a centred row, and puts a gradient of two
 * colours behind them when both colours are there. The same content goes into either frame, so the
 * two differ in their background and touch handling alone.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { type GradientAxis, LinearGradient } from '@/platform/components/LinearGradient'
import { diagonal } from './QVGradient'

interface GradientLabelProps {
  text?: string
  /** The gradient is drawn only when both colours are given. */
  startColor?: string
  startOpacity?: number | string
  stopColor?: string
  stopOpacity?: number | string
  stopOffset?: number | string
  config?: GradientAxis
  styleInfo?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
  /** A picture before the text. */
  iconUrl?: string
  iconStyle?: StyleProp<ViewStyle>
}

/** A label on a gradient; without a text it is the gradient alone. It takes no touches. */
export function GradientLabel({
  text,
  startColor,
  startOpacity = '1',
  stopColor,
  stopOpacity = '1',
  stopOffset = '1',
  config = diagonal,
  styleInfo,
  textStyle,
  iconUrl,
  iconStyle,
}: GradientLabelProps) {
  // Boolean() turns an empty text into false; the empty string itself would otherwise be handed to
  // the frame as a child.
  const content = (
    <>
      {Boolean(iconUrl) && <NetworkImage src={iconUrl} needDefaultImage={false} style={iconStyle} />}
      {Boolean(text) && <Text style={textStyle}>{text}</Text>}
    </>
  )
  if (!startColor || !stopColor) return <View style={[styles.row, styleInfo]}>{content}</View>
  // The first colour is fixed at the start, while the second can be reached early: a stopOffset of
  // '0.5' puts it half way along the axis.
  const stops = [
    { offset: 0, color: startColor, opacity: startOpacity },
    { offset: stopOffset, color: stopColor, opacity: stopOpacity },
  ]
  return (
    <LinearGradient stops={stops} axis={config} style={[styles.row, styles.untouchable, styleInfo]}>
      {content}
    </LinearGradient>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  untouchable: { pointerEvents: 'none' },
})
