type TickHandler = (value: number, tick: number) => void

interface TimerOptions {
  toTime?: number | string
  fromTime?: number
  timeSpan?: number | string
}

/** Counts from one time to another, down or up, one tick per span; the first tick comes at once. */
export function timer({ toTime, fromTime, timeSpan }: TimerOptions = {}) {
  const to = Math.trunc(Number(toTime)) || 0
  const from = Number.isFinite(fromTime) ? Math.trunc(Number(fromTime)) : 10_000
  const span = Math.trunc(Number(timeSpan)) || 1000
  const lastTick = Math.abs(Math.ceil((from - to) / span))
  const direction = Math.sign(from - to)
  let next = 0

  /** Answers the function that stops the timer; a later start goes on from the tick it had reached. */
  return (handler?: TickHandler): (() => void) => {
    if (!handler) throw new Error('请设置计时处理函数')
    const origin = Date.now() - span * next
    let running = lastTick > 0
    let pending: ReturnType<typeof setTimeout> | undefined

    const tick = (count: number) => {
      try {
        handler(from - direction * span * count, count)
      } catch (error) {
        console.error('执行计时处理函数出错', error)
      }
    }
    const run = () => {
      const due = Math.min(lastTick, Math.floor((Date.now() - origin) / span))
      // Of the ticks that the phone has slept through, only the last two are made up for.
      next = Math.max(next, due - 1)
      while (running && next <= due) tick(next++)
      if (running && next <= lastTick) pending = setTimeout(run, origin + span * next - Date.now())
    }

    if (running) run()
    return () => {
      running = false
      clearTimeout(pending)
    }
  }
}
