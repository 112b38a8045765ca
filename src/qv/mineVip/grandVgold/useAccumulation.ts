import { useEffect, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { useOneAtATime } from '@/platform/oneAtATime'
import { vipDataService } from '@/qv/mineVip/vipDataService'
import type { AccumulationRecord } from '@/qv/mineVip/wire'
import { useOtherCustomer } from '@/qv/myHome/useOtherCustomer'

interface Accumulation {
  grandList: AccumulationRecord[]
  /** The page that is asked for next. A page that failed is asked for again. */
  pageNum: number
  /** There are no further pages. */
  isVoid: boolean
  isFailed: boolean
  /** Nobody is signed in; the next try asks for it. */
  isGuest?: boolean
}

const pageSize = 20
const empty: Accumulation = { grandList: [], pageNum: 1, isVoid: false, isFailed: false }
const nobody: Accumulation = { ...empty, isFailed: true, isGuest: true }

/** What has counted towards the member's level, page by page. */
export function useAccumulation() {
  const [state, setState] = useState(empty)
  const load = useOneAtATime(async (before: Accumulation) => {
    const { grandList, pageNum, isVoid } = before
    if (isVoid) return
    setState({ ...before, isFailed: false, isGuest: false })
    try {
      const page = await asMember((token) =>
        vipDataService.getData({ key: 'queryAccumulation', params: { token, pageNum, pageSize } }),
      )
      if (!page) return setState(nobody)
      // An order that came meanwhile has moved the others on.
      const known = new Set(grandList.map(({ id }) => id))
      const { list: entries = [] } = page
      const list = [...grandList, ...entries.filter(({ id }) => !known.has(id))]
      const isLast = entries.length < pageSize || list.length >= page.total
      setState({ grandList: list, pageNum: pageNum + 1, isVoid: isLast, isFailed: false })
    } catch (error) {
      console.warn('useAccumulation', error)
      setState({ ...before, isFailed: true })
    }
  })
  const loadMore = () => load(state)
  useEffect(() => void load(empty), [])
  useOtherCustomer((user) => (user ? load(empty) : setState(nobody)))
  return { ...state, loadMore }
}
