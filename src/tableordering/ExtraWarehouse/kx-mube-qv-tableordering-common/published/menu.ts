/*
 * Publishes the menu's operations for callers outside, mostly as thin adapters that reorder
 * arguments, fill defaults or reshape results around the app's own functions. Logic of its own
 * lies in counting chosen units with their prices, in building the menu of suggestions, and in
 * finding a diner's coupons and putting one on the order. Results reach the pages through the
 * store and the shared record as well as through return values. The operations are called in three
 * ways: some are dispatched and answer a promise, some run at the call, and the rest are plain
 * functions.
 */
import { filterFoodsByTags, getFoodDetailInfoData } from '@table/menu/foodDetailInfo'
import { isSpecifications } from '@table/menu/forcedCondiments'
import { COMPACT_NAME, getFoodName } from '@table/menu/names'
import { getMenuShowPrice } from '@table/menu/prices'
import { hasUsablePrimeOffer } from '@table/menu/primeOffers'
import { linkIdsWithTag, targetTagServeData } from '@table/menu/tags'
import { addOne, changeSelection, menuMinusButtonClick } from '@table/state/menu/addFood'
import { buildCollectMenuByTab, COLLECT_TAB, queryAssistMenuByStore } from '@table/state/menu/assistMenu'
import { askForProducts, getFoodDetailByLinkId } from '@table/state/menu/productRecords'
import { getAiShowButton, takeOneFn } from '@table/state/menu/recommendations'
import { menuActions, menuState, type SelectedFood } from '@table/state/menu/slice'
import { bannersFor, getBannerlistsCopy, isUsable } from '@table/state/offers/banners'
import {
  type CouponFood,
  checkCouponNeedSelect,
  checkItemsNeedSelect,
  type PreparedCoupon,
} from '@table/state/offers/couponFoods'
import { type ChosenForCoupon, couponRequest } from '@table/state/offers/couponRequest'
import { couponActions, couponState } from '@table/state/offers/couponSlice'
import { fetchSuperPromotionMenus, getCouponList } from '@table/state/offers/coupons'
import { getUseCoupon } from '@table/state/offers/couponView'
import { queryAiPromotions, takeTradeUps } from '@table/state/offers/promotions'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { tellRefusal } from '@table/state/orders/changeOrder'
import { ordersState, tableOrder } from '@table/state/orders/slice'
import { refreshMenuCartLevelTip } from '@table/state/orders/tips'
import type { DataOf, ParamsOf } from '@table/wire/calls'
import { CODE } from '@table/wire/codes'
import type { CouponDetailReply, TableCoupon } from '@table/wire/couponCalls'
import type { AssistMenu } from '@table/wire/menuCalls'
import type { TableMenuClass, TableMenuItem } from '@table/wire/menuItem'
import type { MenuBanner } from '@table/wire/miscCalls'
import type { Condiment } from '@table/wire/order'
import type { TableReply } from '@table/wire/reply'
import { addOperations } from '@/common/base-core/moduleRegistry'
import { sumOf } from '@/common/base-core/number'
import { store } from '@/common/base-core/store/store'
import { applyCoupon, queryCouponDetail } from './coupon'
import { atOnce, dispatched } from './dispatched'
import { SharedData } from './globalData'
import { getCollectMenu } from './menuTools'
import { changeCouponInfo } from './offerFoods'

/** What callers outside do with the menu. */

interface ChosenFood extends TableMenuItem {
  condimentItems?: Condiment[]
}

/** What a new unit costs after the discount that its card names. */
function reducedPrice(product: ChosenFood, condiments: Condiment[], condimentPrice: number) {
  const { price = 0, linkId, tdProductDosingGroupInfos: groups } = product
  const { discountLabel: label } = getFoodDetailInfoData(linkId, product)
  const { discountValue, discountPrice, discountType, condimentMap = {} } = label ?? {}
  // Without a discount value the unit costs its price and its condiments in full.
  if (!discountValue) return price + condimentPrice
  // A product with a price of its own, or without dosing groups, has only that price reduced; the
  // condiments are added in full.
  if (price || !groups?.length) return (discountPrice ?? price) + condimentPrice
  const shareOf = (condiment: Condiment) =>
    discountType === 1 && condimentMap[condiment.linkId] ? discountValue : 1
  // Here the product itself costs 0 and its condiments make the price. Each line is cut to a whole
  // number before summing: with a value of 0.8, a mapped condiment of 333 counts 266 and an
  // unmapped one of 100 counts 100, together 366.
  return sumOf(condiments, (each) => Math.trunc((each.price ?? 0) * each.quantity * shareOf(each)))
}

