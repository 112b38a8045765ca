/*
 * Turns review records from the server into rows that can be drawn without further checks, and
 * decides what stands below the list. Missing or odd fields become empty texts, empty lists, 0 or
 * null here, so the components need not know the wire format. The functions keep no state.
 */
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { ThemeKey } from './theme'
import type { ReviewRecord } from './wire'

export interface ReviewRow {
  id: string
  userName: string
  reviewDate: string
  score: number
  /** Null when the dishes were not rated. */
  productScore: number | null
  tags: string[]
  dishTags: string[]
  productName: string
  dishInfo: string
  text: string
}

/** Nobody's name is read in full. */
function maskedName(nickName: unknown): string {
  // Spreading splits by code points, so an emoji in front is not cut in half. One star stands for
  // each further character, and a name of one character stays as it is.
  const [first, ...others] = [...String(nickName ?? '').trim()]
  return first ? first + '*'.repeat(others.length) : '匿名用户'
}

function dateOf(value: string | number): string {
  const text = String(value).trim()
  if (typeof value === 'number' || /^\d+$/.test(text)) {
    const time = Number(value)
    // Ten digits are taken as seconds and multiplied by 1000, so 1709611200 becomes 1709611200000;
    // any other length is taken as milliseconds.
    const inMilliseconds = String(Math.trunc(time)).length === 10 ? time * 1000 : time
    if (!Number.isNaN(new Date(inMilliseconds).getTime())) return formatTime(inMilliseconds, 'yyyy-MM-dd')
  }
  // Text such as "2024-03-05 18:20:00" keeps its first ten characters, the day. Numbers that make
  // no valid date end here too.
  return String(value).slice(0, 10)
}

export function formatReviewDate(value: string | number | null | undefined, theme: ThemeKey = 'ZDK'): string {
  if (value === undefined || value === null || value === '') return ''
  const date = dateOf(value)
  const [year, month, day] = date.split('-')
  // A date without hyphens, such as "2024/03/05", does not split into three parts and is shown
  // unchanged.
  return theme === 'QV' && year && month && day ? `${year}年${month}月${day}日消费` : date
}

const dishesOf = ({ productImgs }: ReviewRecord) => [
  ...new Set((productImgs ?? []).flatMap(({ productName }) => productName || [])),
]

export const getDishInfo = (record: ReviewRecord): string =>
  dishesOf(record).join('，') || record.productName || ''

function finite(value: unknown): number | null {
  // Number(null) and Number('') are both 0, which would pass for a real rating; the NaN and the
  // check for empty text turn them into null.
  const number = Number(value ?? Number.NaN)
  return Number.isFinite(number) && value !== '' ? number : null
}

export function mapReviewItem(record: ReviewRecord, theme: ThemeKey = 'ZDK'): ReviewRow {
  const { qrId, answerTime, orderTime, productName = '' } = record
  const dishes = dishesOf(record)
  return {
    id: String(qrId || answerTime || orderTime || Date.now()),
    userName: maskedName(record.nickName),
    reviewDate: formatReviewDate(orderTime, theme),
    score: finite(record.score) ?? 0,
    productScore: finite(record.productScore),
    tags: record.tags ?? [],
    dishTags: dishes.length > 0 ? dishes : [productName].filter(Boolean),
    productName,
    dishInfo: getDishInfo(record),
    text: record.text ?? '',
  }
}

export type ListStatus = 'hasMore' | 'folded' | 'empty' | 'hidden'

/** What stands below the list. Both the usual reviews and those that are kept apart come in pages. */
export function getListStatus(
  list: unknown[],
  page = 1,
  pageCount = 0,
  hasFolded = false,
  foldedShown = false,
  foldedList: unknown[] = [],
  foldedPage = 1,
  foldedPageCount = 0,
): ListStatus {
  // The order matters: the usual pages run out first, then folded reviews are offered, then their
  // own pages are loaded.
  if (page < pageCount) return 'hasMore'
  if (hasFolded && !foldedShown) return 'folded'
  if (foldedShown && foldedPage < foldedPageCount) return 'hasMore'
  // Folded reviews count only once shown: no usual ones and one unfolded make 1, hence 'hidden'
  // and not 'empty'.
  return list.length + (foldedShown ? foldedList.length : 0) === 0 ? 'empty' : 'hidden'
}
