/*
 * Gathers the operations on the table's order, its cart, cards, tips and production state under
 * one registry name. Many come straight from their modules; the wrappers here pass the quiet
 * option, reshape arguments, or settle what happens without an order or a login. Functions with a
 * result to wait for go through dispatched, those in withoutResult go through atOnce, and the rest
 * are registered as plain functions. Two of the operations ask the service for nothing and work
 * from answers already held in SharedData.
 */
import { regularOrderFields } from '@table/menu/readMenu'
import { pickRegularOrderLinkIds } from '@table/menu/regularOrder'
import { orderOneMore } from '@table/sameTable/goMenuOneMore'
import { diner } from '@table/state/global/slice'
import { exposeRegularOrder } from '@table/state/menu/loadMenu'
import { menuActions } from '@table/state/menu/slice'
import {
  changeCart,
  cleanShoppingCar,
  getShoppingCart,
  newLineFor,
  updateShoppingCart,
  useBatchReduceItems,
} from '@table/state/orders/cart'
import { converOrderToMenuMap } from '@table/state/orders/menuSelection'
import { findOwnOnSalePrime } from '@table/state/orders/ownOffer'
import {
  getOrderStatus,
  mergeOrder,
  queryOrderHistory,
  rollbackOrderStatus,
  saveOrder,
  updateOrderProps,
} from '@table/state/orders/placing'
import {
  consentAgreement,
  onlyBuyPrimeCard,
  purchasePrimeCard,
  purchaseZapCard,
  queryPrime,
  takeOffers,
  validateBuyPrimeCard,
} from '@table/state/orders/primeCard'
import {
  applyProductionStatusToItem,
  buildAiReportItem,
  buildProductionProgress,
  getOrderAiStatus,
  getSettlementTask,
} from '@table/state/orders/production'
import { calculatePromotion, checkZapCard, isOrderPayAmountChanged } from '@table/state/orders/promotions'
import { orderActions, ordersState, tableOrder } from '@table/state/orders/slice'
import { collectUnusableCoupons, startOrder } from '@table/state/orders/takeOrder'
import { getGodCouponAndMakeUpOrderTips, refreshMenuCartLevelTip } from '@table/state/orders/tips'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { RegularOrder } from '@table/wire/menuItem'
import type { RemovedPromotion, TableOrder, TableOrderItem } from '@table/wire/order'
import { addOperations } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { atOnce, dispatched } from './dispatched'
import { SharedData } from './globalData'

/** What callers outside do with the table's order. They tell a refusal themselves. */

type First<Run extends (...given: never[]) => unknown> = Parameters<Run>[0]

/**
 * Handed to the operations whose refusals the callers report themselves.
 */
const quiet = { quiet: true }
const { VGOLD, CASH_COUPON, GREAT_COUPON } = PROMOTION_MARKER

