import { useLayoutEffect, useState } from 'react'
import { formatDuration } from './formatDuration'
import { ServerClock } from './ServerClock'

/** The time that is left until a deadline of the server's clock, as a text that follows every second. */
export function useDeadlineCountdown(format = 'mm:ss') {
  const [deadline, setDeadline] = useState(0)
  const [text, setText] = useState('')
  const [isRunning, setRunning] = useState(false)

  // Before it is drawn: a sentence around an empty time would shift a moment later.
  useLayoutEffect(() => {
    if (!deadline) return
    function tick() {
      const left = deadline - ServerClock.getCurrentTime()
      setText(formatDuration(Math.max(0, left), format))
      setRunning(left >= 1000)
      if (left < 1000) clearInterval(ticker)
    }
    const ticker = setInterval(tick, 1000)
    tick()
    return () => clearInterval(ticker)
  }, [deadline, format])

  return [text, isRunning, text === formatDuration(0, format), setDeadline] as const
}
