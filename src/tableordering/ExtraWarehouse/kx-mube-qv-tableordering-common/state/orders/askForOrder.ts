import { Api } from '@table/config/api'
import { isOnPage } from '@table/config/pages'
import { tableRequest } from '@table/request/tableRequest'
import { orderId, ordersState } from './slice'
import { takeOrder } from './takeOrder'

/** The settlement page shows the bill: what the kitchen has. The panel of suggestions adds to what is open. */
export const billFlag = () => {
  const { isPreOrdering, selectOrderVisible } = ordersState()
  return isOnPage('settlement') && !isPreOrdering && !selectOrderVisible ? 1 : 0
}

interface Question {
  fillOrderItem?: boolean
  showLoading?: boolean
  confirm?: boolean
  id?: string
  /** Everything on the table, also for the settlement page. */
  noMerge?: boolean
}

/** Asks for the order as it is now, and takes it unless a newer one is known. */
export async function askForOrder({
  fillOrderItem = false,
  showLoading = false,
  confirm = false,
  id = orderId(),
  noMerge,
}: Question = {}) {
  const reply = await tableRequest({
    url: Api.getShoppingCart,
    param: { orderId: id, fillOrderItem, mergeExtendOrder: noMerge ? 0 : billFlag() },
    showLoading,
    confirm,
  })
  const isTaken = reply.code === 0 && takeOrder(reply.data, reply.data?.removedUsedPromotion)
  return { reply, isTaken }
}
