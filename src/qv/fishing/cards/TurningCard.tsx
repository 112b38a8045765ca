/*
 * Keeps both sides mounted, one upon the other, and turns them together when isTurned changes; the
 * parent holds that state.
 */
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { transition } from '@/platform/motion'

interface TurningCardProps {
  front: ReactNode
  back: ReactNode
  isTurned: boolean
  /** In ms. */
  duration?: number
  /**
   * Has to give the size: both sides are placed absolutely and add none of their own.
   */
  style?: StyleProp<ViewStyle>
}

/** A card that turns about its vertical middle; only the side that faces the customer can be seen and tapped. */
export function TurningCard({ front, back, isTurned, duration = 1000, style }: TurningCardProps) {
  // Both sides share one timing, or they would come apart during the turn.
  const face = [styles.face, transition('transform', duration, 'ease-in-out')]
  return (
    <View style={style}>
      <View aria-hidden={isTurned} style={[face, isTurned ? styles.turnedAway : styles.facing]}>
        {front}
      </View>
      <View aria-hidden={!isTurned} style={[face, isTurned ? styles.facing : styles.toCome]}>
        {back}
      </View>
    </View>
  )
}

/**
 * The front goes from 0 to -180 degrees and the back from 180 to 0, so both move the same way by
 * half a turn.
 */
const styles = StyleSheet.create({
  face: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: '100%',
    backfaceVisibility: 'hidden',
  },
  facing: { zIndex: 1, transform: [{ perspective: 800 }, { rotateY: '0deg' }] },
  turnedAway: { zIndex: 0, pointerEvents: 'none', transform: [{ perspective: 800 }, { rotateY: '-180deg' }] },
  toCome: { zIndex: 0, pointerEvents: 'none', transform: [{ perspective: 800 }, { rotateY: '180deg' }] },
})
