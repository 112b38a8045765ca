import { Api } from '@table/config/api'
import { isOnPage } from '@table/config/pages'
import { moveMealItemsToAdditionalSelect } from '@table/menu/additionalSelect'
import { getCodeMes } from '@table/request/codeNotices'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { getQueryMenuData } from '@table/state/menu/loadMenu'
import { menuActions } from '@table/state/menu/slice'
import { showToast, tell } from '@table/utils/dialogs'
import type { LineChange } from '@table/wire/cartCalls'
import { CODE } from '@table/wire/codes'
import type { TableOrder, TableOrderItem } from '@table/wire/order'
import type { TableReply } from '@table/wire/reply'
import { store } from '@/common/base-core/store/store'
import { askForOrder, billFlag } from './askForOrder'
import { changeOrder, tellRefusal } from './changeOrder'
import { converOrderToMenuMap } from './menuSelection'
import { offerSlots } from './offerSlots'
import { areChangesPending } from './pendingChanges'
import { validateBuyPrimeCard } from './primeCard'
import { orderActions, orderId, tableOrder } from './slice'
import { refreshCollectOrderTips, refreshMenuCartLevelTip } from './tips'

/** The order as it is now. It never fails: without an answer there is no reply. */
export async function getShoppingCart(
  fillOrderItem = false,
  showLoading = true,
  id?: string | null,
  noMerge = false,
): Promise<TableReply<TableOrder> | undefined> {
  const known = tableOrder()?.orderSnapId
  try {
    const question = { fillOrderItem, showLoading, confirm: true, id: id || undefined, noMerge }
    const { reply, isTaken } = await askForOrder(question)
    if (isTaken) {
      refreshMenuCartLevelTip(reply.data)
      refreshCollectOrderTips()
      if (reply.data?.orderSnapId !== known) refreshOffers()
      await leaveOutSecondCard(reply.data)
    }
    return reply
  } catch (error) {
    console.warn('getShoppingCart', error)
  }
}

/** A bill says as well what could come off it, and that is another amount after a deskmate's change. */
function refreshOffers() {
  if (!isOnPage('settlement') && !isOnPage('confirmOrder')) return
  offerSlots.getCouponList?.()
  offerSlots.checkQueryAvailable?.()
}

/** A diner who holds the card already, since they signed in, need not buy it. */
async function leaveOutSecondCard({ buyPrimeCards = [], onSalePrimes = [] }: Partial<TableOrder> = {}) {
  const { userCode } = diner()
  const isOwn = (card: { userCode?: string }) => Boolean(userCode) && card.userCode === userCode
  const card = buyPrimeCards.find(isOwn)
  if (!card?.cardActivityId || onSalePrimes.some(isOwn)) return
  const reply = await validateBuyPrimeCard({
    value: '0',
    consentAgreement: 0,
    cardActivityId: card.cardActivityId,
  })
  if (reply.code !== 0) return
  store.dispatch(orderActions.updateOnlyBuyPrimeState(false))
  showToast(`您已经有${card.cardTypeName}了,无需再购买`)
}

/** The diner has been told, and chooses again from the menu as it is now. */
function showNewPrices() {
  store.dispatch(menuActions.showSingleToast(null))
  void getQueryMenuData()
}

/**
 * Where a dish was made has nothing more to do: the order holds it, its price is no longer what was shown, or the line
 * that was to be changed has been ordered or taken off by a deskmate.
 */
export const isChoiceOver = ({ code }: TableReply) =>
  code === 0 || code === CODE.PRICE_CHANGED || code === CODE.LINES_GONE

/**
 * The way out for every line that is added, and every piece that is taken off: `quantity` is the difference. What counts
 * a tap at once shows no waiting, which would keep the next tap from the screen.
 */
export async function changeCart(
  items: Omit<LineChange, 'mergeExtendOrder'>[],
  { quiet = false, showLoading = true } = {},
): Promise<TableReply<TableOrder>> {
  const lines = moveMealItemsToAdditionalSelect(items, tableOrder()?.usedPromotions)
  const reply = await changeOrder(
    Api.updateShoppingCart,
    { items: lines.map((line): LineChange => ({ ...line, mergeExtendOrder: billFlag() })), syncHandle: true },
    { quiet, showLoading },
  )
  if (reply.code === CODE.PRICE_CHANGED) showNewPrices()
  if (reply.code === CODE.SOLD_OUT) void getQueryMenuData()
  // Of several quick taps the last one asks what is still missing for the member's next level.
  if (!areChangesPending()) refreshMenuCartLevelTip()
  return reply
}

