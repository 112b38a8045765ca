import { useEffect, useRef, useState } from 'react'
import { wantsMotion } from '@/platform/motion'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useLatest } from '@/platform/useLatest'

export interface GamePrize {
  id?: string
  name: string
  /** A small picture: on a drum, in the claw, on the wheel. */
  image: string
}

export interface LuckyGameProps {
  /** Of the campaign's page; the draw button is reported with them. */
  params: { cid?: string; channel?: string }
  prizes: readonly GamePrize[]
  /** The campaign's picture of the machine, or of the wheel's disc. */
  background: string
  /** How many draws are left, and what one costs. */
  chances: string
  cost: string
  /** Nothing can be touched. */
  disabled?: boolean
  /** Asked at the tap. Whoever says no tells the customer why, and the machine stands still. */
  mayDraw?: () => boolean | Promise<boolean>
  /** Draws. The game runs until there is an answer: the prize, or nothing. */
  onDraw: () => Promise<GamePrize | undefined>
  /** The game stands still, on the prize if there is one. */
  onEnd?: (prize?: GamePrize) => void
}

type DrawProps = Pick<LuckyGameProps, 'mayDraw' | 'onDraw' | 'onEnd'>

interface Round {
  /** Sets the game in motion. It goes on until `land`. */
  start: () => Promise<void> | void
  /** Brings it to rest. */
  land: (prize?: GamePrize) => Promise<void> | void
}

/**
 * One draw, from the tap until the machine stands still. Taps in between are no draws. Whoever leaves in the
 * middle has the prize all the same, but nobody is told here.
 */
export function useRound({ mayDraw, onDraw, onEnd }: DrawProps, round: Round) {
  const [isRunning, setRunning] = useState(false)
  const isHere = useRef(true)
  const latest = useLatest({ ...round, onEnd })
  useEffect(() => {
    isHere.current = true
    return () => {
      isHere.current = false
    }
  }, [])

  const play = useOneAtATime(async () => {
    if ((await mayDraw?.()) === false) return
    setRunning(true)
    const answer = onDraw().catch((error) => void console.warn('The draw failed.', error))
    const [prize] = await Promise.all([answer, latest.current.start()])
    if (!isHere.current) return
    await latest.current.land(prize)
    if (!isHere.current) return
    setRunning(false)
    latest.current.onEnd?.(prize)
  })
  return { isRunning, play }
}

/** A moment to look at something; none for who wants no motion. */
export const pause = (duration: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, wantsMotion() ? duration : 0))
