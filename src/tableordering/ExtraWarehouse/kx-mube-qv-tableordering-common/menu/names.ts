import type { TableMenuItem } from '@table/wire/menuItem'
import { specsOf } from './specs'

/** The name's part before the first blank and what follows it; empty without a name. */
export function getShowName(product?: TableMenuItem): string[] {
  const { type, productGroupName, tdKeyExtAttributeValues } = product ?? {}
  const name = (type === 'group' && productGroupName) || tdKeyExtAttributeValues?.showName || ''
  const [, head, rest = ''] = /^(\S+)(?:\s+(.*))?$/s.exec(name.trim()) ?? []
  return head ? [head, rest] : []
}

/** In one piece, for a line or a message. */
export const getSingleShowName = (product?: TableMenuItem): string =>
  getShowName(product).join('') || (product?.cnName ?? '')

/** How a single product is made, in brackets behind its name. */
export function madeAs({ tdKeyExtAttributeValues: attributes }: TableMenuItem): string {
  if (attributes?.menuFlag !== 'P') return ''
  const names = specsOf(attributes).map(({ name }) => name)
  if (attributes.specInfo) return `（${names.join('/')}）`
  const telling = names.filter((name) => name !== '无饼底' && name !== '无尺寸')
  return telling.length > 0 ? `(${telling.join('/')})` : ''
}

/** Characters of a name's first line where the card is narrow. */
export const COMPACT_NAME = 8

/** The two lines of a card's name. A name in one piece is cut after so many characters. */
export function getFoodName(product?: TableMenuItem, { most = 11 } = {}): string[] {
  if (!product) return []
  const [head = '', rest] = getShowName(product)
  const suffix = madeAs(product)
  if (rest) return [head, rest + suffix]
  const line = head + suffix
  return [line.slice(0, most), line.slice(most)]
}
