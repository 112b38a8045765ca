import { type RefObject, useLayoutEffect, useRef } from 'react'
import type { View } from 'react-native'

export function wantsMotion(): boolean {
  return !window.matchMedia?.('(prefers-reduced-motion: reduce)').matches
}

interface Transition {
  /** How the view looks where it comes from and goes to. */
  away: Keyframe
  duration: number
  /** The view goes; once it is out of sight, `onGone` is called. */
  closed?: boolean
  onGone?: () => void
}

/** Moves a view in when it appears and out before its owner removes it. */
export function useTransition(view: RefObject<View | null>, transition: Transition) {
  const { away, duration, closed = false, onGone } = transition
  const seen = useRef(false)
  useLayoutEffect(() => {
    if (closed && !seen.current) return onGone?.()
    seen.current = true
    const element = view.current as unknown as HTMLElement | null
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

export type Look = { transform?: string; opacity?: number }

interface Glide {
  duration: number
  /** The view keeps its look for so long. */
  delay?: number
  easing?: string
  onEnd?: () => void
}

/**
 * Takes a view to a new look from the one it has at this moment, also in the middle of an earlier glide,
 * whose end is then not told. The answer is a function that stops telling the end of this one.
 */
export function glide(
  view: View | null,
  look: Look,
  { duration, delay, easing = 'ease', onEnd }: Glide,
): () => void {
  const element = view as unknown as HTMLElement | null
  const now = element && wantsMotion() && duration > 0 ? getComputedStyle(element) : undefined
  const from = now && { transform: now.transform, opacity: now.opacity }
  for (const earlier of element?.getAnimations?.() ?? []) {
    earlier.onfinish = null
    earlier.cancel()
  }
  Object.assign(element?.style ?? {}, look)
  const moving = from && element?.animate?.([from, look], { duration, delay, easing, fill: 'backwards' })
  if (moving) moving.onfinish = () => onEnd?.()
  else onEnd?.()
  return () => {
    if (moving) moving.onfinish = null
  }
}