/** Counts a product's units without asking the server: so many more, or one less. */
function changeSelectedFoodList(product: ChosenFood, withMeals = false) {
  const { quantity = 0, linkId, classId, systemId, groupId, promotionCode, condimentItems = [] } = product
  const chosen = menuState().selectedFoodList
  // Any negative quantity takes off exactly one unit, -3 as well as -1. It is the first one not
  // yet placed in the same group; if there is none, the selection keeps all its units.
  if (quantity < 0) {
    const gone = chosen.find((unit) => !unit.isPlacedItem && unit.groupId === groupId)
    return changeSelection(chosen.filter((unit) => unit !== gone))
  }
  // Products flagged 'M' are not counted unless the caller asks for it with withMeals.
  if (quantity === 0 || (product.tdKeyExtAttributeValues?.menuFlag === 'M' && !withMeals)) return
  const condimentPrice = sumOf(condimentItems, ({ price = 0, quantity: pieces }) => price * pieces)
  const unit: SelectedFood & { susId?: string } = {
    linkId,
    classId,
    susId: systemId,
    systemId,
    groupId,
    promotionCode,
    price: (product.price ?? 0) + condimentPrice,
    discountPrice: reducedPrice(product, condimentItems, condimentPrice),
    isPlacedItem: 0,
  }
  // Quantity 3 adds three separate objects. Removal compares by identity, so one shared object
  // would take all three away at once.
  changeSelection([...chosen, ...Array.from({ length: quantity }, () => ({ ...unit }))])
}

type ProductQuestion = ParamsOf<'getMenuByLinkId'> & { noShow?: boolean }

const askFor = ({ noShow, ...param }: ProductQuestion) => askForProducts(param, !noShow)

/** Who asks for a product finds it in the shared map, too. */
async function productInMap(product: Parameters<typeof getFoodDetailByLinkId>[0]) {
  const detail = await getFoodDetailByLinkId(product)
  // An empty answer leaves an earlier record in the map as it was.
  if (detail) SharedData.menuMap.set(product.linkId, detail)
  return detail
}

/** The dishes at a special price that a reply names. */
function buildTradeUpPromotions(reply?: TableReply<DataOf<'getAiPromotions'>>) {
  const promotions = reply?.data?.promotions ?? []
  // Leaves before the state is touched, so a failed or empty reply keeps the trade-ups that were
  // taken before.
  if (promotions.length === 0) return []
  SharedData.firstHandleTradeUp = true
  return takeTradeUps(promotions)
}

/** The suggestions of the current tab, as a menu of one class. */
function collectMenuOfTab(assist?: AssistMenu | null) {
  if (!assist) return null
  // An index outside the known tabs falls back to the reductions.
  const tab = Object.values(COLLECT_TAB)[ordersState().collectOrderCurIndex] ?? COLLECT_TAB.REDUCTION
  const keys = buildCollectMenuByTab(assist, tab).map(({ linkId, ocdFlag, __index }) => ({
    linkId,
    ocdFlag,
    __index,
  }))
  const menu = {
    ...assist.menuByStoreInfo.menuData,
    classes: [{ classId: 'demoClassId', className: '', keys }],
  }
  // Runs for an empty tab, too; only the answer to the caller turns into null then.
  getCollectMenu(menu)
  return keys.length > 0 ? menu : null
}

/** The products of the classes that the menu does not list. */
const collectShowType2Keys = (classes: TableMenuClass[] = []) =>
  classes
    .filter(({ classExtAttributeValues }) => classExtAttributeValues?.showType === '2')
    .flatMap(({ keys = [], children = [] }) =>
      children.length > 0 ? children.slice(1).flatMap((child) => child.keys) : keys,
    )

const ownCoupons = async (param?: Parameters<typeof getCouponList>[0]) =>
  (await getCouponList(param))?.coupons ?? []

