/*
 * Shows one picture of a drum's strip and lets it jump when it becomes part of a win. The memo
 * spares the long strips: when the machine renders again, symbols whose props are unchanged are
 * left alone.
 */
import { memo, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { CachedImage, type Picture } from '@/platform/components/CachedImage'
import { playSteps } from '@/platform/motion'

interface SlotSymbolProps {
  symbol: string | Picture
  /** It stands on the line with its likes, and says so with a little jump. */
  isWinnerSymbol?: boolean
  /** In units of the design. */
  symbolHeight?: number
}

const beat = (scale: number, duration: number) => ({ look: { transform: `scale(${scale})` }, duration })

export const SlotSymbol = memo(function SlotSymbol({
  symbol,
  isWinnerSymbol = false,
  symbolHeight = 174,
}: SlotSymbolProps) {
  const box = useRef<View>(null)
  // Runs when the flag changes, so it must fall back to false between two wins for a second jump.
  // The beats take 650 ms and end at scale 1.
  useEffect(() => {
    if (isWinnerSymbol)
      playSteps(box.current, [beat(1.14, 180), beat(0.98, 160), beat(1.08, 150), beat(1, 160)])
  }, [isWinnerSymbol])
  return (
    <View ref={box} style={[styles.box, { height: rpx(symbolHeight) }]}>
      <CachedImage
        source={typeof symbol === 'string' ? { uri: symbol } : symbol}
        resizeMode="contain"
        style={styles.picture}
      />
    </View>
  )
})

const styles = StyleSheet.create({
  box: { width: rpx(130), alignItems: 'center', justifyContent: 'center' },
  picture: { position: 'absolute', top: 0, left: 0, width: rpx(130), height: rpx(166) },
})
