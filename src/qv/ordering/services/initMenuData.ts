import { store } from '@/common/base-core/store/store'
import { sleep } from '@/common/base-core/utilities/async'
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
  showBought,
} from '@/qv/ordering/state/menu/actions'
import { formatGuessYouLikeData } from '@/qv/ordering/state/menu/menuClasses'
import { doUpdateMenuStateType, menuState } from '@/qv/ordering/state/menu/slice'
import type { MenuParams, OrderingReply } from '@/qv/ordering/wire/calls'
import type { MenuReply, WireMenuClass } from '@/qv/ordering/wire/menu'

interface MenuLoad {
  /** The whole menu; without it only its labels are renewed. */
  isGetMenu?: boolean
  /** The menu, when it has come already. */
  lastListResponse?: OrderingReply<MenuReply>
  /** What is on its way beside the menu, and will stand above its products. */
  offers?: Promise<unknown>
  isGetWordLinks?: boolean
  wordLinksParams?: Pick<MenuParams, 'store' | 'timeA'>
  isGetSpecialBanner?: boolean
  isGetYouLike?: boolean
}

/** The menu of a store that has been left must not replace that of the current one. */
export const menuLoads = newestOnly()

/**
 * A menu that is there waits for what stands above its products: coming later, it would move them under the finger.
 * In steps, because the answers may be there while a slow phone is still busy.
 */
async function patience() {
  for (let step = 0; step < 10; step++) await sleep(40)
}

function showMenu({ code, data }: OrderingReply<MenuReply>, bought: WireMenuClass[]): boolean {
  if (code !== 0 || !data?.menuData?.length) {
    store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NO_MENU))
    return false
  }
  const isFirstMenu = menuState().menuStateType === MENU_TYPE_STATE.LOADING
  const menu = { ...data, menuData: [...formatGuessYouLikeData(bought), ...data.menuData] }
  store.dispatch(manipulationMenuLabelFilter({ code, data: data.menuLabel }, true, menu))
  store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.NORMAL))
  if (!isFirstMenu) eventCenter.trigger('global-filter-animation-delay', { delay: 800 })
  return true
}

/** Loads the menu of the cart's store. The products show with what stands above them; the banners follow. */
export async function initMenuData(load: MenuLoad = {}): Promise<void> {
  const { isGetWordLinks = true, wordLinksParams = {}, isGetSpecialBanner = true } = load
  const isNewest = load.isGetMenu ? menuLoads.ask() : () => true
  const addition = store.dispatch(refreshAddition())
  const banners = isGetSpecialBanner ? doGetSpecialBanner() : undefined
  if (isGetWordLinks) void store.dispatch(doGetWordLinks(wordLinksParams))

  if (load.isGetMenu) {
    const boughtBefore = store.dispatch(doGetYouLike())
    const menu = load.lastListResponse ?? (await getInitMenuAndBanner())
    const isOver = patience()
    const inTime = <Answer>(answer?: Promise<Answer>) => Promise.race([answer, isOver])
    const [bought] = await Promise.all([inTime(boughtBefore), inTime(addition), inTime(load.offers)])
    if (!isNewest() || !showMenu(menu, bought ?? [])) return
    if (!bought) void boughtBefore.then((late) => late && isNewest() && store.dispatch(showBought(late)))
  } else {
    await Promise.all([
      store.dispatch(doGetMenuLabelFilter()),
      load.isGetYouLike && store.dispatch(doGetYouLike(true)),
    ])
  }

  // The offers, which bring a strip above the products, do not wait for them.
  void banners?.then((reply) => isNewest() && store.dispatch(manipulationSpecialBanner(reply)))
}
