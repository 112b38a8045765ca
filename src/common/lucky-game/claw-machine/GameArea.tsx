import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import type { GamePrize } from '@/common/lucky-game/game'
import { CachedImage } from '@/platform/components/CachedImage'
import type { ClawPrizeProps } from './ClawPrize'
import { ClawView } from './ClawView'
import { glass } from './images/pictures'
import { Pile } from './Pile'
import { behind, inFront } from './pile'

interface GameAreaProps extends ClawPrizeProps {
  prizes: readonly GamePrize[]
  clawRef: Ref<View>
  /** The prizes in front of the claw. */
  pileRef: Ref<View>
}

/** The room behind the glass: the claw sinks into the heap of prizes. */
export function GameArea({ prizes, clawRef, pileRef, gameState, caughtPrize }: GameAreaProps) {
  return (
    <View style={styles.area}>
      <Pile prizes={prizes} places={behind} />
      <ClawView clawRef={clawRef} clawStyle={styles.claw} gameState={gameState} caughtPrize={caughtPrize} />
      <Pile ref={pileRef} prizes={prizes} places={inFront} />
      <CachedImage source={glass} style={styles.glass} />
    </View>
  )
}

const styles = StyleSheet.create({
  area: {
    zIndex: 2,
    width: rpx(460),
    height: rpx(334),
    marginTop: rpx(150),
    marginLeft: rpx(142),
    alignSelf: 'flex-start',
    overflow: 'hidden',
    borderRadius: rpx(30),
  },
  claw: { left: rpx(230), transformOrigin: 'top' },
  glass: { position: 'absolute', inset: 0, zIndex: 11, pointerEvents: 'none' },
})
