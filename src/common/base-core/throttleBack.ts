import { getCurrentPages, type PageInstance } from '@/platform/navigation/container'
import { nav } from './nav'

let last: { page?: PageInstance; time: number } = { time: 0 }

/** Goes back one page, or leaves by the caller's own way. A second tap on the same page does nothing. */
export function throttleBack(leave: () => unknown = () => nav.navigateBack()) {
  const page = getCurrentPages().at(-1)
  const time = Date.now()
  if (page === last.page && time - last.time < 3000) return
  last = { page, time }
  leave()
}
