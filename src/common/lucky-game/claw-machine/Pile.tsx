import { memo, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import type { GamePrize } from '@/common/lucky-game/game'
import type { behind } from './pile'

interface PileProps {
  ref?: Ref<View>
  prizes: readonly GamePrize[]
  places: typeof behind
}

/** Prizes in a heap. Few of them lie there more than once. */
export const Pile = memo(function Pile({ ref, prizes, places }: PileProps) {
  return (
    <View ref={ref} style={styles.area}>
      {prizes.length > 0 &&
        places.map(({ key, prize, left, bottom, turn }) => (
          <View key={key} style={[styles.place, { left: rpx(left), bottom: rpx(bottom) }]}>
            <NetworkImage
              src={prizes[prize % prizes.length].image}
              mode="aspectFit"
              needDefaultImage={false}
              style={[styles.prize, { transform: `rotate(${turn}deg)` }]}
            />
          </View>
        ))}
    </View>
  )
})

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    zIndex: 10,
    width: rpx(462),
    height: rpx(334),
    pointerEvents: 'none',
  },
  place: { position: 'absolute' },
  prize: { width: rpx(92), height: rpx(92) },
})
