import { useEffect, useRef, useState } from 'react'
import { useLatest } from '@/platform/useLatest'
import { getFlyCountRollStartDelay } from './fly/giftFlyEngine'

const tipDuration = 3000

export const rollDuration = (steps: number) => Math.abs(steps) * 120

/** What a gift's action may answer to say how many coupons there are now. */
type RewardResult = { targetCount?: number; countDelta?: number; obtainedCount?: number }

export function resolveRewardTargetCount(result: unknown, current: number, fallback: number): number {
  const { targetCount, countDelta, obtainedCount }: RewardResult = Object(result)
  const counts = [targetCount, current + Number(countDelta), obtainedCount]
  return counts.find((count) => Number.isFinite(count)) ?? fallback
}

/** A wait that is given up with the card. */
function useWait() {
  const [timers] = useState(() => new Set<ReturnType<typeof setTimeout>>())
  useEffect(() => () => timers.forEach(clearTimeout), [timers])
  return (duration: number) => new Promise((resolve) => timers.add(setTimeout(resolve, duration)))
}

/** The badge's number: it rolls while a gift flies to it, and otherwise follows the host upwards. */
export function useRewardSequence(obtainedCount: number) {
  const [count, setCount] = useState(obtainedCount)
  const [followed, setFollowed] = useState(obtainedCount)
  const [rollsTo, setRollsTo] = useState<number>()
  const [isRunning, setRunning] = useState(false)
  const [showsTip, setShowsTip] = useState(false)
  const isOwned = useRef(false)
  const current = useLatest(count)
  const wait = useWait()

  if (!isRunning && obtainedCount !== followed) {
    setFollowed(obtainedCount)
    setCount(Math.max(count, obtainedCount))
  }

  useEffect(() => {
    if (!showsTip || isRunning) return
    const timer = setTimeout(() => setShowsTip(false), tipDuration)
    return () => clearTimeout(timer)
  }, [showsTip, isRunning])

  async function roll(target: number, flight?: Promise<unknown>) {
    if (target === current.current) return
    if (flight) await Promise.race([flight, wait(getFlyCountRollStartDelay())])
    setRollsTo(target)
    await wait(rollDuration(target - current.current))
    setCount(target)
    setRollsTo(undefined)
  }

  /** Answers whether the sequence was this call's: one that comes while another runs only flies. */
  async function run(target: number, flight?: Promise<unknown>): Promise<boolean> {
    if (isOwned.current) {
      await flight
      return false
    }
    isOwned.current = true
    setRunning(true)
    await Promise.all([flight, roll(target, flight)])
    isOwned.current = false
    setRunning(false)
    setShowsTip(true)
    return true
  }

  return { count, rollsTo, isRunning, showsTip, run }
}
