/**
 * The time in the pattern's words, each written once: "yyyy", "MM", "dd", "hh" (0 to 23), "mm" and "ss".
 * What is no time counts as now.
 */
export function formatTime(
  time?: Date | number | string | null,
  pattern = 'yyyy-MM-dd hh:mm:ss',
  pad = true,
): string {
  const given = new Date(time ?? Number.NaN)
  const date = Number.isNaN(given.getTime()) ? new Date() : given
  const words = {
    MM: date.getMonth() + 1,
    dd: date.getDate(),
    hh: date.getHours(),
    mm: date.getMinutes(),
    ss: date.getSeconds(),
  }
  return Object.entries(words).reduce(
    (text, [word, value]) => text.replace(word, String(value).padStart(pad ? 2 : 1, '0')),
    pattern.replace('yyyy', String(date.getFullYear())),
  )
}
