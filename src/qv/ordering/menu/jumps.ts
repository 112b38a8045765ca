/** Leads the menu to a product or a class. Positions are those of the list as it is drawn. */
import { store } from '@/common/base-core/store/store'
import { GLOBAL_FILTER, MENU_FILTER_TYPE } from '@/qv/common-components/menu-list/constants'
import type { QVMenuList } from '@/qv/common-components/menu-list/QVMenuList'
import { SCREEN } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { changeShowMoreMenuList, resetMenuList, showAllSoldOut } from '@/qv/ordering/state/menu/listActions'
import type { MenuClass } from '@/qv/ordering/state/menu/records'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { productActions } from './productActions'

declare module '@/qv/ordering/core/flowValues' {
  interface NamedLayers {
    menuListComponent: QVMenuList
  }
}

/** "running" adds the product, or flashes the whole class; "proRunning" flashes the product. */
type JumpMode = 'running' | 'proRunning'

/** What tracking calls an unfolding that a jump has caused. */
const BY_JUMP = 3

export const menuList = () => DataControl.getLayer('menuListComponent')

export function isGlobalFilterActive(): boolean {
  const ids = DataControl.getValue('filterSelectedIds') ?? []
  return ids.length > 0 && !ids.includes(GLOBAL_FILTER.ALL)
}

const unfoldTo = ({ classId, nameCn }: MenuClass, itemIndex: number) =>
  store.dispatch(changeShowMoreMenuList(true, classId, itemIndex, BY_JUMP, nameCn))

/** Folded away or not. Of two classes that hold the product, the later one is its own. */
function findProduct(sections: MenuClass[], linkId: string) {
  for (const [sectionIndex, section] of [...sections.entries()].reverse()) {
    const products = [...section.menuOriginList, ...section.disabledMenuList]
    const itemIndex = products.findIndex((product) => product.linkId === linkId)
    if (itemIndex >= 0) return { section, sectionIndex, itemIndex, product: products[itemIndex] }
  }
}

export async function jumpToProduct(linkId: string | number, mode?: JumpMode) {
  const { originFormatList, showMenuClassList } = menuState()
  if (mode === 'running') {
    const product = findProduct(originFormatList, String(linkId))?.product
    if (!product) return toastInMiddle('当前餐厅暂不供应该餐品')
    return productActions(SCREEN.MENU).onPlus(product, undefined, { animation_play_state: mode })
  }
  const found = findProduct(showMenuClassList, String(linkId))
  if (!found) return
  const { section, sectionIndex, itemIndex, product } = found
  unfoldTo(section, itemIndex)
  if (product.isSoldOut) store.dispatch(showAllSoldOut(true, section.classId))
  menuList()?.scrollToProduct(sectionIndex, itemIndex, { animated: false, highlightCount: mode ? 1 : 0 })
}

function jumpToSecondaryClass(classId: string, flashes: boolean) {
  for (const [sectionIndex, section] of [...menuState().showMenuClassList.entries()].reverse()) {
    const { filterType, filterOptionArr = [] } = section.filterOptionInfo ?? {}
    const optionIndex = filterOptionArr.findIndex(({ id }) => String(id) === classId)
    const itemIndex = filterOptionArr[optionIndex]?.firstItemIndex ?? -1
    if (filterType !== MENU_FILTER_TYPE.SCROLL_TO || itemIndex < 0) continue

    const products = unfoldTo(section, itemIndex)[sectionIndex].data
    const highlightCount = flashes ? products.filter((each) => each.secondClassId === classId).length : 0
    menuList()?.scrollToProduct(sectionIndex, itemIndex, { animated: false, highlightCount })
    return menuList()?.triggerSectionHeaderSelect(sectionIndex, optionIndex)
  }
}

/** A source "peppery" + class id has the class ask for the choice that the cart still lacks. */
export function jumpToClass(classId: string, mode?: JumpMode, source = '') {
  // A filter may have taken the whole class away.
  if (source.startsWith('peppery') && isGlobalFilterActive()) store.dispatch(resetMenuList())
  const sections = menuState().showMenuClassList
  const sectionIndex = sections.findIndex((section) => section.classId === classId)
  if (sectionIndex < 0) return jumpToSecondaryClass(classId, mode === 'running')
  const highlightCount = mode === 'running' ? sections[sectionIndex].data.length : 0
  menuList()?.scrollToProduct(sectionIndex, 0, { animated: false, highlightCount, tag: source })
}
