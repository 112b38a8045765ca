import type { MenuItemAttributes, TableMenuItem } from '@table/wire/menuItem'
import { menuData } from './menuData'

interface NamedSpec {
  id: string
  name: string
}

/** "000" and an empty name say that there is none. */
const specOf = (text = ''): NamedSpec => {
  const [id, name = ''] = text.split('|||')
  return { id, name }
}

/** Every specification of a single product; else its base and its size, as far as it has them. */
export function specsOf({ specInfo, base, size }: MenuItemAttributes): NamedSpec[] {
  if (specInfo) return specInfo.split(',').map(specOf)
  return [base, size].map(specOf).filter(({ id, name }) => name && id !== '000')
}

/** How a variant is made: "9寸/手拍". A group has no text of its own. */
export function getSpecsInfo({
  keys,
  groupSpec,
  tdKeyExtAttributeValues: attributes,
}: TableMenuItem): string {
  if (!attributes || keys || groupSpec) return ''
  const [first, second, ...more] = specsOf(attributes).map(({ name }) => name)
  const isTurned = second && !menuData.specsOriginalOrder && attributes.basic_category?.endsWith('bisa')
  return (isTurned ? [second, first, ...more] : [first, second, ...more]).filter(Boolean).join('/')
}
