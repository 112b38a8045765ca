import { twoDigits } from '@/common/base-core/number'

/** In a format of "MM", "DD", "HH", "mm" and "ss". The largest unit in it is the total: 75 minutes are "75:00". */
export function formatDuration(duration: number, format: string): string {
  const seconds = Math.floor(duration / 1000)
  const minutes = Math.floor(seconds / 60)
  const hours = Math.floor(minutes / 60)
  const days = Math.floor(hours / 24)
  const below = (unit: string, count: number, size: number) => (format.includes(unit) ? count % size : count)
  const counts = {
    MM: Math.floor(days / 30),
    DD: below('MM', days, 30),
    HH: below('DD', hours, 24),
    mm: below('HH', minutes, 60),
    ss: below('mm', seconds, 60),
  }
  return Object.entries(counts).reduce((text, [unit, count]) => text.replace(unit, twoDigits(count)), format)
}
