import { useEffect, useState } from 'react'
import { type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { transition } from '@/platform/motion'

interface QVToolTipProps {
  tipTittle?: string
  /** Where the bubble is: "top" points down, "bottom" up, and anything else nowhere. */
  type?: string
  /** The tip fades away after a while. */
  isNeedAnimation?: boolean
  style?: StyleProp<ViewStyle>
  contentStyle?: StyleProp<ViewStyle>
  triangleStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

/** A small bubble over the upper right corner of what it stands in. */
export function QVToolTip({
  tipTittle,
  type = 'top',
  isNeedAnimation = false,
  style,
  contentStyle,
  triangleStyle,
  textStyle,
}: QVToolTipProps) {
  const [isGone, setGone] = useState(false)
  useEffect(() => {
    if (!isNeedAnimation) return
    const timer = setTimeout(() => setGone(true), 2500)
    return () => clearTimeout(timer)
  }, [isNeedAnimation])

  return (
    <View style={[styles.tip, isGone && styles.gone, style]}>
      {type === 'bottom' && <View style={[styles.arrow, styles.up, triangleStyle]} />}
      <View style={[styles.bubble, contentStyle]}>
        <Text numberOfLines={1} style={[styles.text, textStyle]}>
          {tipTittle}
        </Text>
      </View>
      {type === 'top' && <View style={[styles.arrow, styles.down, triangleStyle]} />}
    </View>
  )
}

const styles = StyleSheet.create({
  tip: {
    position: 'absolute',
    top: rpx(-10),
    right: rpx(10),
    alignItems: 'center',
    pointerEvents: 'none',
    ...transition('opacity', 500, 'linear'),
  },
  gone: { opacity: 0 },
  bubble: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: rpx(70),
    height: rpx(32),
    borderRadius: rpx(16),
    backgroundColor: colors.kitRed,
  },
  text: { flexShrink: 1, fontSize: rpx(22), color: colors.surface },
  arrow: {
    width: 0,
    height: 0,
    borderColor: 'transparent',
    borderLeftWidth: rpx(8),
    borderRightWidth: rpx(8),
  },
  down: { borderTopWidth: rpx(8), borderTopColor: colors.kitRed },
  up: { borderBottomWidth: rpx(8), borderBottomColor: colors.kitRed },
})
