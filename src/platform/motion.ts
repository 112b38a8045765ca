import { type RefObject, useLayoutEffect, useRef } from 'react'
import type { View, ViewStyle } from 'react-native'
import { elementOf } from './element'

export function wantsMotion(): boolean {
  return !window.matchMedia?.('(prefers-reduced-motion: reduce)').matches
}

/** The style of a view whose named properties glide to each new value, in so many milliseconds. */
export const transition = (properties: string, duration: number, easing = 'ease'): ViewStyle => ({
  transitionProperty: properties,
  transitionDuration: `${duration}ms`,
  transitionTimingFunction: easing,
})

interface Transition {
  /** How the view looks where it comes from and goes to. */
  away: Keyframe
  duration: number
  /** The view goes; once it is out of sight, `onGone` is called. */
  closed?: boolean
  onGone?: () => void
}

/** Moves a view in when it appears and out before its owner removes it. */
export function useTransition(view: RefObject<View | null>, options: Transition) {
  const { away, duration, closed = false, onGone } = options
  const seen = useRef(false)
  useLayoutEffect(() => {
    if (closed && !seen.current) return onGone?.()
    seen.current = true
    const element = elementOf(view.current)
    const moving =
      wantsMotion() &&
      element?.animate?.([{ ...away, offset: closed ? 1 : 0 }], {
        duration,
        easing: closed ? 'ease-in' : 'cubic-bezier(0.2, 0.8, 0.2, 1)',
        fill: closed ? 'forwards' : 'none',
      })
    if (!closed) return
    if (moving) moving.onfinish = () => onGone?.()
    else onGone?.()
  }, [closed])
}

type Look = { transform?: string; opacity?: number }

interface Step {
  look: Look
  /** In milliseconds. */
  duration: number
  /** "ease-in-out" if nothing is said. */
  easing?: string
}

interface Run {
  /** The view keeps its look for so long before the first step. */
  delay?: number
  /** Begins again for ever, and has no end to tell. */
  isEndless?: boolean
  onEnd?: () => void
}

/**
 * Takes a view through the steps, from the look that it has at this moment, also in the middle of an earlier
 * motion, whose end is then not told. It stays with the last look. The answer is a function that stops
 * telling the end of this one.
 */
export function playSteps(
  view: View | null,
  steps: readonly Step[],
  { delay, isEndless, onEnd }: Run = {},
): () => void {
  const element = elementOf(view)
  const duration = steps.reduce((sum, step) => sum + step.duration, 0)
  const now = element && wantsMotion() && duration > 0 ? getComputedStyle(element) : undefined
  const start = now && { transform: now.transform, opacity: now.opacity }
  for (const earlier of element?.getAnimations?.() ?? []) {
    earlier.onfinish = null
    earlier.cancel()
  }
  Object.assign(element?.style ?? {}, steps.at(-1)?.look)

  const iterations = isEndless ? Number.POSITIVE_INFINITY : 1
  const timing = { duration, delay, fill: 'backwards', iterations } as const
  const moving = start && element?.animate?.(keyframes(start, steps, duration), timing)
  if (moving) moving.onfinish = () => onEnd?.()
  else onEnd?.()
  return () => {
    if (moving) moving.onfinish = null
  }
}

function keyframes(start: Keyframe, steps: readonly Step[], duration: number): Keyframe[] {
  let passed = 0
  const offsets = [0, ...steps.map((step) => (passed += step.duration) / duration)]
  return [start, ...steps.map(({ look }) => look)].map((look, index) => ({
    ...look,
    offset: offsets[index],
    // Leads to the next look.
    easing: steps[index]?.easing ?? 'ease-in-out',
  }))
}

/** Takes a view to a new look in one step. */
export const glide = (
  view: View | null,
  look: Look,
  { duration, easing = 'ease', ...run }: Omit<Step, 'look'> & Omit<Run, 'isEndless'>,
) => playSteps(view, [{ look, duration, easing }], run)
