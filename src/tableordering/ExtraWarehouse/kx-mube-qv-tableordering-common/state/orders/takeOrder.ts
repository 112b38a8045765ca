import { menuActions, menuState } from '@table/state/menu/slice'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { RemovedPromotion, TableOrder } from '@table/wire/order'
import { sumOf } from '@/common/base-core/number'
import { store } from '@/common/base-core/store/store'
import { converOrderToMenuMap } from './menuSelection'
import { findOwnOnSalePrime, ownCards } from './ownOffer'
import { areChangesPending } from './pendingChanges'
import { orderActions, ordersState, tableOrder } from './slice'

/** Remembers the offers that fell off the order, so that the diner is told of them. */
export function collectUnusableCoupons(removed: RemovedPromotion[] = []) {
  const { VGOLD, GREAT_COUPON } = PROMOTION_MARKER
  const lost = removed.flatMap(({ data, reason = '未达使用条件' }) => {
    const { promotionMarkers = [], promotionName = '', useCouponInfo: { userCode: owner } = {} } = data ?? {}
    const isMates = owner !== undefined && owner !== tableOrder()?.currentUser?.userCode
    const isOf = (marker: string) => promotionMarkers.includes(marker)
    const showName = isOf(VGOLD) ? 'V金抵扣' : isOf(GREAT_COUPON) ? '神券' : promotionName
    return showName ? [{ showName: `${isMates ? '同桌的' : ''}${showName}`, quantity: 1, dec: reason }] : []
  })
  if (lost.length > 0)
    store.dispatch(menuActions.updateUseNotCouponList([...menuState().useNotCouponList, ...lost]))
}

/** What the dishes and cards cost together, less what comes off the whole order. */
const costOf = ({ items, buyPrimeCards = [], usedPromotions = [] }: TableOrder) =>
  sumOf(items, ({ realPrice, quantity }) => realPrice * quantity) +
  sumOf(buyPrimeCards, ({ cardRealPrice }) => cardRealPrice) -
  sumOf(usedPromotions, ({ orderDiscount, productDiscount, discountAmount = 0 }) =>
    orderDiscount && !productDiscount ? discountAmount : 0,
  )

/** A reply need not say what is usual. The order is known by its identity, so this one is changed. */
function complete(order: TableOrder) {
  order.userInfos ??= []
  order.items ??= []
  for (const line of order.items) {
    line.quantity ??= 1
    line.realPrice ??= line.price
    line.price ??= line.realPrice
  }
  order.payMoney ??= costOf(order)
}

/**
 * The way in for every reply that carries the table's order: the order itself, the diners, the menu's counts, and what
 * fell off it. Answers whether it was taken: an older version, or another table's order, changes nothing.
 */
export function takeOrder(order?: TableOrder | null, removed?: RemovedPromotion[]): boolean {
  if (!order) return false
  complete(order)
  store.dispatch(orderActions.takeOrder(order))
  if (tableOrder() !== order) return false
  collectUnusableCoupons(removed)
  takeDiners(order)
  takeOwnCard(order)
  // A dish that is on its way to the server is counted already.
  if (!areChangesPending()) converOrderToMenuMap()
  return true
}

function takeDiners({ userInfos = [] }: TableOrder) {
  store.dispatch(orderActions.updateUserList(userInfos.map((each) => ({ ...each, id: each.userId }))))
  if (userInfos.length > 1 && !ordersState().multiPersonOrderingFlag)
    store.dispatch(orderActions.updateMultiPersonOrderingFlag(true))
}

/** The card on offer to this diner, and whether it and its agreement are ticked: as the order has it. */
function takeOwnCard(order: TableOrder) {
  const [own] = ownCards(order.buyPrimeCards ?? [], order)
  if (order.onSalePrimes) store.dispatch(orderActions.updateOnSalePrime(findOwnOnSalePrime(order)))
  if (!order.buyPrimeCards) return
  store.dispatch(orderActions.updateOnlyBuyPrimeState(Boolean(own)))
  store.dispatch(orderActions.updateAgreementSelect(own !== undefined && own.consentAgreement !== 0))
}

/** Joining a table makes its order the current one. */
export function startOrder(order: TableOrder) {
  complete(order)
  if (tableOrder()?.orderId !== order.orderId) {
    store.dispatch(orderActions.startOrder(order))
    store.dispatch(orderActions.updateMultiPersonOrderingFlag(false))
  }
  takeOrder(order)
}
