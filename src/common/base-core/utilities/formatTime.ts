import { type Time, wallClock } from './clock'

/**
 * The restaurants' time in the pattern's words, each written once: "yyyy", "MM", "dd", "hh" (0 to 23), "mm" and
 * "ss". What is no time counts as now.
 */
export function formatTime(time?: Time | null, pattern = 'yyyy-MM-dd hh:mm:ss', pad = true): string {
  const wall = wallClock(time)
  const words = {
    MM: wall.getUTCMonth() + 1,
    dd: wall.getUTCDate(),
    hh: wall.getUTCHours(),
    mm: wall.getUTCMinutes(),
    ss: wall.getUTCSeconds(),
  }
  return Object.entries(words).reduce(
    (text, [word, value]) => text.replace(word, String(value).padStart(pad ? 2 : 1, '0')),
    pattern.replace('yyyy', String(wall.getUTCFullYear())),
  )
}
