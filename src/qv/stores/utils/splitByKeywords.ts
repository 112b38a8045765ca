import { asPattern } from '@/common/base-core/utilities/asPattern'

/** The text in pieces, of which every second is the keyword. */
export function splitByKeywords(text: unknown, keyword?: string, { anyCase = false } = {}): string[] {
  if (typeof text !== 'string') return []
  return keyword ? text.split(new RegExp(`(${asPattern(keyword)})`, anyCase ? 'i' : '')) : [text]
}
