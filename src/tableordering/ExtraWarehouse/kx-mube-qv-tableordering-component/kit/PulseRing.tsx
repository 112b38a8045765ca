import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { playSteps, wantsMotion } from '@/platform/motion'

const steps = [
  { look: { transform: 'scale(1)', opacity: 1 }, duration: 300 },
  { look: { transform: 'scale(1.04)', opacity: 0.6 }, duration: 300 },
  { look: { transform: 'scale(1.08)', opacity: 0 }, duration: 300 },
  { look: { transform: 'scale(1)', opacity: 0 }, duration: 2100 },
]

/** Draws the eye to the large button that it lies around; it takes no touches. */
export function PulseRing() {
  const ring = useRef<View>(null)
  useEffect(() => {
    if (wantsMotion()) return playSteps(ring.current, steps, { isEndless: true })
  }, [])
  return <View ref={ring} style={styles.ring} />
}

const styles = StyleSheet.create({
  ring: {
    position: 'absolute',
    top: ypx(-5),
    left: ypx(-5),
    width: ypx(170),
    height: ypx(50),
    borderWidth: ypx(1.5),
    borderColor: colors.kitRed,
    borderRadius: ypx(27),
    opacity: 0,
    pointerEvents: 'none',
  },
})
