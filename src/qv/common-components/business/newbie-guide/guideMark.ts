import { getStorageSync } from '@/platform/storage'

/** What remembers that the guide was finished or skipped. */
export const guideMark = (way: string) => `GUIDE_STATE_${way}`

export function isGuideDue(way: string): boolean {
  try {
    return !getStorageSync(guideMark(way))
  } catch {
    return false
  }
}
