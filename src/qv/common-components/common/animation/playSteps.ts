import type { View } from 'react-native'
import { wantsMotion } from '@/platform/motion'

type Look = { transform?: string; opacity?: number }

export interface Step {
  look: Look
  /** In milliseconds. */
  duration: number
  /** "ease-in-out" if nothing is said. */
  easing?: string
}

interface Run {
  /** Before the first step. */
  delay?: number
  /** Begins again for ever, and has no end to tell. */
  isEndless?: boolean
  onEnd?: () => void
}

/**
 * Takes a view through the steps, beginning with the look that it has now, and leaves it with the last one.
 * It replaces what runs on the view; the answer is a function that stops telling the end.
 */
export function playSteps(view: View | null, steps: Step[], { delay, isEndless, onEnd }: Run = {}) {
  const element = view as unknown as HTMLElement | null
  const moves = wantsMotion() && Boolean(element?.animate)
  const now = element && moves ? getComputedStyle(element) : undefined
  const start = now && { transform: now.transform, opacity: now.opacity }
  for (const earlier of element?.getAnimations?.() ?? []) {
    earlier.onfinish = null
    earlier.cancel()
  }
  Object.assign(element?.style ?? {}, steps.at(-1)?.look)
  if (!element || !start) {
    onEnd?.()
    return () => undefined
  }

  const duration = steps.reduce((sum, step) => sum + step.duration, 0)
  let passed = 0
  const offsets = steps.map((step) => (passed += step.duration) / duration)
  const path = [start, ...steps.map(({ look }) => look)].map((look, index) => ({
    ...look,
    offset: index === 0 ? 0 : offsets[index - 1],
    // Leads to the next look.
    easing: steps[index]?.easing ?? 'ease-in-out',
  }))
  const run = element.animate(path, {
    duration,
    delay,
    fill: 'backwards',
    iterations: isEndless ? Number.POSITIVE_INFINITY : 1,
  })
  run.onfinish = () => onEnd?.()
  return () => {
    run.onfinish = null
  }
}
