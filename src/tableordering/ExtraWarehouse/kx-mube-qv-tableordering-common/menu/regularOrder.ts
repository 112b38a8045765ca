import type { RegularOrder } from '@table/wire/menuItem'
import { type MenuRow, type MenuSection, menuData, productOf } from './menuData'
import { modesOf } from './menuTool'
import { isOrderable } from './sale'

/** Of each category that the diner has bought from, the first dish that can be had now. */
export function pickRegularOrderLinkIds({ menuList = [], maxReturnNum }: RegularOrder): string[] {
  const byCategory = new Map<string, string>()
  for (const { linkId, categoryOthers } of menuList) {
    if (byCategory.size >= maxReturnNum) break
    const isNew = !byCategory.has(categoryOthers) && ![...byCategory.values()].includes(linkId)
    if (isNew && menuData.allLinkIdList.has(linkId) && isOrderable(productOf(linkId)))
      byCategory.set(categoryOthers, linkId)
  }
  return [...byCategory.values()]
}

/** These products as the section 买过 in front of the classes; null when none of them can be had. */
export function getRegularOrderMenu(
  { classId, className = '买过', classExtAttributeValues }: RegularOrder,
  linkIds: string[],
): MenuSection | null {
  const type = 'regularOrder'
  const rows = linkIds
    .filter((linkId) => isOrderable(productOf(linkId)))
    .map((linkId): MenuRow => ({ linkId, groupId: linkId, classId, parentClassId: classId, type }))
  if (rows.length === 0 || classExtAttributeValues?.showType === '2') return null
  const section = { classId, className, type, keys: [], children: [], classItemIndex: 0, index: 0 }
  return { ...section, linkIds: rows, classExtAttributeValues, ...modesOf(section) }
}
