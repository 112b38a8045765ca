import { fetchJSON } from '@/common/network/fetchJSON'

const files = new Map<string, Promise<any>>()

/** A JSON file, fetched once for as long as the app runs. A failure is forgotten, so that the next call tries again. */
export function fetchJsonCached<Content = unknown>(url: string): Promise<Content> {
  const known = files.get(url)
  if (known) return known
  const asked = fetchJSON<Content>(url, undefined, undefined, false)
  files.set(url, asked)
  asked.catch(() => files.delete(url))
  return asked
}
