/*
 * Draws a text inside two rings, a solid one around a dashed one, in a single colour and tilted by
 * 20 degrees.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'

interface StampProps {
  text: string
  color: string
  /** In design units. */
  size: number
  style?: StyleProp<ViewStyle>
}

/** A round rubber stamp, set askew over a card. */
export function Stamp({ text, color, size, style }: StampProps) {
  const ink = { borderColor: color }
  // The caller's style comes last, so it can place the stamp and override its defaults. Text
  // scales with the ring: a size of 100 gives a font of rpx(23).
  return (
    <View style={[styles.ring, styles.outer, ink, { width: rpx(size), height: rpx(size) }, style]}>
      <View style={[styles.ring, styles.inner, ink]}>
        <Text style={[styles.text, { color, fontSize: rpx(size * 0.23) }]}>{text}</Text>
      </View>
    </View>
  )
}

/**
 * A radius of rpx(100) makes a full circle up to a size of 200.
 */
const styles = StyleSheet.create({
  ring: { borderRadius: rpx(100) },
  outer: {
    position: 'absolute',
    padding: rpx(3),
    borderWidth: rpx(3),
    backgroundColor: 'rgba(255, 255, 255, 0.5)',
    transform: 'rotate(-20deg)',
    pointerEvents: 'none',
  },
  inner: { flex: 1, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderStyle: 'dashed' },
  text: { fontWeight: '700', whiteSpace: 'nowrap' },
})
