import { Animated, StyleSheet } from 'react-native'

export interface FadingGroundProps {
  opacity: Animated.Value
  translateY?: Animated.Value
}

const still = new Animated.Value(0)

/** A white ground that its owner fades and moves. */
export default function FadingGround({ opacity, translateY = still }: FadingGroundProps) {
  return (
    <Animated.View
      style={[StyleSheet.absoluteFill, styles.white, { opacity, transform: [{ translateY }] }]}
    />
  )
}

const styles = StyleSheet.create({
  white: { backgroundColor: '#fff' },
})
