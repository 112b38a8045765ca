import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { Svg } from '@/platform/components/Svg'
import type { Stamp } from './rewardCards'

const words: Record<Stamp, string> = { 1: '已抢完', 2: '今日抢完', 3: '已过期', 4: '已使用', 5: '未开始' }

interface RewardStampProps {
  stamp: Stamp
  color: string
  style?: StyleProp<ViewStyle>
}

/** Says across a card why nothing can be done with it. */
export function RewardStamp({ stamp, color, style }: RewardStampProps) {
  return (
    <View style={[styles.stamp, style]}>
      <Svg
        width="100%"
        height="100%"
        viewBox="0 0 50 50"
        fill="none"
        stroke={color}
        style={StyleSheet.absoluteFill}
      >
        <circle cx="25" cy="25" r="23" strokeWidth="1.5" />
        <circle cx="25" cy="25" r="19.5" strokeWidth="0.8" strokeDasharray="2 2" />
      </Svg>
      <Text style={[styles.words, { color }]}>{words[stamp]}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  stamp: {
    width: ypx(50),
    height: ypx(50),
    alignItems: 'center',
    justifyContent: 'center',
    transform: [{ rotate: '-18deg' }],
    opacity: 0.75,
    pointerEvents: 'none',
  },
  words: { fontSize: ypx(10), fontWeight: '700' },
})
