import { store } from '@/common/base-core/store/store'
import { newestOnly } from '@/platform/newestOnly'
import { MENU_TYPE_STATE, type MenuStateType, PAGE_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getUserInfoWithApiLogin, isSignedIn, signInToOrder } from '@/qv/ordering/core/orderingLogin'
import { applyAppendCart } from '@/qv/ordering/services/appendOrder'
import { loadMenuOfCart } from '@/qv/ordering/services/cartPlace'
import { menuLoads } from '@/qv/ordering/services/initMenuData'
import { refreshOrderForCurrentPage } from '@/qv/ordering/services/refreshOrder'
import { followAddressBook } from '@/qv/ordering/services/selection/addressInUse'
import { doCreateAppendCart, getAppendOrderConfig } from '@/qv/ordering/state/cart/appendActions'
import { newPlace } from '@/qv/ordering/state/cart/placeKey'
import { readRememberedPlace } from '@/qv/ordering/state/cart/rememberedCart'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { doGetOpenId, nameCustomerToTracking } from '@/qv/ordering/state/initial/session'
import {
  doGetSelfStoreAB,
  doGetSubBrandConfig,
  queryInitialCmsData,
} from '@/qv/ordering/state/initial/settings'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { doUpdateMenuStateType, menuState } from '@/qv/ordering/state/menu/slice'
import type { CartReply } from '@/qv/ordering/wire/cart'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { _initWithLbs, type IsWanted, isForMember, showMembersOnly, showStartFailure } from './byLocation'
import { initQrStoreCart } from './byScannedCode'
import { buyAgainOnce, getCanRememberShopCartProduct, noteSplitCoupons } from './entryIntents'
import { type FirstPlace, firstPlaceOf, tellOfPlace } from './firstPlace'
import { rememberShopCartProduct } from './lastCart'
import type { Link } from './link'
import { PreloadService } from './preload'

/** Answers false when it leads nowhere; the start by location then takes over. */
type Road = (isWanted: IsWanted) => Promise<boolean>

declare module '@/qv/ordering/core/flowValues' {
  interface FlowValues {
    /** The way to the first cart, of a visit that begins on another page than the menu. */
    ownRoad: (...given: Parameters<typeof _initWithLbs>) => Promise<unknown>
    /** Whatever else is asked or told waits until the customer has said which store it is to be, if that was asked. */
    storeSettled: Promise<boolean>
  }
}

const starts = newestOnly()
/** A menu that takes the place of another may be there before the other has gone. */
let mountedMenus = 0

/** Without an outcome the menu offers another try, rather than that of another restaurant. */
async function followOrder(outcome?: CartReply) {
  if (!outcome) throw new Error('It is not known what the order still allows.')
  const { cart } = outcome
  if (cart) await applyAppendCart(cart, { isInitStore: true })
  return Boolean(cart)
}

async function byAppending(orderId: string) {
  const { data = {}, isLost } = await store.dispatch(doCreateAppendCart({ orderId }, false))
  if (!isLost && !data.cart) DataControl.setValues('appendOrderParams', null)
  return followOrder(isLost ? undefined : data)
}

async function byEarlierOrder(orderId: string) {
  const isFound = await followOrder(await buyAgainOnce(orderId))
  if (!isFound || !DataControl.isDeliveryBrand()) return isFound
  // The address may have been changed since in the book, or then for that order alone. Another receiver is no news.
  const { cartInfo } = cartState()
  const before = cartInfo && newPlace(cartInfo)
  const moved = await followAddressBook(PAGE_TYPE.MENU)
  const now = moved?.cart && newPlace(moved.cart)
  if (now && now !== before) toastInMiddle(now)
  return true
}

/** The road that the link asks for, if it is not that by location. */
function roadOf(link: Link): Road | undefined {
  const { storeCode, addressId, orderId } = link
  if (orderId && DataControl.getValue('appendOrderParams')) return () => byAppending(orderId)
  if (orderId && DataControl.getValue('orderHistoryId') && !addressId) return () => byEarlierOrder(orderId)
  if (DataControl.isDeliveryBrand())
    return addressId && link.time ? (isWanted) => PreloadService.getAddressInfo(link, isWanted) : undefined
  if (!storeCode) return undefined
  if (!link.saleTableId && link.entrance !== 'scan')
    return (isWanted) => PreloadService.getStoreInfo(link, isWanted)
  return (isWanted) => initQrStoreCart({ ...link, storeCode }, isWanted).then(() => true)
}

/** None of these needs a session, so they travel beside the start. */
function askForSettings() {
  DataControl.setValues('initialCmsPromise', store.dispatch(queryInitialCmsData()))
  if (DataControl.isDeliveryBrand())
    DataControl.setValues('selfStoreAbPromise', store.dispatch(doGetSelfStoreAB()))
  void store.dispatch(getAppendOrderConfig())
}

