import { useEffect, useRef, useState } from 'react'
import { useLatest } from '@/platform/useLatest'
import { trackExposure } from './tracking'

interface CreditWatch {
  /** The balance before the recharge, unless it could not be read. */
  balanceAmount?: number
  /** Nothing when it cannot be read. */
  readBalance: () => Promise<number | undefined>
  onCredit: () => void
}

const seconds = 5
const readAt = [3, 0]

/**
 * Counts down while it looks for the credit. Only two known balances are compared: without one from before
 * the recharge, the first that can be read takes its place. An answer after the time-out still counts.
 */
export function useCountDown(watch: CreditWatch) {
  const [round, setRound] = useState(0)
  const [count, setCount] = useState(seconds)
  const latest = useLatest(watch)
  const before = useRef(watch.balanceAmount)
  const isOver = useRef(false)

  useEffect(() => {
    isOver.current = false
    return () => {
      isOver.current = true
    }
  }, [])

  // biome-ignore lint/correctness/useExhaustiveDependencies: each round counts anew
  useEffect(() => {
    let left = seconds
    async function look() {
      const balance = await latest.current.readBalance()
      if (balance === undefined || isOver.current) return
      before.current ??= balance
      if (balance <= before.current) return
      isOver.current = true
      latest.current.onCredit()
    }
    const timer = setInterval(() => {
      if (isOver.current) return clearInterval(timer)
      setCount(--left)
      if (readAt.includes(left)) look()
      if (left >= 0) return
      clearInterval(timer)
      trackExposure('paymentcompletedfloating_page', { type: '到账超时' })
    }, 1000)
    return () => clearInterval(timer)
  }, [round])

  function onCountDown() {
    setCount(seconds)
    setRound(round + 1)
  }
  return { count, isTimedOut: count < 0, onCountDown }
}
