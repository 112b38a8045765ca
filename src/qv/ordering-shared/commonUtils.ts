import { retainPoint } from '@/common/base-core/number'
import { RATIO, WINDOW_WIDTH } from '@/qv/common-components/common/commonComponentsConstants'

const letters = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz'

function randomText(alphabet: string, length = 1): string {
  return Array.from({ length }, () => alphabet[Math.floor(Math.random() * alphabet.length)]).join('')
}

/** Random letters, among the first `radix` of the alphabet; without a length, in the shape of a UUID. */
export function uuid(length = 8, radix = 16): string {
  if (length > 0) return randomText(letters.slice(0, radix || letters.length), length)
  return 'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) =>
    randomText(place === 'x' ? letters.slice(0, 16) : letters.slice(8, 12)),
  )
}

export const getRandomId = (prefix = ''): string => `${prefix}_${randomText('0123456789', 6)}`

export const getRandomStyleName = (): string => randomText(letters.slice(26), 10)

/** A decoy frame for a rolling number. The narrow digits stay, so that its width does not jump. */
export function random_number(value: number | string): string | 0 {
  if (!Number(value)) return 0
  return [...String(value)]
    .reverse()
    .map((digit) => ('17'.includes(digit) ? digit : randomText('02345689')))
    .join('')
}

/** A size of the 750-wide design in screen points, not snapped to pixels: for sums of many sizes. */
export const transformSize = (size: number): number => retainPoint(size / RATIO, 3)

export function makeQueryStr(params: Record<string, unknown>): string {
  return Object.entries(params)
    .map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`)
    .join('&')
}

export function delHtmlTag(html?: string | null): string {
  return (html ?? '')
    .replace(/<\/p>|<br>/g, '\n')
    .replaceAll('&nbsp;', ' ')
    .replace(/<[^>]*>/g, '')
}

/** Whether two items hold equal values under the key. */
export function hasDuplicate<Item>(list: Item[] | null | undefined, key: keyof Item): boolean {
  if (!Array.isArray(list)) return false
  return new Set(list.map((item) => JSON.stringify(item?.[key]))).size < list.length
}

/** Whether the lists hold other items, or with a key other values under it, at some position. */
export function isDifferent<Item>(one: Item[] = [], other: Item[] = [], key?: keyof Item): boolean {
  const compared = (item: Item) => (key ? item?.[key] : item)
  return one.length !== other.length || one.some((item, index) => compared(item) !== compared(other[index]))
}

/** A title in one or two lines of six characters. */
export function specMainTitle(title = ''): string[] {
  if (title.length <= 6) return [title]
  return [title.slice(0, 6), title.length <= 12 ? title.slice(6) : `${title.slice(6, 11)}...`]
}

/** A row of tabs while its labels are measured; sizes but `left` and `toScroll` are design units. */
export interface TabRow {
  /** Where the next label begins. */
  left: number
  gap?: number
  /** A label's inner spacing. */
  pd?: number
  /** Of a character. */
  size?: number
  /** What the row is narrower than the window. */
  s?: number
  /** By label, the scroll offset that puts it in the middle. */
  toScroll?: number[]
}

/** Adds the next label to the row. Its width is reckoned from its characters, so nothing has to be drawn first. */
export function labelScrollToCenter(row: TabRow, label: string, index: number) {
  const { gap = 16, pd = 48, size = 28, s = 0 } = row
  const halfWide = label.replace(/[\u4e00-\u9fa5]/g, '').length
  const width = transformSize((label.length - halfWide / 2) * size + pd)
  const spare = Math.max(0, WINDOW_WIDTH - transformSize(s) - width)
  row.toScroll ??= []
  row.toScroll[index] = Math.max(0, row.left - spare / 2)
  row.left += transformSize(gap) + width
}

/** Where the element stands that matches the selector, or with `selectAll` each of them. */
export async function waitSelectorQuery({ query, selectAll }: { query: string; selectAll?: boolean }) {
  const places = Array.from(document.querySelectorAll(query), (element) => element.getBoundingClientRect())
  return selectAll ? places : places[0]
}

/** How far the page itself has scrolled. */
export async function delayGetScrollOffset() {
  const { scrollTop, scrollLeft } = document.documentElement
  return { scrollTop, scrollLeft }
}
