import { useEffect, useRef, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { throttleBack } from '@/common/base-core/throttleBack'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'
import { askToLeave } from '@/qv/ordering-shared/askToLeave'

type GetDetail<Detail> = () => Promise<Detail | null | undefined>

/**
 * What the pages of a set meal and of a half-and-half pizza have in common. The opener hands the product over,
 * or a way to fetch it: `detail` is undefined while it is awaited, and null when there is none.
 */
export function useProductPage<Detail>(given: Detail | undefined, getDetail?: GetDetail<Detail>) {
  const [detail, setDetail] = useState<Detail | null | undefined>(given)
  useEffect(() => {
    if (!given)
      Promise.resolve(getDetail?.()).then(
        (fetched) => setDetail(fetched ?? null),
        () => setDetail(null),
      )
  }, [given, getDetail])

  const [defaultName] = useState(() => getCurrentInstance().router?.params.name as string | undefined)

  // The way back and the hand-over of the product can cross; only one of them leaves the page.
  const hasLeft = useRef(false)
  function leave(goBack: () => unknown = () => nav.navigateBack()) {
    if (!hasLeft.current) goBack()
    hasLeft.current = true
  }

  const hasChosen = useRef(false)
  const isTaken = useRef(false)
  /** For the opener's way to take what was chosen: whoever leaves meanwhile loses nothing. */
  const handingOver =
    <Given extends unknown[]>(take?: (...given: Given) => unknown) =>
    async (...given: Given) => {
      isTaken.current = true
      try {
        return await take?.(...given)
      } finally {
        isTaken.current = false
      }
    }

  function goBack(report: () => void) {
    const go = () =>
      throttleBack(() => {
        report()
        leave()
      })
    if (hasChosen.current && !isTaken.current) askToLeave('已选的餐品不会保留', go, { stay: '继续选择' })
    else go()
  }

  return {
    detail,
    defaultName,
    leave,
    handingOver,
    /** The customer's way back. */
    goBack,
    noteChoice(has: boolean) {
      hasChosen.current = has
    },
  }
}
