import { useEffect, useRef } from 'react'
import { oru } from '@/common/base-core/oru'

/** For a prize whose answer may come after the customer has closed the offer: they hear where it lies. */
export function useUnseenPrize() {
  const isLeft = useRef(false)
  useEffect(() => {
    isLeft.current = false
    return () => {
      isLeft.current = true
    }
  }, [])
  return () => {
    if (isLeft.current) oru.showToast('奖品已放入卡包')
  }
}
