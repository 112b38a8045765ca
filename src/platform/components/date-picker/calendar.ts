/** A day as its text, "2001-02-28", which sorts by time and knows no time zone. */
export type Day = string

export type Parts = [year: number, month: number, day: number]

export const partsOf = (day: Day): Parts => day.split('-').map(Number) as Parts

const dayOf = ([year, month, day]: Parts): Day =>
  [String(year).padStart(4, '0'), ...[month, day].map((part) => String(part).padStart(2, '0'))].join('-')

const daysIn = (year: number, month: number) => new Date(Date.UTC(year, month, 0)).getUTCDate()

export interface Range {
  min: Day
  max: Day
}

const within = (day: Day, { min, max }: Range): Day => (day < min ? min : day > max ? max : day)

/** The nearest day of the calendar within the range: 31 February is the month's last. */
export function nearestDay([year, month, day]: Parts, range: Range): Day {
  return within(dayOf([year, month, Math.min(day, daysIn(year, month))]), range)
}

const counted = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index)

/** What can be chosen for each part while the others stay as they are. */
export function choicesAt(
  day: Day,
  { min, max }: Range,
): [years: number[], months: number[], days: number[]] {
  const [year, month] = partsOf(day)
  const [from, to] = [partsOf(min), partsOf(max)]
  const isFirstYear = year === from[0]
  const isLastYear = year === to[0]
  return [
    counted(from[0], to[0]),
    counted(isFirstYear ? from[1] : 1, isLastYear ? to[1] : 12),
    counted(
      isFirstYear && month === from[1] ? from[2] : 1,
      isLastYear && month === to[1] ? to[2] : daysIn(year, month),
    ),
  ]
}