async function afterLogin() {
  await Promise.all([store.dispatch(doGetOpenId()), store.dispatch(doGetSubBrandConfig())])
  nameCustomerToTracking()
}

/** Where a visit is to begin, as its customer has left it. Nothing when it is for members only. */
async function beginVisit(link: Link): Promise<FirstPlace | undefined> {
  await getUserInfoWithApiLogin()
  if (isForMember() && !isSignedIn() && !(await signInToOrder())) return
  DataControl.setValues('registered', isSignedIn())
  // What was bought on another platform belongs to a member.
  if (link.thirdOrderId && (isSignedIn() || (await signInToOrder())))
    await noteSplitCoupons(link.thirdOrderId)
  const remembers = !DataControl.isOrderSecretary() && getCanRememberShopCartProduct()
  DataControl.setValues('canRememberShopCartProduct', remembers)
  return firstPlaceOf(link, remembers)
}

async function takeRoad(link: Link, isWanted: IsWanted, first: FirstPlace) {
  const road = roadOf(link)
  if (road) {
    await Promise.all([
      getUserInfoWithApiLogin({ isApiLogin: true }),
      DataControl.getValue('initialCmsPromise'),
    ])
    // Without a session the menu already says what went wrong.
    if (!isWanted() || !initialData().sessionId) return
    // The login may have been over, and given up.
    if (isForMember() && !isSignedIn()) return showMembersOnly()
    if (await road(isWanted)) return
  }
  if (isWanted()) await (DataControl.getValue('ownRoad') ?? _initWithLbs)(isWanted, link, first)
}

const unfinished: MenuStateType[] = [MENU_TYPE_STATE.LOADING, MENU_TYPE_STATE.POSITIONING]

/** A start gives way to a cart that comes meanwhile, which may have brought no menu. */
async function showMenuOfCart() {
  const { cartInfo } = cartState()
  if (!cartInfo || !unfinished.includes(menuState().menuStateType)) return
  const done = { store: cartInfo.store, bookingDate: cartInfo.time.bookingDate, isInitStore: true }
  await loadMenuOfCart(cartInfo, done, { showLoading: false })
}

async function start() {
  const isNewest = starts.ask()
  const cartBefore = cartState().cartInfo?.id
  // A slow start must not undo a place that the customer has picked by hand meanwhile.
  const isWanted = () => isNewest() && cartState().cartInfo?.id === cartBefore
  askForSettings()
  // Only the visit's first cart is asked about.
  DataControl.setValues('storeSettled', undefined)
  store.dispatch(doUpdateMenuStateType(MENU_TYPE_STATE.LOADING))
  try {
    // Once there has been a cart, the link was followed: from then on the customer has said where and what.
    const link = (!cartBefore && DataControl.getValue('link')) || {}
    const first = await beginVisit(link)
    if (first) await takeRoad(link, isWanted, first)
    else showMembersOnly()
    if (isNewest() && !isWanted()) await showMenuOfCart()
    if (isNewest() && initialData().sessionId) void afterLogin()
    const tell = (hasReadStore?: boolean) =>
      first && isNewest() && !isWanted() && tellOfPlace(first, hasReadStore)
    void Promise.resolve(DataControl.getValue('storeSettled')).then(tell)
  } catch (error) {
    if (isNewest()) showStartFailure(error)
  }
}

/** The menu page's start. It never fails: the menu's state says how it went. */
export const initService = {
  hasMenu: () => mountedMenus > 0,

  /** After `setInitialParam`. */
  menuComponentWillMount(): Promise<void> {
    mountedMenus++
    return start()
  },

  menuComponentWillUnmount() {
    if (--mountedMenus > 0) return
    starts.forget()
    menuLoads.forget()
  },

  /** Tries again, with the same link. */
  restart: start,
}

/** After a login from the menu: a member has other prices and offers, and addresses that may lead to a store. */
export async function loginCallback(): Promise<void> {
  await getUserInfoWithApiLogin()
  if (!cartState().cartInfo?.id) return start()
  void afterLogin()
  // A guest's empty cart makes room for the one that the member has left on this phone.
  const { foodInfo, appendInfo } = cartState()
  const isFree = foodInfo.foodList.length === 0 && !appendInfo.isAppending
  if (isFree && readRememberedPlace().hasDishes && getCanRememberShopCartProduct()) {
    const first = firstPlaceOf({}, true)
    await rememberShopCartProduct()
    tellOfPlace(first)
  }
  await refreshOrderForCurrentPage(undefined, {
    isQueryNotice: true,
    isGetGuessYouLike: true,
    isRenewMenu: true,
  })
}
