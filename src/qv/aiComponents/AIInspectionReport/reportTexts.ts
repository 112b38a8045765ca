import { clockOf } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { formatTimeStamp } from '@/qv/orderDetails/model/times'

/** "2024年5月1日 18:30" */
export function formatDate(time?: string): string | false {
  if (!time) return false
  const stamp = formatTimeStamp(time)
  return `${formatTime(stamp, 'yyyy年MM月dd日', false)} ${clockOf(stamp)}`
}

/** The comment in quotation marks, cut where it is longer than so many characters. */
export const quoted = (comment: string, most: number) =>
  `“${comment.length > most ? `${comment.slice(0, most)}...` : comment}”`
