import { twoDigits } from '@/common/base-core/number'

/** Seconds as a text such as "MM:SS"; the largest unit in the pattern takes all that is above it. */
export function formatDuration(seconds: number, pattern: string): string {
  const total = Math.ceil(seconds)
  const hours = Math.floor(total / 3600)
  const minutes = Math.floor((pattern.includes('H') ? total % 3600 : total) / 60)
  const rest = pattern.includes('MM') ? total % 60 : total
  return pattern
    .replace('HH', twoDigits(hours))
    .replace('H', String(hours))
    .replace('MM', twoDigits(minutes))
    .replace('SS', twoDigits(rest))
    .replace('S', String(rest))
}

/** The same for a length that nobody knows yet. */
export const formatDurationUnknown = (pattern: string): string =>
  ['HH', 'H', 'MM', 'SS', 'S'].reduce((text, unit) => text.replace(unit, '--'), pattern)
