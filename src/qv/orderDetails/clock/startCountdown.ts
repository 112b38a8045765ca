/**
 * Counts against a deadline on the wall clock, so late timers add no drift; a pause keeps the
 * seconds left, and a start without one begins again in full.
 */
export interface Countdown {
  start(): void
  pause(): void
  stop(): void
  /** Seconds. */
  remaining(): number
}

/** Counts seconds down, from now on and in step with the phone's clock. */
export function startCountdown(
  seconds: number,
  onTick: (left: number) => void,
  onEnd: () => void,
): Countdown {
  let deadline = 0
  let keptInPause: number | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  const remaining = () => keptInPause ?? Math.max(0, Math.round((deadline - Date.now()) / 1000))
  const stop = () => clearTimeout(timer)
  function tick() {
    const left = remaining()
    // At 300 ms past a second this waits 700 ms. Set before onTick, so that a stop from there
    // still holds.
    if (left > 0) timer = setTimeout(tick, 1000 - (Date.now() % 1000))
    onTick(left)
    if (left === 0) onEnd()
  }
  function start() {
    stop()
    deadline = Date.now() + (keptInPause ?? seconds) * 1000
    keptInPause = undefined
    tick()
  }
  function pause() {
    keptInPause = remaining()
    stop()
  }
  start()
  return { start, pause, stop, remaining }
}