/** The banners that this diner is shown. One for several activities names those of which they hold a coupon. */
async function bannersOfDiner(banners: MenuBanner[]) {
  // A comma of either width in the link marks a banner for several activities. Its coupon codes
  // then become a list, while other banners keep theirs as text.
  const isOfSeveral = ({ linkedUrl = '' }: MenuBanner) => /[,，]/.test(linkedUrl)
  return bannersFor(banners, await ownCoupons({ scanAdConfig: true })).map((banner) =>
    isOfSeveral(banner) && banner.couponCode
      ? { ...banner, couponCode: banner.couponCode.split(',') }
      : banner,
  )
}

type Codes = string | string[]

/** The diner's coupons for these activities, the first with its dishes. */
async function couponsFor(asked: Codes | { couponCode: Codes }) {
  // A bare list is an object as well, so the key decides whether the codes are wrapped.
  const codes = typeof asked === 'object' && 'couponCode' in asked ? asked.couponCode : asked
  const coupons = await ownCoupons()
  const heldFor = (code: string) => coupons.filter(({ activityId }) => activityId === code)
  // For a list, each code gives its first usable coupon, and codes without one drop out: if A has
  // a usable coupon and B none, one coupon is left. A single code gives the first coupon held,
  // usable or not.
  const held = Array.isArray(codes)
    ? codes.flatMap((code) => heldFor(code).find(isUsable) ?? [])
    : heldFor(codes).slice(0, 1)
  const [first, ...others] = held
  if (!first) return []
  const reply = await queryCouponDetail({ couponCode: first.couponCode, isBannerClick: true })
  // If the details cannot be had, the coupons are answered as they were listed, without dishes.
  if (reply?.code !== 0 || !reply.data) return held
  // Not a list but an object with a message, so callers must tell the two apart before they go
  // through the coupons.
  if (Object.keys(reply.data.menus ?? {}).length === 0) return { notHaveMenu: '菜品不在售卖时段或已售罄' }
  const { coupon } = reply.data as { coupon?: Partial<TableCoupon> }
  // Fields from the details win over those of the listed coupon. The others are not asked about.
  return [changeCouponInfo({ ...first, ...coupon }), ...others]
}

/** Puts a coupon on the order with the dishes that were chosen for it. */
async function chooseFoodCoupon(
  { coupon, ...dishes }: Pick<ChosenForCoupon, 'coupon'> & Partial<ChosenForCoupon>,
  opensCart = false,
  isBannerClick = false,
  isFromPrePay = false,
) {
  // None, one or several dishes all become a list: nothing gives [], a single dish gives [dish].
  const [item, conditionItem] = [dishes.item, dishes.conditionItem].map((some) => [some ?? []].flat())
  const param = { ...couponRequest({ coupon, item, conditionItem }), isBannerClick, isFromPrePay }
  const reply = await applyCoupon(param)
  if (reply?.code === 0 && opensCart) {
    const linkId = item[0]?.linkId ?? ''
    const jump = { bannerJumpType: 'isFoodAdd', linkId, couponCode: coupon.realCouponCode }
    // Stored before the flag that opens the cart, so the jump is already known when the cart
    // reacts.
    if (isFromPrePay) store.dispatch(menuActions.updateBannerJump(jump))
    store.dispatch(menuActions.updateAutoOpenCartFlag(true))
  }
  // No reply at all is not a refusal: the cart stays closed and no message is shown, but the way
  // from pre-payment still reloads the coupons.
  const isRefused = reply && reply.code !== 0
  if (isRefused && reply.code !== CODE.COUPON_REFUSED) tellRefusal(reply)
  if (!isFromPrePay) return
  if (!isRefused) return void (await getCouponList({ scanAdConfig: true }))
  // A coupon refused on the way from pre-payment leads to the discount centre, with its code noted
  // there.
  store.dispatch(couponActions.updateIsMenuCoupon(true))
  store.dispatch(vjinActions.showDiscountCenter(true))
  store.dispatch(couponActions.updateBundleCouponCode(coupon.couponCode))
}

/**
 * Only a missing value becomes 1; a 0 stays, so dishes known to be unavailable remain so.
 */
const withAvailable = (foods: CouponFood[] = []) =>
  foods.map((food) => ({ ...food, available: food.available ?? 1 }))

