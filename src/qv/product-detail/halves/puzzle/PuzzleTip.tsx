import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { TipRibbon } from './pictures'
import { useMotion } from './useMotion'

/** It shoots in from the right and bounces: share of the time, points to the right, stretch. */
const ENTRANCE = [
  [0, 2000, 3],
  [0.6, -25, 1],
  [0.75, 10, 0.98],
  [0.9, -5, 0.995],
  [1, 0, 1],
].map(([offset, x, stretch]) => ({
  offset,
  opacity: offset ? 1 : 0,
  transform: `translateX(${x}px) scaleX(${stretch}) rotate(-10deg)`,
  easing: 'ease-in-out',
}))

/** A topping, on a slanted ribbon at the right edge. */
export function PuzzleTip({ text, top }: { text: string; top: number }) {
  const view = useMotion(true, ENTRANCE, { duration: 1000 })
  return (
    <View ref={view} style={[styles.tip, { top }]}>
      <TipRibbon />
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  tip: { position: 'absolute', right: 0, maxWidth: rpx(220), pointerEvents: 'none' },
  text: {
    position: 'relative',
    paddingVertical: rpx(20),
    paddingLeft: rpx(30),
    paddingRight: rpx(10),
    fontSize: rpx(26),
    lineHeight: rpx(30),
    fontWeight: '500',
    color: '#FFF8D5',
  },
})
