/** What the menu shows of its classes, given the filters and folds that the customer has chosen. */
import { MENU_FILTER_TYPE } from '@/qv/common-components/menu-list/constants'
import type { FilterOptionInfo, OptionId } from '@/qv/common-components/menu-list/menuSection'
import { MENU_FILTER_ID } from '@/qv/ordering/wire/codes'
import type { MenuClass, MenuItem } from './records'

/** By class id, and within it by option class: what the product pages start with. */
export type FilterSelectInfoMap = Record<string, Record<string, { id: OptionId; name?: string }> | undefined>

/** A class with nothing for sale shows its first sold-out product, so that it is not a bare heading. */
function joinSoldOutItems({ menuOriginList, disabledMenuList, isShowAllSoldOut }: MenuClass): MenuItem[] {
  if (isShowAllSoldOut) return [...menuOriginList, ...disabledMenuList]
  return menuOriginList.length ? menuOriginList : disabledMenuList.slice(0, 1)
}

function withRows(section: MenuClass): MenuClass {
  const isFolded = section.showMoreBtn && !section.showAll
  const data = isFolded
    ? section.menuOriginList.slice(0, section.menuCollapseCount)
    : joinSoldOutItems(section)
  return { ...section, data }
}

function filterMenuByGlobalFilter(items: MenuItem[], selectedIds: OptionId[]): MenuItem[] {
  if (!selectedIds.length || selectedIds.includes(MENU_FILTER_ID.ALL)) return items
  return items.filter(({ gFilter }) => !gFilter || selectedIds.some((id) => gFilter.includes(String(id))))
}

const hasCrust = (id: OptionId) => (item: MenuItem) => item.baseIds?.includes(String(id))

function headerFor(header: FilterOptionInfo, { offered, shown }: Record<'offered' | 'shown', MenuItem[]>) {
  const marked = (crusts: FilterOptionInfo['filterOptionArr']) =>
    crusts?.map((crust) => ({ ...crust, isEmpty: !offered.some(hasCrust(crust.id)) }))
  if (header.filterType === MENU_FILTER_TYPE.FILTER)
    return { filterOptionArr: marked(header.filterOptionArr) }
  return {
    filter: header.filter && { options: marked(header.filter.options) },
    filterOptionArr: header.filterOptionArr?.map((chip) => ({
      ...chip,
      firstItemIndex: shown.findIndex(({ secondClassId }) => secondClassId === chip.id),
    })),
  }
}

interface Choices {
  selectedIds?: OptionId[]
  filterSelectInfoMap?: FilterSelectInfoMap
  /** The list as it was shown; its open folds stay open. */
  before?: MenuClass[]
}

function sectionOf(whole: MenuClass, { selectedIds = [], filterSelectInfoMap, before }: Choices): MenuClass {
  const offered = filterMenuByGlobalFilter(whole.menuOriginList, selectedIds)
  // A crust that nothing under the chosen tag has would hide the class, and with it the way back.
  const chosen = Object.values(filterSelectInfoMap?.[whole.classId] ?? {})[0]
  const crust = chosen && offered.some(hasCrust(chosen.id)) ? chosen.id : undefined
  const withCrust = (items: MenuItem[]) => (crust === undefined ? items : items.filter(hasCrust(crust)))

  const shown = withCrust(offered)
  const soldOut = withCrust(filterMenuByGlobalFilter(whole.disabledMenuList, selectedIds))
  const header = whole.filterOptionInfo ?? {}
  const folds = before?.find(({ classId }) => classId === whole.classId)
  return withRows({
    ...whole,
    menuOriginList: shown,
    disabledMenuList: soldOut,
    isClassMenuEmpty: !shown.length,
    showMoreBtn: shown.length > (whole.menuCollapseCount || Number.POSITIVE_INFINITY),
    showMoreSoldOutBtn: soldOut.length > (shown.length ? 0 : 1),
    showAll: folds?.showAll ?? false,
    isShowAllSoldOut: folds?.isShowAllSoldOut ?? false,
    filterOptionInfo: {
      ...header,
      ...headerFor(header, { offered, shown }),
      ...(header.selectId !== undefined && { selectId: crust ?? MENU_FILTER_ID.ALL }),
    },
  })
}

export function shownList(classes: MenuClass[], choices: Choices = {}): MenuClass[] {
  return classes
    .map((whole) => sectionOf(whole, choices))
    .filter(({ data }) => data.length)
    .map((section, classIndex) => ({
      ...section,
      keyIndex: `${section.classId}_${classIndex}`,
      filterOptionInfo: { ...section.filterOptionInfo, classIndex },
    }))
}

const replaced = (shown: MenuClass[], section: MenuClass, change: Partial<MenuClass>) =>
  shown.map((each) => (each === section ? withRows({ ...section, ...change }) : each))

/** With the `index` of a product, the class unfolds only when that product is folded away. */
export function formatShowMoreMenuList(
  shown: MenuClass[],
  { show, classId, index }: { show: boolean; classId: string; index: number },
) {
  const section = shown.find((each) => each.classId === classId && each.showMoreBtn)
  if (!section) return { showMenuClassList: shown, isExpand: false }
  if (section.showAll === show) return { showMenuClassList: shown, isExpand: show }
  const isInSight = index !== -1 && index < (section.menuCollapseCount ?? 0)
  if (show && isInSight) return { showMenuClassList: shown, isExpand: false }
  return { showMenuClassList: replaced(shown, section, { showAll: show }), isExpand: show }
}

export function formatShowMoreSoldOutList(
  shown: MenuClass[],
  { show, classId }: { show: boolean; classId: string },
) {
  const section = shown.find((each) => each.classId === classId && each.showMoreSoldOutBtn)
  const changes = section && section.isShowAllSoldOut !== show
  return { showMenuClassList: changes ? replaced(shown, section, { isShowAllSoldOut: show }) : shown }
}
