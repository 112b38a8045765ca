/*
 * Clips its children to a frame that opens from a height of 0 and afterwards follows expandHeight,
 * both over the same duration.
 */
import { type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { transition, useTransition, wantsMotion } from '@/platform/motion'

interface ExpandAnimationProps {
  /** In screen points. */
  expandHeight: number
  children?: ReactNode
}

const duration = 300

/** Opens its content to the given height. */
export function ExpandAnimation({ expandHeight, children }: ExpandAnimationProps) {
  const frame = useRef<View>(null)
  useTransition(frame, { away: { height: '0px' }, duration })
  // Without wantsMotion() the transition style is left out, and a changed expandHeight applies at
  // once.
  return (
    <View ref={frame} style={[styles.frame, wantsMotion() && styles.follows, { height: expandHeight }]}>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  follows: transition('height', duration),
})
