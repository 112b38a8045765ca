/*
 * Finds the moment at which a list that is only shifted can be given a real scroll instead, and
 * carries out that change on a timer. createScrollHandoff picks the frame from a program's scroll
 * offsets; createScrollHandoffRun waits for it, calls commit at most once and settles its promise.
 * A commit that throws or returns false ends in the status 'failed', not in a rejected promise.
 */
import { clamp } from '@/common/base-core/number'
import { nearlyEqual } from './compiledTrack'
import type { MotionProgram } from './programs'
import { AE_FRAME_DURATION } from './timing'

/** The instant at which the list's shift is replaced by a real scroll. */
export interface ScrollHandoff {
  readonly frameIndex: number
  /** In ms from the start of the stretch. */
  readonly elapsed: number
  readonly value: number
  readonly delta: number
}

/** How far the list is shifted at a frame, which a real scroll to that frame's offset must take back. */
export function getScrollCompensation({ scrollTop, frameCount }: MotionProgram, frame: number): number {
  // Fractions are floored and frames out of range are clamped, so any frame before the first gives
  // 0.
  return scrollTop[clamp(Math.floor(frame), 0, frameCount - 1)] - scrollTop[0]
}

export function createScrollHandoff(
  program: MotionProgram,
  startFrame: number,
  endFrame: number,
): ScrollHandoff | null {
  if (program.kind !== 'motion') return null
  const { scrollTop, frameCount, frameDuration } = program
  const start = clamp(Math.floor(startFrame), 0, frameCount - 1)
  const end = clamp(Math.floor(endFrame), start, frameCount - 1)
  let frameIndex = start
  // The kept frame moves on only when the offset differs from the one last kept, so a flat tail is
  // left out: offsets 0, 10, 20, 20 give frame 2, not 3.
  for (let frame = start + 1; frame <= end; frame++) {
    if (!nearlyEqual(scrollTop[frame], scrollTop[frameIndex])) frameIndex = frame
  }
  const value = scrollTop[frameIndex]
  // A stretch that ends at the offset it started from leaves nothing for a real scroll to do.
  if (nearlyEqual(value, scrollTop[start])) return null
  const elapsed = (frameIndex - start) * (frameDuration || AE_FRAME_DURATION)
  return Object.freeze({ frameIndex, elapsed, value, delta: value - scrollTop[start] })
}

type HandoffEnd = { status: 'completed' | 'cancelled' } | { status: 'failed'; error: unknown }

interface ScrollHandoffRunOptions {
  handoff: ScrollHandoff | null
  /** Moves the real scroll view; false when it could not. */
  commit(handoff: ScrollHandoff): boolean
  isCancelled(): boolean
  clock?(): number
  schedule?(callback: () => void, delay: number): unknown
  clear?(timer: any): void
  startedAt?: number
}

export interface ScrollHandoffRun {
  readonly promise: Promise<HandoffEnd>
  cancel(): void
}

export function createScrollHandoffRun({
  handoff,
  commit,
  isCancelled,
  clock = Date.now,
  schedule = setTimeout,
  clear = clearTimeout,
  startedAt = clock(),
}: ScrollHandoffRunOptions): ScrollHandoffRun {
  let timer: unknown
  let settle = (_end: HandoffEnd) => {}
  const promise = new Promise<HandoffEnd>((resolve) => {
    settle = (end) => {
      // Stops a cancelled run from committing later. Settling again changes nothing, as a promise
      // resolves once.
      if (timer !== undefined) clear(timer)
      timer = undefined
      resolve(end)
    }
  })

  function handOver() {
    // Asked again when the timer fires, since the claim may have been cancelled during the wait.
    if (isCancelled()) return settle({ status: 'cancelled' })
    try {
      if (!handoff || commit(handoff)) return settle({ status: 'completed' })
      settle({ status: 'failed', error: new Error('the scroll command is unavailable') })
    } catch (error) {
      settle({ status: 'failed', error })
    }
  }

  // Time already gone since startedAt is taken off the wait: elapsed 80 with 30 ms gone leaves 50.
  // An overdue handoff gets a delay of 0, and a clock that went backwards counts as no time gone.
  if (!handoff || isCancelled()) handOver()
  else timer = schedule(handOver, Math.max(0, handoff.elapsed - Math.max(0, clock() - startedAt)))
  return Object.freeze({ promise, cancel: () => settle({ status: 'cancelled' }) })
}
