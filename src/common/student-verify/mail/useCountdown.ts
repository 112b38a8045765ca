import { useEffect, useState } from 'react'
import { twoDigits } from '@/common/base-core/number'

const wait = 60

/** The seconds until another code may be asked for, as two digits; nothing when that is now. */
export function useCountdown(startedAt = 0): [left: string | undefined, start: () => void] {
  const [left, setLeft] = useState<number | undefined>(() => {
    const rest = wait - Math.floor((Date.now() - startedAt) / 1000)
    return rest > 0 ? rest : undefined
  })
  useEffect(() => {
    const timer = setInterval(() => setLeft((before) => (before ? before - 1 : undefined)), 1000)
    return () => clearInterval(timer)
  }, [])
  return [left === undefined ? undefined : twoDigits(left), () => setLeft(wait)]
}
