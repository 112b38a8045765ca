import type { View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { elementOf } from '@/platform/element'
import { playSteps } from '@/platform/motion'

/** In units of the design. */
export const symbolHeight = 174
const windowHeight = 281

/** Milliseconds in which a symbol passes at full speed. */
const pace = 52
/** Symbols that pass while the drum slows down. */
const slowing = 5
/** The share of a symbol by which it runs too far, before it falls back into its place. */
const overshoot = 0.13

const rows = (count: number) => rpx(count * symbolHeight)
const gap = () => rpx((windowHeight - symbolHeight) / 2)
/** The strip as it lies when this one of its symbols stands on the line. */
const place = (row: number) => ({ transform: `translateY(${gap() - rows(row)}px)` })

/**
 * Moves a strip that repeats its faces, downwards and without an end: whenever it comes near its upper end, it
 * goes on from where the same faces lie further down.
 */
export function createDrum(faceCount: number, face: number) {
  let strip: View | null = null
  /** The lowest turn of the strip that has room above it for a turn, the slowing down and a look at the next one. */
  const lowest = Math.ceil((slowing + 2) / faceCount) * faceCount + faceCount
  let row = lowest + face

  const lie = (at: number) => playSteps(strip, [{ look: place(at), duration: 0 }])

  /** Where it is at this moment, on its lowest turn. */
  function lowered(): number {
    const { transform } = getComputedStyle(elementOf(strip)!)
    const shift = /^matrix\((?:[^,]+,){5}([^)]+)\)$/.exec(transform)?.[1]
    const now = shift ? (gap() - Number(shift)) / rows(1) : row
    return lowest + (((now % faceCount) + faceCount) % faceCount)
  }

  return {
    /** The strip has this many symbols. */
    length: lowest + faceCount + 2,
    /** Of its symbols, the one on the line. */
    row: () => row,
    /** For the view that holds the strip. */
    animation(view: View | null) {
      strip = view
      if (view) lie(row)
    },
    /** Draws back a little and sets off. */
    start: () =>
      new Promise<void>((resolve) => {
        if (!strip) return resolve()
        row = lowered()
        lie(row)
        const steps = [
          { look: place(row + 0.2), duration: 150, easing: 'ease-out' },
          { look: place(row - 4), duration: 4.2 * 2 * pace, easing: 'cubic-bezier(0.5, 0, 0.75, 0.5)' },
        ]
        row -= 4
        playSteps(strip, steps, { onEnd: resolve })
      }),
    run() {
      if (!strip) return
      row = lowered()
      lie(row)
      const turn = { look: place(row - faceCount), duration: faceCount * pace, easing: 'linear' }
      playSteps(strip, [turn], { isEndless: true })
    },
    /** Comes to rest on the face. */
    stop: (on: number) =>
      new Promise<void>((resolve) => {
        if (!strip) return resolve()
        const now = lowered()
        lie(now)
        // The nearest one of its kind that leaves way enough.
        row = lowest + on
        while (row > now - slowing) row -= faceCount
        const way = now - row + overshoot
        const steps = [
          // Begins as fast as the drum ran.
          {
            look: place(row - overshoot),
            duration: 3 * way * pace,
            easing: 'cubic-bezier(0.25, 0.75, 0.5, 1)',
          },
          { look: place(row), duration: 190, easing: 'cubic-bezier(0.3, 0, 0.3, 1)' },
        ]
        playSteps(strip, steps, { onEnd: resolve })
      }),
  }
}
