import { useEffect, useState } from 'react'
import { oru } from '@/common/base-core/oru'
import { useOneAtATime } from '@/platform/oneAtATime'
import { reviewApi } from './ReviewApi'
import { getListStatus, mapReviewItem, type ReviewRow } from './reviews'
import type { ThemeKey } from './theme'
import type { ReviewPage } from './wire'

interface Loaded {
  rows: ReviewRow[]
  page: number
  pageCount: number
}

interface Reviews {
  usual: Loaded
  /** Those that are kept apart, once the customer wants them too. */
  folded?: Loaded
  hasFolded: boolean
  score?: number
}

/** Two reviews of the same moment may come without ids, and are two all the same. */
function joined(before: ReviewRow[], { list }: ReviewPage, kind: string, theme: ThemeKey): ReviewRow[] {
  const rows = list.map((record, index) => {
    const row = mapReviewItem(record, theme)
    return { ...row, id: record.qrId ? row.id : `${kind}-${before.length + index}-${row.id}` }
  })
  const known = new Set(before.map(({ id }) => id))
  // A review that was written meanwhile pushes the last one of a page onto the next.
  return [...before, ...rows.filter(({ id }) => !known.has(id))]
}

const next = (last: Loaded | undefined, answer: ReviewPage, kind: string, theme: ThemeKey): Loaded => ({
  rows: joined(last?.rows ?? [], answer, kind, theme),
  page: (last?.page ?? 0) + 1,
  pageCount: answer.pageCount,
})

/** The reviews of a store, page by page. */
export function useReviews(storeCode: string, theme: ThemeKey) {
  const [reviews, setReviews] = useState<Reviews>()
  const [isFailed, setFailed] = useState(false)

  const begin = useOneAtATime(async () => {
    setFailed(false)
    try {
      const first = await reviewApi.reviews({ storeCode, page: 1 })
      setReviews({
        usual: next(undefined, first, 'usual', theme),
        hasFolded: Boolean(first.hasFolded),
        score: first.score,
      })
    } catch (error) {
      console.warn('The reviews could not be read.', error)
      setFailed(true)
    }
  })
  useEffect(() => void begin(), [])

  /** The next page, or the first of those that are kept apart. What is there stays when it fails. */
  const more = useOneAtATime(async () => {
    if (!reviews) return
    const { usual, folded } = reviews
    const isUsual = usual.page < usual.pageCount
    const last = isUsual ? usual : folded
    try {
      const answer = await reviewApi.reviews({
        storeCode,
        page: (last?.page ?? 0) + 1,
        ...(!isUsual && { folded: true }),
      })
      const loaded = next(last, answer, isUsual ? 'usual' : 'folded', theme)
      setReviews({ ...reviews, ...(isUsual ? { usual: loaded } : { folded: loaded }) })
    } catch (error) {
      console.warn('More reviews could not be read.', error)
      oru.showToast('没有加载出来，请再试一次')
    }
  })

  const { usual, folded, hasFolded, score } = reviews ?? {}
  const status =
    usual &&
    getListStatus(
      usual.rows,
      usual.page,
      usual.pageCount,
      hasFolded,
      Boolean(folded),
      folded?.rows,
      folded?.page,
      folded?.pageCount,
    )
  return { rows: [...(usual?.rows ?? []), ...(folded?.rows ?? [])], status, score, isFailed, begin, more }
}
