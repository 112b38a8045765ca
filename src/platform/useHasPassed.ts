import { useEffect, useState } from 'react'

/** Whether so many milliseconds have passed since the component came. */
export function useHasPassed(time: number): boolean {
  const [hasPassed, setPassed] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setPassed(true), time)
    return () => clearTimeout(timer)
  }, [time])
  return hasPassed
}
