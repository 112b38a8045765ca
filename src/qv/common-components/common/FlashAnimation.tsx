import { type ReactNode, useEffect, useRef, useState } from 'react'
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { eventCenter } from '@/platform/events'

const themes = { red: { from: 'rgba(255, 255, 255, 1)', to: 'rgba(255, 233, 233, 1)' } }

interface FlashAnimationProps {
  animation_play_state?: 'running' | 'paused'
  /** Milliseconds of one flash, there and back. */
  animated_duration?: number
  /** After this many milliseconds the flashes come to rest; after the first one if nothing is said. */
  animation_play_state_paused?: number
  /** The content has come to its place. Until then the flashes go on, so that a whole run of rows can flash. */
  animation_view_loading_completed?: boolean
  /** The event that tells the end of the flashes. */
  animation_play_listener?: string
  thematic?: keyof typeof themes
  background_color_start?: string
  background_color_end?: string
  styles?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** A frame whose ground flashes to draw the eye to what stands on it. */
export function FlashAnimation({
  animation_play_state = 'paused',
  animated_duration = 1200,
  animation_play_state_paused = animated_duration,
  animation_view_loading_completed = false,
  animation_play_listener,
  thematic = 'red',
  background_color_start = themes[thematic].from,
  background_color_end = themes[thematic].to,
  styles: frameStyle,
  children,
}: FlashAnimationProps) {
  const [light] = useState(() => new Animated.Value(0))
  /** Most rows of a long list never flash: they are spared the light. */
  const hasShone = useRef(false)
  const isRunning = animation_play_state === 'running'
  const flashes = Math.max(1, Math.round(animation_play_state_paused / animated_duration))

  useEffect(() => {
    if (!isRunning && !hasShone.current) return
    hasShone.current = true
    const shine = (toValue: number, duration: number) =>
      Animated.timing(light, { toValue, duration, easing: Easing.inOut(Easing.quad), useNativeDriver: false })
    const flash = Animated.sequence([shine(1, animated_duration / 2), shine(0, animated_duration / 2)])
    const motion = isRunning
      ? Animated.loop(flash, {
          iterations: animation_view_loading_completed ? flashes : -1,
          resetBeforeIteration: false,
        })
      : shine(0, 200)
    motion.start(({ finished }) => {
      if (finished && isRunning && animation_play_listener) eventCenter.trigger(animation_play_listener)
    })
    return () => motion.stop()
  }, [isRunning, animation_view_loading_completed, animated_duration, flashes])

  return (
    <View style={[{ backgroundColor: background_color_start }, frameStyle]}>
      {(isRunning || hasShone.current) && (
        <Animated.View
          style={[
            StyleSheet.absoluteFill,
            styles.light,
            { backgroundColor: background_color_end, opacity: light },
          ]}
        />
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  // Has the frame's corners without cutting off what hangs over its edge.
  light: { borderRadius: 'inherit' } as object,
})
