import { StyleSheet, View } from 'react-native'
import { AnimatedView, type useAnimationValue } from '@/common/base-components/AnimatedView'
import { rpx } from '@/common/base-core/metrics'
import type { Picture } from '@/platform/components/CachedImage'
import { SlotSymbol } from './SlotSymbol'

interface SlotReelProps {
  reelIndex: number
  /** From top to bottom. */
  symbols: readonly (string | Picture)[]
  /** In units of the design. */
  symbolHeight?: number
  isWinnerSymbol: (reelIndex: number, symbolIndex: number) => boolean
  /** The first one moves the strip of symbols; without it, the reel stands still. */
  animation?: readonly ReturnType<typeof useAnimationValue>[0][]
}

/** One drum of the machine: a window on a strip of symbols that somebody else moves. */
export function SlotReel({
  reelIndex,
  symbols,
  symbolHeight,
  isWinnerSymbol,
  animation: [animation] = [],
}: SlotReelProps) {
  const strip = symbols.map((symbol, index) => (
    <SlotSymbol
      key={`${reelIndex}-${index}`}
      symbol={symbol}
      symbolHeight={symbolHeight}
      isWinnerSymbol={isWinnerSymbol(reelIndex, index)}
    />
  ))
  return (
    <View style={styles.reel}>
      <View style={styles.inner}>
        {animation ? (
          <AnimatedView animation={animation} style={styles.strip}>
            {strip}
          </AnimatedView>
        ) : (
          <View style={styles.strip}>{strip}</View>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  reel: { width: rpx(130), height: '100%', overflow: 'hidden' },
  inner: { height: '100%' },
  // A layer of its own from the start, so that nothing has to be drawn anew when it sets off.
  strip: { position: 'absolute', top: 0, left: 0, willChange: 'transform' },
})
