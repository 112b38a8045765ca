import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { ORDERING_PAGES, PAGE_TYPE, type PageType } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { doConfirmCart, doCreateCart } from '@/qv/ordering/state/cart/actions'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { menuState } from '@/qv/ordering/state/menu/slice'
import { storeData } from '@/qv/ordering/state/store/slice'
import type { CartReply } from '@/qv/ordering/wire/cart'
import { getCouponListAndPrime, type OfferQueries } from './cartOffers'
import { initMenuData } from './initMenuData'
import { announceMenuData } from './menuDataDone'
import { currentPlace } from './reCreateOrder'

function laterPageType(): PageType {
  const names = nav.getCurrentPages().map((page) => page.name)
  return names.lastIndexOf(ORDERING_PAGES.SETTLEMENT) > names.lastIndexOf(ORDERING_PAGES.MENU)
    ? PAGE_TYPE.SETTLEMENT
    : PAGE_TYPE.MENU
}

async function refreshMenuOrder(queries: OfferQueries) {
  const { currentStore, currentAddress, bookingTime } = storeData()
  if (DataControl.isDeliveryBrand() && menuState().isMenuStateLoaded && !currentAddress.id) {
    void store.dispatch(doConfirmCart([], queries))
    return
  }
  const place = currentPlace()
  if (!place.store) return
  const { cart }: CartReply = await store.dispatch(doCreateCart({ ...place, scene: 1 }))
  if (!cart) return
  void getCouponListAndPrime(true, queries)
  await initMenuData({
    isGetSpecialBanner: false,
    isGetYouLike: true,
    wordLinksParams: { store: place.store, timeA: bookingTime },
  })
  announceMenuData({ store: currentStore.store ?? currentStore, bookingDate: bookingTime })
}

/** Has the cart priced again, with its offers: after a login, or when a card or coupon has come. */
export async function refreshOrderForCurrentPage(pageType = laterPageType(), queries: OfferQueries = {}) {
  const isOnMenu = pageType !== PAGE_TYPE.SETTLEMENT
  // A new cart would no longer be an addition to the order.
  if (isOnMenu && !cartState().appendInfo.isAppending) return refreshMenuOrder(queries)
  const everything = {
    isGetCouponList: true,
    isGetOnSalePrimes: true,
    isGetGuessYouLike: true,
    isGetPrimeLabel: true,
    isGetSmartOrderYellowTips: true,
    isGetVGold: true,
    isRenewMenu: isOnMenu,
    isGetLightTakeReward: !isOnMenu,
    ...queries,
  }
  await store.dispatch(doConfirmCart([], everything, false))
}
