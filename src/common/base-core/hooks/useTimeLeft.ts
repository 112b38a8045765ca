import { useEffect, useState } from 'react'
import { twoDigits } from '@/common/base-core/number'
import { trueTime } from '@/common/base-core/utilities/clock'
import { day, hour, minute } from '@/common/base-core/utilities/durations'
import { usePageVisible } from '@/platform/navigation/PageContext'

const second = 1000

interface TimeLeft {
  days: number
  /** Hours, minutes and seconds, of two digits each. */
  clock: [string, string, string]
  isOver: boolean
}

const digits = (value: number) => twoDigits(Math.floor(value))

function timeLeft(end: number, now = trueTime()): TimeLeft {
  const left = Math.max(0, end - now)
  const rest = left % day
  return {
    days: Math.floor(left / day),
    clock: [digits(rest / hour), digits((rest % hour) / minute), digits((rest % minute) / second)],
    isOver: left === 0,
  }
}

/** Counts down to the moment, second by second, while the page is seen. */
export function useTimeLeft(end: number): TimeLeft {
  const isSeen = usePageVisible()
  const [left, setLeft] = useState(() => timeLeft(end))
  useEffect(() => {
    if (!isSeen) return
    const tick = () =>
      setLeft((last) => {
        const next = timeLeft(end)
        return last.isOver && next.isOver ? last : next
      })
    const timer = setInterval(tick, second)
    tick()
    return () => clearInterval(timer)
  }, [end, isSeen])
  return left
}
