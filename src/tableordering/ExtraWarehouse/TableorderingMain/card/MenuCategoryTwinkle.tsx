import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { playSteps, wantsMotion } from '@/platform/motion'

const pulse = [1, 0].map((opacity) => ({ look: { opacity }, duration: 300, easing: 'linear' }))

/** Lies over its parent and pulses four times: here is what a jump has led to. */
export function MenuCategoryTwinkle() {
  const layer = useRef<View>(null)
  useEffect(() => {
    if (wantsMotion()) return playSteps(layer.current, [...pulse, ...pulse, ...pulse, ...pulse])
  }, [])
  return <View ref={layer} style={[StyleSheet.absoluteFill, styles.layer]} />
}

const styles = StyleSheet.create({
  layer: {
    zIndex: 5,
    borderRadius: ypx(8),
    backgroundColor: 'rgba(250, 215, 160, 0.3)',
    pointerEvents: 'none',
  },
})
