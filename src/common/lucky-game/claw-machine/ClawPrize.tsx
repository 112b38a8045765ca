import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import type { GamePrize } from '@/common/lucky-game/game'
import { CachedImage } from '@/platform/components/CachedImage'
import { transition } from '@/platform/motion'
import { claw, clawLeft, clawRight } from './images/pictures'

/** "ready": it waits to be steered, "sinking": it goes down, and then as the claw head shows them. */
export type GameState = 'ready' | 'sinking' | 'catching' | 'rising' | 'finished'

export interface ClawPrizeProps {
  gameState: GameState
  caughtPrize?: Pick<GamePrize, 'image'>
}

const isClosed = (state: GameState) => state === 'catching' || state === 'rising' || state === 'finished'

/** In degrees, from closed. */
const openness = { ready: 12, sinking: 30, catching: 0, rising: 0, finished: 0 }

/** The claw's head, with what it has caught between its fingers. */
export function ClawPrize({ gameState, caughtPrize }: ClawPrizeProps) {
  const spread = openness[gameState]
  return (
    <View style={styles.head}>
      <View style={[styles.left, { transform: `rotate(${spread}deg)` }]}>
        <CachedImage source={clawLeft} style={styles.finger} />
      </View>
      {isClosed(gameState) && caughtPrize && (
        <NetworkImage
          src={caughtPrize.image}
          mode="aspectFit"
          needDefaultImage={false}
          style={styles.prize}
        />
      )}
      <View style={styles.claw}>
        <CachedImage source={claw} style={styles.rope} />
        <View style={[styles.right, { transform: `rotate(${-spread}deg)` }]}>
          <CachedImage source={clawRight} style={styles.finger} />
        </View>
      </View>
    </View>
  )
}

const grip = transition('transform', 260, 'cubic-bezier(0.3, 0, 0.3, 1.4)')

const styles = StyleSheet.create({
  head: { position: 'absolute', top: 0, left: rpx(-50), width: rpx(100), height: rpx(300) },
  finger: { width: rpx(48), height: rpx(78) },
  left: { position: 'absolute', bottom: 0, left: 0, zIndex: 1, transformOrigin: '88% 18%', ...grip },
  prize: {
    position: 'absolute',
    bottom: rpx(-30),
    left: rpx(4),
    zIndex: 2,
    width: rpx(89),
    height: rpx(82),
  },
  claw: { position: 'absolute', bottom: 0, right: 0, zIndex: 3, width: rpx(76), height: rpx(370) },
  rope: { width: rpx(76), height: rpx(370) },
  right: { position: 'absolute', bottom: 0, right: 0, transformOrigin: '12% 18%', ...grip },
})
