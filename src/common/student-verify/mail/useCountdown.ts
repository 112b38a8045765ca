import { useEffect, useState } from 'react'

/** The seconds until another code may be asked for, as two digits; nothing when that is now. */
export function useCountdown(): [left: string | undefined, start: () => void] {
  const [left, setLeft] = useState<number>()
  useEffect(() => {
    const timer = setInterval(() => setLeft((before) => (before ? before - 1 : undefined)), 1000)
    return () => clearInterval(timer)
  }, [])
  return [left === undefined ? undefined : String(left).padStart(2, '0'), () => setLeft(60)]
}
