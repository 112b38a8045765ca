/*
 * Lays a golden film over its parent and blinks it from the moment it is mounted.
 */
import { useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { playSteps } from '@/platform/motion'

/**
 * Three times on and off: six steps of 400 make 2400, ending at opacity 0.
 */
const beats = [1, 0, 1, 0, 1, 0].map((opacity) => ({ look: { opacity }, duration: 400 }))

/** A golden light over a card, for a moment. */
export function Twinkle() {
  const light = useRef<View>(null)
  useLayoutEffect(() => void playSteps(light.current, beats), [])
  return <View ref={light} style={styles.light} />
}

/**
 * The film starts transparent and lets touches through to the card below.
 */
const styles = StyleSheet.create({
  light: {
    position: 'absolute',
    inset: 0,
    borderRadius: ypx(8),
    opacity: 0,
    backgroundColor: 'rgba(250, 215, 160, 0.3)',
    pointerEvents: 'none',
  },
})
