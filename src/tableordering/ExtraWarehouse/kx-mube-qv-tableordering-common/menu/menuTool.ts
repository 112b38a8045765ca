import type { FilterCondition, FilterTab, TableMenuItem } from '@table/wire/menuItem'
import {
  type MenuChildClass,
  type MenuRow,
  type MenuSection,
  type ProductSource,
  productOf,
} from './menuData'
import { getOperateType, getSellFlag } from './sale'

export const getMenuMode = ({ children }: Pick<MenuSection, 'children'>) => (children?.length ? 2 : 1)

export const getScreenMode = ({ filterCondition }: Pick<MenuSection, 'filterCondition'>) =>
  Boolean(filterCondition?.conditions?.length)

/** Every class has the whole header. */
export const getDisplayMode = () => 0

export const modesOf = (section: Pick<MenuSection, 'children' | 'filterCondition'>) => ({
  displayMode: getDisplayMode(),
  screenMode: getScreenMode(section),
  menuMode: getMenuMode(section) as 1 | 2,
})

/** The keys that are on sale at this hour, what is sold out last. */
export function setSoldOutItemList<Key extends { linkId: string }>(source: ProductSource, keys: Key[]) {
  const onSale = keys.filter(({ linkId }) => getSellFlag(productOf(linkId, source)))
  const isSoldOut = ({ linkId }: Key) => getOperateType(productOf(linkId, source) as TableMenuItem) !== 0
  const soldOutItemList = onSale.filter(isSoldOut)
  const available = onSale.filter((key) => !isSoldOut(key))
  return {
    _keys: [...available, ...soldOutItemList],
    haveFoodInfo: available.length > 0,
    soldOutItemList,
  }
}

export interface FilledTab extends FilterTab {
  /** What passes, in a class without secondary classes and in one with them. */
  keys?: MenuRow[]
  children?: MenuChildClass[]
}

const ALL_TAB: FilterTab = { code: '0', name: '全部', showName: '全部', order: 0 }

function passesTab(row: MenuRow, { code, extCode = '' }: FilterTab, { id, extValue }: FilterCondition) {
  const { groupSpec, tdKeyExtAttributeValues: attributes = {} } = { ...productOf(row.linkId), ...row }
  if (code === ALL_TAB.code) return true
  if (attributes.menuFlag === 'P1')
    return Boolean(
      groupSpec?.some(
        ({ specId, specDetails }) => specId === id && specDetails?.some((spec) => spec.specCode === code),
      ),
    )
  return attributes.menuFlag !== 'P' || String(attributes[extValue] ?? '').includes(extCode)
}

/** The tabs by which a class can be filtered, each with the products that pass. Null without tabs. */
export function resetFilterCondition(
  section: MenuSection,
): (FilterCondition & { conditions: FilledTab[] }) | null {
  const { filterCondition: filter } = section
  // Callers outside have null for none.
  const [children, keys] = [section.children ?? [], section.keys ?? []]
  if (!filter?.conditions?.length) return null
  const tabs =
    filter.conditions[0].code === ALL_TAB.code ? filter.conditions : [ALL_TAB, ...filter.conditions]
  const conditions = tabs.map((tab): FilledTab => {
    const passing = (rows: MenuRow[]) => rows.filter((row) => passesTab(row, tab, filter))
    if (children.length === 0) return { ...tab, keys: passing(keys) }
    return { ...tab, children: children.map((child) => ({ ...child, keys: passing(child.keys) })) }
  })
  return { ...filter, conditions }
}
