import { formatStampToDate, formatTimeStamp } from '@/qv/orderDetails/model/times'

/** "2024年5月1日 18:30" */
export function formatDate(time?: string): string | false {
  if (!time) return false
  const stamp = formatTimeStamp(time)
  const day = new Date(stamp)
  return `${day.getFullYear()}年${day.getMonth() + 1}月${day.getDate()}日 ${formatStampToDate(stamp, 'hh:mm')}`
}

/** The comment in quotation marks, cut where it is longer than so many characters. */
export const quoted = (comment: string, most: number) =>
  `“${comment.length > most ? `${comment.slice(0, most)}...` : comment}”`
