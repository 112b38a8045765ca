/*
 * Flashes a tinted box behind the children while isNeedAnimation is on, by stepping its opacity.
 */
import { memo, type ReactNode, useLayoutEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { playSteps } from '@/platform/motion'

interface CardBgAnimateProps {
  isNeedAnimation?: boolean
  /** Of one change between light and dark. */
  duration?: number
  children?: ReactNode
}

/** Lets a light flash behind its content. */
export const CardBgAnimate = memo(function CardBgAnimate({
  isNeedAnimation = false,
  duration = 150,
  children,
}: CardBgAnimateProps) {
  const light = useRef<View>(null)
  useLayoutEffect(() => {
    if (!isNeedAnimation) return
    // The light is mounted in the same commit that turns the flag on, so the ref is already set
    // here. Eight steps of 150 ms make four flashes in 1200 ms, and the last look is dark, like
    // the opacity in the style.
    playSteps(
      light.current,
      [1, 0, 1, 0, 1, 0, 1, 0].map((opacity) => ({ look: { opacity }, duration })),
    )
  }, [isNeedAnimation, duration])
  return (
    <View>
      {isNeedAnimation && <View ref={light} style={styles.light} />}
      {children}
    </View>
  )
})

const styles = StyleSheet.create({
  light: {
    position: 'absolute',
    top: rpx(-8),
    left: rpx(-8),
    width: '107%',
    height: '105%',
    borderRadius: rpx(16),
    backgroundColor: '#ffe3e1',
    boxShadow: '0 0 6px 1px rgba(210, 35, 51, 0.45)',
    opacity: 0,
  },
})