const operations = {
  /** Whoever hands an order over wants it to be the table's; without one there is none. */
  updateOrder: (order?: TableOrder | null) =>
    order ? startOrder(order) : void store.dispatch(orderActions.startOrder(null)),
  getShoppingCart,
  cleanShoppingCar: (param: First<typeof cleanShoppingCar>) => cleanShoppingCar(param, quiet),
  useBatchReduceItems,
  updateShoppingCart,
  async replaceCartDish(change: First<typeof newLineFor>) {
    const { oldDish } = change
    // The new dish goes in before the old one comes out. If adding it is refused, the refusal is
    // returned and the old line stays in the cart; the other way round, the diner could end up
    // with neither.
    const added = await changeCart([newLineFor(change)], quiet)
    if (added.code !== 0) return added
    // The whole line is taken back by its negative quantity: a line of 2 is sent as -2. The caller
    // gets the answer to this second change.
    return updateShoppingCart({ dish: oldDish, quantity: -oldDish.quantity })
  },
  saveOrder,
  mergeOrder,
  rollbackOrderStatus,
  getOrderStatus,
  queryOrders: queryOrderHistory,
  updateOrderProps: (props: First<typeof updateOrderProps>) => updateOrderProps(props, quiet),
  calculatePromotion,
  checkZapCard,
  getGodCouponAndMakeUpOrderTips,

  queryPrime,
  async queryPrimeFromUserData() {
    // Callers can tell three outcomes apart: undefined without a login, false when the held answer
    // is not a success, and otherwise that answer itself.
    if (!diner().token) return
    const reply = SharedData.queryUserDataConfig
    if (reply.code !== 0) return false
    takeOffers(reply.data?.primeInfo?.primeInfos)
    return reply
  },
  validateBuyPrimeCard: (ticks: First<typeof validateBuyPrimeCard>) => validateBuyPrimeCard(ticks, quiet),
  purchasePrimeCard: (param: First<typeof purchasePrimeCard>) => purchasePrimeCard(param, quiet),
  purchaseZapCard,
  // A rejection is logged and becomes undefined, so a caller has to check the result and cannot
  // count on a catch.
  onlyBuyPrimeCard: (param?: First<typeof onlyBuyPrimeCard>) =>
    onlyBuyPrimeCard(param).catch((error) => void console.warn('onlyBuyPrimeCard', error)),
  consentAgreement: (tick: First<typeof consentAgreement>) => consentAgreement(tick, quiet),
  // The same operation as consentAgreement, under a second name that callers use.
  userSelectArgeement: (tick: First<typeof consentAgreement>) => consentAgreement(tick, quiet),

  // Callers give showLoading as a second argument; here it is turned into the options object.
  orderOneMore: (param: First<typeof orderOneMore>, showLoading = false) =>
    orderOneMore(param, { showLoading }),
  getOrderAiStatus: () => getOrderAiStatus(() => true),
  getSettlementTask,

  /** From the menu's last answer, which is there already. */
  async loadRegularOrderFromMenuData() {
    // The cast allows for an answer that has not arrived: its code is then undefined, which is not
    // 0, and the result is false.
    const { queryMenuDataGlobal: reply } = SharedData as { queryMenuDataGlobal?: { code?: number } }
    if (!diner().token || reply?.code !== 0) return false
    // The fields must be in the store before the regular order is exposed, and exposing it is left
    // out when the table has no order.
    store.dispatch(menuActions.updateMenu(regularOrderFields()))
    if (tableOrder()) exposeRegularOrder()
    return reply
  },
}

/**
 * Keeps the removed promotions that bear at least one of the three markers and wraps each as {
 * data }, the shape that collectUnusableCoupons is given. A promotion without promotionMarkers
 * counts as having none and is dropped.
 */
export function recordUnusableDiscounts(removed: RemovedPromotion['data'][] = []) {
  const isTold = ({ promotionMarkers = [] }: RemovedPromotion['data']) =>
    [VGOLD, CASH_COUPON, GREAT_COUPON].some((marker) => promotionMarkers.includes(marker))
  collectUnusableCoupons(removed.filter(isTold).map((data) => ({ data })))
}

const withoutResult = {
  converOrderToMenuMap(order?: TableOrder | null, usesGiven = false) {
    // The given order is used only when usesGiven is true, and a missing one is then passed as
    // null. Otherwise undefined is passed, even if an order was given.
    converOrderToMenuMap(usesGiven ? (order ?? null) : undefined)
    // The tips are refreshed only while the chosen order is visible, and nobody waits for them.
    if (ordersState().selectOrderVisible) void getGodCouponAndMakeUpOrderTips(1)
  },
  refreshMenuCartLevelTip: (order?: TableOrder | null) => refreshMenuCartLevelTip(order ?? undefined),
  collectUnusableCoupons: recordUnusableDiscounts,
  exposeRegularOrder,
  buildProductionProgress,
}

addOperations('tableorderingExtraWarehouseKxmubeqvtableorderingcommonReduxOrders', {
  ...dispatched(operations),
  ...atOnce(withoutResult),
  // A missing order is treated as an empty one, here and in findOwnOnSalePrime, so callers need
  // not check first.
  isOrderPayAmountChanged: (order?: Partial<TableOrder>) => isOrderPayAmountChanged(order ?? {}),
  pickRegularOrderLinkIds: (entry?: RegularOrder) => (entry ? pickRegularOrderLinkIds(entry) : []),
  findOwnOnSalePrime: (order?: Partial<TableOrder>) => findOwnOnSalePrime(order ?? {}),
  buildAiReportItem,
  // The result is written into the given line, so whoever holds that line sees the new status; the
  // same object is returned.
  applyProductionStatusToItem: (line: TableOrderItem) =>
    Object.assign(line, applyProductionStatusToItem(line)),
})
