import { useState } from 'react'
import { oru } from '@/common/base-core/oru'
import type { PrizeList } from './loadPrizeList'

interface Shown extends PrizeList {
  title: string
}

/** The prizes that lie over the page. Those with a jump file come once the customer has seen what it shows. */
export function usePrizeLayer() {
  const [shown, setShown] = useState<Shown>()
  return {
    shown,
    show(list: PrizeList, title = '恭喜你获得') {
      setShown(list.prizes.length > 0 ? { ...list, title } : undefined)
    },
    endJump: () => setShown((last) => last && { ...last, jumpFile: undefined }),
    close: () => setShown(undefined),
    showHistory(list: PrizeList) {
      if (list.prizes.length === 0) oru.showToast('还没有抽到奖品，连续签到7天就能抽')
      else setShown({ ...list, title: '我的奖品' })
    },
  }
}

export type PrizeLayerState = ReturnType<typeof usePrizeLayer>
