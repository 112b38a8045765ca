import { Api } from '@table/config/api'
import { isOnPage } from '@table/config/pages'
import { tableRequest } from '@table/request/tableRequest'
import type { TableOrder } from '@table/wire/order'
import type { TableReply } from '@table/wire/reply'
import { paysFirst } from './paysFirst'
import { orderId, ordersState, tableOrder } from './slice'
import { collectUnusableCoupons, takeOrder } from './takeOrder'

/** The settlement page shows the bill: what the kitchen has. The panel of suggestions adds to what is open. */
export const billFlag = () => {
  const { isPreOrdering, selectOrderVisible } = ordersState()
  return isOnPage('settlement') && !isPreOrdering && !selectOrderVisible ? 1 : 0
}

const listingPages = ['menu', 'search', 'confirmOrder', 'settlement'] as const

/**
 * Where one pays later, the bill is not all that lies on the table. Was this reply asked for with the `flag` of a page
 * that has made way for one which lists the other?
 */
export const isForFormerPage = (flag: number) =>
  flag !== billFlag() && listingPages.some(isOnPage) && !paysFirst(tableOrder())

interface Question {
  fillOrderItem?: boolean
  showLoading?: boolean
  confirm?: boolean
  id?: string
  /** Everything on the table, also for the settlement page. */
  noMerge?: boolean
}

/** Asks for the order as it is now, and takes it unless a newer one is known. */
export async function askForOrder(
  question: Question = {},
): Promise<{ reply: TableReply<TableOrder>; isTaken: boolean }> {
  const { fillOrderItem = false, showLoading = false, confirm = false, id = orderId(), noMerge } = question
  const flag = billFlag()
  const reply = await tableRequest({
    url: Api.getShoppingCart,
    param: { orderId: id, fillOrderItem, mergeExtendOrder: noMerge ? 0 : flag },
    showLoading,
    confirm,
  })
  const { code, data } = reply
  if (code === 0 && !noMerge && isForFormerPage(flag)) {
    collectUnusableCoupons(data?.removedUsedPromotion)
    return askForOrder(question)
  }
  return { reply, isTaken: code === 0 && takeOrder(data, data?.removedUsedPromotion) }
}
