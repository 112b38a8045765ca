import { type ReactNode, useEffect, useRef } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { elementOf } from '@/platform/element'
import { eventsByName } from '@/platform/events'
import { useLatest } from '@/platform/useLatest'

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
  const light = useRef<View>(null)
  const flashing = useRef<Animation>(undefined)
  const listener = useLatest(animation_play_listener)
  const isRunning = animation_play_state === 'running'
  /** Most rows of a long list never flash: they are spared the light. */
  const hasShone = useRef(false)
  hasShone.current ||= isRunning
  const flashes = Math.max(1, Math.round(animation_play_state_paused / animated_duration))

  useEffect(() => {
    const element = isRunning ? elementOf(light.current) : undefined
    const motion = element?.animate?.(
      { opacity: [0, 1, 0], easing: 'ease-in-out' },
      { duration: animated_duration, iterations: Number.POSITIVE_INFINITY },
    )
    flashing.current = motion
    if (!element || !motion) return
    // Flashes that are called off have no end to tell.
    motion.finished.then(
      () => listener.current && eventsByName.trigger(listener.current),
      () => {},
    )
    return () => {
      const { opacity } = getComputedStyle(element)
      motion.cancel()
      if (opacity) element.animate({ opacity: [opacity, 0] }, 200)
    }
  }, [isRunning, animated_duration])

  useEffect(() => {
    const effect = flashing.current?.effect
    const done = effect?.getComputedTiming().currentIteration ?? 0
    effect?.updateTiming({
      iterations: animation_view_loading_completed ? done + flashes : Number.POSITIVE_INFINITY,
    })
  }, [isRunning, animated_duration, animation_view_loading_completed, flashes])

  return (
    <View style={[{ backgroundColor: background_color_start }, frameStyle]}>
      {hasShone.current && (
        <View
          ref={light}
          style={[StyleSheet.absoluteFill, styles.light, { backgroundColor: background_color_end }]}
        />
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  // Has the frame's corners without cutting off what hangs over its edge.
  light: { borderRadius: 'inherit', opacity: 0 } as object,
})
