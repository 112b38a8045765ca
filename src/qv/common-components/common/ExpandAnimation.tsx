import { type ReactNode, useEffect, useState } from 'react'
import { Animated, StyleSheet } from 'react-native'
import { wantsMotion } from '@/platform/motion'

interface ExpandAnimationProps {
  /** In screen points. */
  expandHeight: number
  children?: ReactNode
}

/** Opens its content to the given height. */
export function ExpandAnimation({ expandHeight, children }: ExpandAnimationProps) {
  const [height] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const duration = wantsMotion() ? 300 : 0
    const motion = Animated.timing(height, { toValue: expandHeight, duration, useNativeDriver: false })
    motion.start()
    return () => motion.stop()
  }, [expandHeight])
  return <Animated.View style={[styles.frame, { height }]}>{children}</Animated.View>
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
})
