import { useEffect } from 'react'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { loadOrderDetail } from './loading'

const orderStep = 10_000

const askAgain = () => loadOrderDetail({ silent: true })

/** The next question waits for the answer to the last, so that a slow network is not flooded. */
export function useRepeated(isWanted: boolean, step: number, ask: () => Promise<unknown>) {
  useEffect(() => {
    if (!isWanted) return
    let isOver = false
    let timer = setTimeout(async function again() {
      await ask()
      if (!isOver) timer = setTimeout(again, step)
    }, step)
    return () => {
      isOver = true
      clearTimeout(timer)
    }
  }, [isWanted, step, ask])
}

/** Keeps the order as the server has it while something is under way and the page is on the screen. */
export function useFollowedOrder(isUnderWay: boolean) {
  useRepeated(usePageVisible() && isUnderWay, orderStep, askAgain)
}
