import { store } from '@/common/base-core/store/store'
import { eventCenter } from '@/platform/events'
import { newestOnly } from '@/platform/newestOnly'
import { MENU_TYPE_STATE } from '@/qv/ordering/core/constants'
import { refreshAddition } from '@/qv/ordering/state/cart/appendActions'
import {
  doGetMenuLabelFilter,
  doGetSpecialBanner,
  doGetWordLinks,
  doGetYouLike,
  getInitMenuAndBanner,
  manipulationMenuLabelFilter,
  manipulationSpecialBanner,
} from '@/qv/ordering/state/menu/actions'
import { doUpdateMenuStateType, menuState } from '@/qv/ordering/state/menu/slice'
import type { MenuParams, OrderingReply } from '@/qv/ordering/wire/calls'
import type { MenuReply } from '@/qv/ordering/wire/menu'

interface MenuLoad {
  /** The whole menu; without it only its labels are renewed. */
  isGetMenu?: boolean
  /** The menu, when it has come already. */
  lastListResponse?: OrderingReply<MenuReply>
  isGetWordLinks?: boolean
  wordLinksParams?: Pick<MenuParams, 'store' | 'timeA'>
  isGetSpecialBanner?: boolean
  isGetYouLike?: boolean
}

/** The menu of a store that has been left must not replace that of the current one. */
export const menuLoads = newestOnly()

function showMenu({ code, data }: OrderingReply<MenuReply>): boolean {
  if (code !== 0 || !data?.menuData?.length) {
    store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NO_MENU))
    return false
  }
  const isFirstMenu = menuState().menuStateType === MENU_TYPE_STATE.LOADING
  store.dispatch(manipulationMenuLabelFilter({ code, data: data.menuLabel }, true, data))
  store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NORMAL))
  if (!isFirstMenu) eventCenter.trigger('global-filter-animation-delay', { delay: 800 })
  return true
}

/** Loads the menu of the cart's store. The products show as soon as they are there; the banners follow. */
export async function initMenuData(load: MenuLoad = {}): Promise<void> {
  const { isGetWordLinks = true, wordLinksParams = {}, isGetSpecialBanner = true } = load
  const isNewest = load.isGetMenu ? menuLoads.ask() : () => true
  if (isGetWordLinks) void store.dispatch(doGetWordLinks(wordLinksParams))
  // The bar that it brings is to be there with the products: later, it would move them under the finger.
  store.dispatch(refreshAddition())
  const banners = isGetSpecialBanner ? doGetSpecialBanner() : undefined

  if (load.isGetMenu) {
    const menu = load.lastListResponse ?? (await getInitMenuAndBanner())
    if (!isNewest() || !showMenu(menu)) return
  } else {
    await Promise.all([
      store.dispatch(doGetMenuLabelFilter()),
      load.isGetYouLike && store.dispatch(doGetYouLike(true)),
    ])
  }

  // The offers, which bring a strip above the products, do not wait for them.
  void banners?.then((reply) => isNewest() && store.dispatch(manipulationSpecialBanner(reply)))
}
