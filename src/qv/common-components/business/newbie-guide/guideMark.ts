import { getStorageSync } from '@/platform/storage'

declare module '@/platform/events' {
  interface AppEvents {
    /** The guide was finished or skipped, and what lies under it can be seen. */
    newbieGuideOver: []
  }
}

/** What remembers that the guide was finished or skipped. */
export const guideMark = (way: string) => `GUIDE_STATE_${way}`

export function isGuideDue(way: string): boolean {
  try {
    return !getStorageSync(guideMark(way))
  } catch {
    return false
  }
}
