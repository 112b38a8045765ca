/**
 * Reads commit dates and words the age and weekday of a day for headings. Commit dates go from
 * git's form through an ISO string into a Date, with null for what cannot be read; the two wording
 * functions take a "YYYY-MM-DD" day and give an empty string for an invalid one.
 */
const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec']
const commitDate = /^[A-Z][a-z]{2} ([A-Z][a-z]{2}) (\d{1,2}) (\d{2}:\d{2}:\d{2}) (\d{4}) \+(\d{2})(\d{2})$/

/** Reads a date as git prints it: "Tue Aug 25 10:57:42 2026 +0800". */
export function parseCommitDate(text: string): Date | null {
  // Without a match all parts are undefined, so the month check below also catches text of a
  // wholly different form.
  const [, month, day, time, year, hours, minutes] = commitDate.exec(text) ?? []
  if (!months.includes(month)) {
    console.log(`无法解析日期字符串：${text}`)
    return null
  }
  const monthNumber = String(months.indexOf(month) + 1).padStart(2, '0')
  const date = new Date(`${year}-${monthNumber}-${day.padStart(2, '0')}T${time}+${hours}:${minutes}`)
  // The pattern checks digits, not ranges: "Aug 41" passes it and is only caught here, as an
  // invalid Date.
  if (!Number.isNaN(date.getTime())) return date
  console.log(`日期解析失败：${text}`)
  return null
}

const hour = 3_600_000

/** How long ago the day began, in words. */
export function relativeAge(day: string, now = Date.now()): string {
  // A day without a time is read as midnight UTC. From 2026-08-15 to 2026-08-25T00:30Z that is 240
  // full hours, so 10 days, worded as one week.
  const hours = Math.floor((now - new Date(day).getTime()) / hour)
  if (Number.isNaN(hours)) return ''
  if (hours < 24) return `${hours}小时前`
  const days = Math.floor(hours / 24)
  if (days === 1) return '昨天'
  if (days === 2) return '前天'
  if (days < 7) return `${days}天前`
  if (days < 30) return `${Math.floor(days / 7)}周前`
  if (days < 365) return `${Math.floor(days / 30)}月前`
  return `${Math.floor(days / 365)}年前`
}

export function weekday(day: string, now = new Date()): string {
  const date = new Date(day)
  if (Number.isNaN(date.getTime())) return ''
  if (date.toDateString() === now.toDateString()) return '今天'
  // The day was read as UTC, so its weekday must be taken in UTC too; west of Greenwich the local
  // weekday would be one too early.
  return `周${'日一二三四五六'[date.getUTCDay()]}`
}
