/*
 * Turns the list of closed days and periods into one sentence for the customer. Entry 0 of the
 * list is the day of the given clock, or of the current time without one, and each further entry
 * is a day later. The cases are tried from the shortest wording to the full list of days.
 */
import { addDays, timeOf, trueTime, weekdayOf } from '@/common/base-core/utilities/clock'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { BookingOffList } from './wire'

const allOff = '暂时关闭预约功能，敬请谅解！您也可以换家餐厅试试吧~'

/**
 * The characters start with Sunday at 0, so a Monday gives "（周一）".
 */
const weekday = (time: number) => `（周${'日一二三四五六'[weekdayOf(time)]}）`
const periods = (off: string[] = []) => (off.length > 0 ? `${off.join('、')}时段` : '')
const closing = (what: string) => (what ? `暂时关闭${what}预约功能，敬请谅解` : '')

/**
 * The first two days go by "今日" and "明日", later ones by date, such as "6月5日（周三）".
 */
const dayName = (time: number, index: number) =>
  (['今日', '明日'][index] ?? formatTime(time, 'MM月dd日', false)) + weekday(time)

function textOf(days: BookingOffList, today: number, allOffText: string): string {
  // Must come before the daily case, which a single day would also meet and which would leave out
  // its name.
  if (days.length === 1 && periods(days[0].off)) return closing(dayName(today, 0) + periods(days[0].off))
  if (days.every(({ offDay }) => offDay)) return allOffText
  // What is closed on every day needs no dates.
  const daily = periods(days[0].off)
  if (daily && days.every(({ offDay, off }) => !offDay && periods(off) === daily)) return closing(daily)
  // A day closed as a whole gives just its name, one closed in part adds its periods, and an open
  // day adds nothing. If no day is left, `closing` turns the empty text into an empty sentence.
  const closed = days.flatMap(({ offDay, off }, index) =>
    offDay || periods(off) ? [dayName(addDays(today, index), index) + (offDay ? '' : periods(off))] : [],
  )
  return closing(closed.join('、'))
}

/** What runs above a time picker when some days or periods cannot be booked. */
export function daypartMarqueeText(
  { bookingOffList = [], timeCur }: { bookingOffList?: BookingOffList; timeCur?: number | string },
  { disableBookingDesc }: { disableBookingDesc?: string } = {},
) {
  const text = textOf(
    bookingOffList,
    (timeCur && timeOf(timeCur)) || trueTime(),
    disableBookingDesc || allOff,
  )
  return { marqueeTextOriginal: text, marqueeText: text }
}