const operations = {
  menuAddButtonClick: addOne,
  // The second argument is unused but holds its place, as callers pass random third.
  menuMinusButtonClick: (product: TableMenuItem, _opensCart?: boolean, random = false) =>
    menuMinusButtonClick(product, { random }),
  changeSelectedFoodList,
  getMenuByLinkId: askFor,
  getFoodDetailByLinkId: productInMap,
  buildCollectMenuByTab: collectMenuOfTab,
  getAiShowButton,
  getBannerlistsCopy,
}

// The first group runs only when dispatched, while the second has already run when its call
// returns, dispatched or not. Both answer functions, unlike most entries below, which give their
// result directly.
addOperations('tableorderingExtraWarehouseKxmubeqvtableorderingcommonReduxMenu', {
  ...dispatched(operations),
  ...atOnce({ refreshMenuCartLevelTip: () => refreshMenuCartLevelTip(), chooseFoodCoupon }),

  // Answers a function, so that a dispatch gives the result itself and no promise.
  isSpecifications: (product: TableMenuItem) => () => isSpecifications(product),
  // The store of the current order replaces one that the caller names, even when there is no order
  // and the value is undefined.
  queryMenuByLinkId: (param: ProductQuestion) => askFor({ ...param, ...{ store: tableOrder()?.store } }),
  async queryAssistMenuByStore(page?: string | number, isWithoutTest = false) {
    // The offers are asked for first because the menu query takes them along. If they fail, the
    // menu is still queried, with no promotions.
    const offers = await queryAiPromotions().catch(() => undefined)
    const promotions = buildTradeUpPromotions(offers)
    return queryAssistMenuByStore({ page, filterTest: isWithoutTest ? 1 : 0, promotions })
  },
  // In reverse the link id is ignored, and all ids with this tag are answered.
  targetTagServeData: (linkId: string, tagType: string | number, isReverse = false) =>
    isReverse ? linkIdsWithTag(tagType) : targetTagServeData(linkId, tagType),
  getFoodName: (product?: TableMenuItem, isShort = false) =>
    product && getFoodName(product, isShort ? { most: COMPACT_NAME } : {}),
  getMenuShowPrice,
  filterFoodsByTags: (foods: TableMenuItem[]) => filterFoodsByTags(foods, menuState().tagsNumber),
  takeOneFn,
  buildTradeUpPromotions,
  hasUsablePrimeOffer: (activityIds?: string[] | null) => hasUsablePrimeOffer(activityIds ?? []),
  collectShowType2Keys,

  async fetchSuperPromotionMenus({ data }: { data: CouponDetailReply & { coupon?: TableCoupon } }) {
    const coupons = data.coupon ? [data.coupon] : []
    const meals = await fetchSuperPromotionMenus({ ...data, coupons })
    // Writes into the caller's own reply and answers nothing, so callers read the result there.
    // Meals win over products with the same id, and without meals the maps keep their content.
    Object.assign(data, {
      menus: { ...data.menus, ...meals?.menus },
      productGroup: { ...data.productGroup, ...meals?.productGroup },
    })
  },
  _getBannerCouponListCopy: bannersOfDiner,
  getBannerCouponList: couponsFor,
  // The order of arguments differs from the function behind it, which takes inOrder last. The
  // lines default to those in the coupon state at the time of the call.
  checkItemsNeedSelect: (
    foods: CouponFood[],
    inOrder: { linkId: string }[] = [],
    lines = couponState().couponOrderItems,
    side: 'a' | 'b' = 'a',
  ) => checkItemsNeedSelect(withAvailable(foods), lines, side, inOrder),
  checkCouponNeedSelect({ promotion, ...coupon }: PreparedCoupon) {
    // Fills copies of both lists, so the caller's coupon stays unchanged.
    const conditionItems = withAvailable(promotion.conditionItems)
    const items = withAvailable(promotion.items)
    return checkCouponNeedSelect({ ...coupon, promotion: { ...promotion, conditionItems, items } })
  },
  getUseCoupon() {
    const used = getUseCoupon(couponState().usedCoupon)
    // Null stands for no coupon in use; an empty list is never answered.
    return used.length > 0 ? used : null
  },
})