/** Changes how many pieces a line has. Whoever asks for it tells a refusal itself. */
export const updateShoppingCart = ({ dish, quantity }: { dish: TableOrderItem; quantity: number }) =>
  changeCart([{ ...dish, quantity, isMenuItem: false }], { quiet: true })

const chosen = (text?: string) => {
  const [id, descCn] = text?.split('|||') ?? []
  return id ? { id, descCn: descCn ?? '' } : undefined
}

interface Replacement {
  oldDish: TableOrderItem
  newDish: Omit<LineChange, 'quantity' | 'isMenuItem'>
}

/** The line that comes in place of the old one. */
export function newLineFor({ oldDish, newDish }: Replacement) {
  const { base: baseText, size: sizeText } = newDish.tdKeyExtAttributeValues ?? {}
  const [base, size] = [chosen(baseText), chosen(sizeText)]
  return {
    ...newDish,
    replaces: oldDish.itemId,
    quantity: oldDish.quantity,
    ...(base && { base: { baseId: base.id, descCn: base.descCn } }),
    ...(size && { size: { sizeId: size.id, descCn: size.descCn } }),
    isMenuItem: true,
  }
}

/**
 * A line made anew is a new line in place of the old one. When the old one cannot be taken off, the order holds both:
 * the cart shows them, and the diner is told.
 */
export async function replaceCartDish({ oldDish: opened, newDish }: Replacement) {
  // A last tap on its plus may have been answered since the sheet was opened.
  const oldDish = tableOrder()?.items.find(({ itemId }) => itemId === opened.itemId) ?? opened
  const added = await changeCart([newLineFor({ oldDish, newDish })])
  if (added.code !== 0) return added
  const removed = await updateShoppingCart({ dish: oldDish, quantity: -oldDish.quantity }).catch(
    (error) => void console.warn('replaceCartDish', error),
  )
  if (removed?.code === 0) return removed
  tell('新的餐品已加入购物车，原来的餐品未能移除，请在购物车中确认')
  await getShoppingCart(false, false)
  return added
}

/** Clears what the kitchen does not have yet. */
export async function cleanShoppingCar({ type = '' }: { type?: string } = {}, { quiet = false } = {}) {
  try {
    const reply = await changeOrder(Api.cleanShoppingCar, { type }, { quiet: true })
    if (reply.code === 0) return await getShoppingCart()
    // Whoever asked has words of their own for these.
    if (!quiet && reply.code !== CODE.CANNOT_CLEAR && reply.code !== CODE.MATE_IS_CHOOSING) tellRefusal(reply)
    return reply
  } catch (error) {
    console.warn('cleanShoppingCar', error)
  }
}

/** Takes several lines off. Without a reply it was refused, and the diner has been told. */
export async function useBatchReduceItems(
  param: { items: { itemId: string; quantity: number }[] },
  keepMenu = true,
): Promise<TableReply<TableOrder> | undefined> {
  const url = Api.useBatchReduceItems
  const reply = await tableRequest({ url, param: { orderId: orderId(), ...param }, confirm: false }).catch(
    (error) => {
      console.warn('useBatchReduceItems', error)
      return { code: -1 } as TableReply<TableOrder>
    },
  )
  const { code, data, message, traceId = '' } = reply
  if (code === 0 && data) {
    const items = data.items.map((line) => ({
      ...line,
      realPrice: line.itemUnitPrice ?? line.realPrice,
      price: line.itemUnitNetPrice ?? line.price,
    }))
    store.dispatch(orderActions.updateOrderSimple({ ...data, items }))
    if (!keepMenu) converOrderToMenuMap()
    return { ...reply, data: { ...data, items } }
  }
  if (code === CODE.LINES_CHANGED || code === CODE.LINES_GONE)
    tell('您的菜品发生变化，请重新确认', {
      frontCode: code,
      ptTraceId: traceId,
      text: '确认',
      onClick: () => getShoppingCart(),
    })
  else tellRefusal({ ...reply, message: getCodeMes(code, url) || message || '您的菜品发生变化，请刷新' })
}
