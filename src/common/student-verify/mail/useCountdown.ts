import { useEffect, useState } from 'react'
import { twoDigits } from '@/common/base-core/number'

/** The seconds until another code may be asked for, as two digits; nothing when that is now. */
export function useCountdown(): [left: string | undefined, start: () => void] {
  const [left, setLeft] = useState<number>()
  useEffect(() => {
    const timer = setInterval(() => setLeft((before) => (before ? before - 1 : undefined)), 1000)
    return () => clearInterval(timer)
  }, [])
  return [left === undefined ? undefined : twoDigits(left), () => setLeft(60)]
}
