/*
 * Shows a fixed picture under a dark veil, with a frame of four corner marks in the middle. Once
 * mounted, an effect moves a band of light down through that frame without end, acting on the view
 * through a ref, so the sweep needs no state or new render.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { hostAddress } from '@/common/network/deployment'
import { playSteps } from '@/platform/motion'
import { GradientLabel } from '@/qv/common-components/common/gradients/GradientLabel'

const picture = `${hostAddress('res')}qv_order/orderDetail/scanPizza.png`

/**
 * Takes design units; rpx scales them before they become pixels.
 */
const shiftedBy = (offset: number) => ({ transform: `translateY(${rpx(offset)}px)` })
/**
 * Runs from top to bottom, so the band is clear above and brightest at its lower edge, which leads
 * the sweep.
 */
const downwards = { x1: 0.5, y1: 0, x2: 0.5, y2: 1 }

/**
 * Each corner gets a lying and a standing bar, which together form an L.
 */
const corners = [
  { top: 0, left: 0 },
  { top: 0, right: 0 },
  { bottom: 0, left: 0 },
  { bottom: 0, right: 0 },
]

/** A pizza being inspected: a bright band sweeps through a frame, again and again. */
export function QVScanPizza() {
  const band = useRef<View>(null)
  useEffect(() => {
    // The band is 60 high and rests at -60. Shifted by 260 its top is at 200, the frame's height,
    // so it has just left the frame.
    const sweep = { look: shiftedBy(260), duration: 2500, easing: 'linear' }
    // Sets the start without motion: top at -120, fully hidden above the frame. It has to come
    // before the sweep.
    playSteps(band.current, [{ look: shiftedBy(-60), duration: 0 }])
    // The result is handed to React as the effect's cleanup.
    return playSteps(band.current, [sweep], { isEndless: true })
  }, [])
  return (
    <View role="img" aria-label="AI质检中" style={styles.box}>
      <NetworkImage src={picture} needDefaultImage={false} style={styles.picture} />
      <View style={styles.veil}>
        <View style={styles.frame}>
          {corners.flatMap((corner, place) => [
            <View key={`across${place}`} style={[styles.bar, styles.across, corner]} />,
            <View key={`down${place}`} style={[styles.bar, styles.down, corner]} />,
          ])}
          <View ref={band} style={styles.band}>
            <GradientLabel
              startColor="#ffffff"
              startOpacity="0"
              stopColor="#ffffff"
              stopOpacity="0.67"
              config={downwards}
              styleInfo={styles.light}
            />
          </View>
        </View>
      </View>
    </View>
  )
}

/**
 * The frame must clip its content, or the band would show above and below it.
 */
const styles = StyleSheet.create({
  box: { width: rpx(228), height: rpx(228), borderRadius: rpx(16), overflow: 'hidden' },
  picture: { width: rpx(228), height: rpx(228), borderRadius: rpx(16) },
  veil: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.40)',
  },
  frame: { width: rpx(200), height: rpx(200), overflow: 'hidden' },
  bar: { position: 'absolute', borderRadius: rpx(1), backgroundColor: colors.surface },
  across: { width: rpx(14), height: rpx(2) },
  down: { width: rpx(2), height: rpx(14) },
  band: { position: 'absolute', top: -rpx(60) },
  light: { width: rpx(200), height: rpx(60) },
})
