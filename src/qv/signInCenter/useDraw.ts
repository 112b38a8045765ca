import { useRef } from 'react'
import { useOneAtATime } from '@/platform/oneAtATime'
import { uuid } from '@/qv/ordering-shared/commonUtils'
import { loadPrizeList, type PrizeList } from './loadPrizeList'
import { toReward } from './rewards'
import type { SignCentre } from './wire'

/**
 * Draws once for each chance. After a lost answer the prize may have been drawn all the same, so the history is asked
 * before the next try.
 */
export function useDraw(onPrizes: (list: PrizeList) => void) {
  const unanswered = useRef<{ requestId: string; known: number }>(undefined)
  return useOneAtATime(async ({ drawReward, drawn }: SignCentre) => {
    const rewards = [toReward(drawReward)]
    if (unanswered.current) {
      const later = await loadPrizeList(rewards, false, { known: unanswered.current.known })
      if (!later) return
      if (later.prizes.length > 0) {
        unanswered.current = undefined
        return onPrizes(later)
      }
    }
    unanswered.current ??= { requestId: uuid(0), known: drawn }
    const list = await loadPrizeList(rewards, true, unanswered.current)
    if (!list) return
    unanswered.current = undefined
    onPrizes(list)
  })
}
