import { tablePages } from '@table/config/pages'
import { diner, globalActions } from '@table/state/global/slice'
import { getAiShowCaseFn } from '@table/state/menu/recommendations'
import { menuState } from '@table/state/menu/slice'
import { discountsState, type MenuPromotionGroup } from '@table/state/offers/discountsSlice'
import { getAiPromotions, getMenuPromotions } from '@table/state/offers/promotions'
import { paysFirst } from '@table/state/orders/paysFirst'
import { changesSettled } from '@table/state/orders/pendingChanges'
import { checkZapCard, paidPart } from '@table/state/orders/promotions'
import { orderActions, ordersState, tableOrder } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { Tdsdk } from '@table/tracking/Tdsdk'
import { nav } from '@/common/base-core/nav'
import { store } from '@/common/base-core/store/store'
import { oneAtATime } from '@/platform/oneAtATime'
import { isGiveFullLine, showGiveFull } from './giveFull'

/** To the order that is confirmed where one pays later, to the settlement where one pays first. */
export async function openNextPage() {
  const { order, isPreOrdering } = ordersState()
  // Once a part is paid, only the rest of the bill is left to look at.
  const isBill = paysFirst(order) || (order && paidPart(order) > 0)
  if (isBill && !isPreOrdering) return nav.navigateTo(tablePages.settlement)
  void getAiPromotions()
  return nav.navigateTo(tablePages.confirmOrder)
}

/** Whoever has earned a gift chooses it first; who did without it is not asked again about this order. */
let declinedFor: string | undefined

export function declineGift() {
  declinedFor = tableOrder()?.orderId
}

function confirmOrder(gifts: MenuPromotionGroup | undefined) {
  const { orderId, items = [], tenderInfos } = tableOrder() ?? {}
  const takesGift = paidPart({ tenderInfos }) === 0 && !items.some(isGiveFullLine)
  if (gifts && takesGift && declinedFor !== orderId) return showGiveFull(gifts)
  return openNextPage()
}

function report() {
  const { orderNo } = tableOrder() ?? {}
  const { userCode: usercode = '' } = diner()
  const productsid = menuState()
    .selectedFoodList.map(({ linkId }) => linkId)
    .join('|')
  Tdsdk.onEvent('shoppingbox_nextto_click', '', { productsid, usercode })
  Tdsdk.onEvent('menu_gotopay_click', '', { orderid: orderNo, usercode })
  newOnEvent('menu_gotopay', { orderid: orderNo, usercode }, 'onClickEvent', {
    id: `menu_gotopay_${Date.now()}`,
  })
}

/** On from the menu. */
export const goToPay = oneAtATime(async () => {
  void getAiShowCaseFn({ scene: 'shoppingCart' })
  report()
  store.dispatch(globalActions.loadingShow())
  store.dispatch(orderActions.updateSelectArgee(false))
  try {
    await changesSettled()
    await checkZapCard()
  } finally {
    store.dispatch(globalActions.loadingHide())
  }
  const [{ allGiveFull } = { allGiveFull: [] }] = discountsState().iMenuPromotionList.filter(
    ({ discountType }) => discountType === 1,
  )
  await confirmOrder(allGiveFull.length > 0 ? getMenuPromotions() : undefined)
})
