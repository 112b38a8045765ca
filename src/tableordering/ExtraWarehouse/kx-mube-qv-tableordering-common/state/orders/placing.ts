import { Api } from '@table/config/api'
import { isOnPage } from '@table/config/pages'
import { deviceFields } from '@table/request/deviceFields'
import { tableRequest } from '@table/request/tableRequest'
import type { ParamsOf } from '@table/wire/calls'
import { CODE } from '@table/wire/codes'
import type { TableOrder } from '@table/wire/order'
import type { OrderProps } from '@table/wire/orderCalls'
import type { TableReply } from '@table/wire/reply'
import { env } from '@/common/base-core/env'
import { appService } from '@/common/base-core/hostServices'
import { store } from '@/common/base-core/store/store'
import { billFlag } from './askForOrder'
import { getShoppingCart } from './cart'
import { changeOrder } from './changeOrder'
import { orderActions, orderId, ordersState, tableOrder } from './slice'

/** Places the new dishes with the kitchen. Risk control may ask for a captcha first. */
export async function saveOrder(param: ParamsOf<'saveOrder'> = {}) {
  const isConfirming = isOnPage('confirmOrder') && !ordersState().isPreOrdering
  const reply = await changeOrder(
    Api.saveOrder,
    {
      ...param,
      mergeExtendOrder: isConfirming ? 1 : 0,
      ...(await deviceFields()),
    },
    { confirm: false, needFingerPrint: true, quiet: true },
  )
  if (reply.code === 0 && env.isIOS)
    appService?.orderSuccess?.().catch((error) => console.warn('orderSuccess', error))
  return reply
}

/** Closes the bill of a table that pays later. */
export const mergeOrder = ({ userCode, ...param }: ParamsOf<'mergeOrder'> = {}) =>
  changeOrder(
    Api.mergeOrder,
    { ...param, ...(userCode && { userCode }), mergeExtendOrder: billFlag() },
    { quiet: true },
  )

/** Opens the order for more dishes. When a deskmate was quicker, that is as good. */
export async function rollbackOrderStatus(
  param: ParamsOf<'rollbackOrderStatus'> = {},
): Promise<TableReply<{ order?: TableOrder }> | undefined> {
  try {
    const reply = await changeOrder(Api.rollbackOrderStatus, param, { quiet: true })
    if (reply.code !== CODE.REOPENED_BY_MATE || !ordersState().multiPersonOrderingFlag) return reply
    await getShoppingCart(false, false)
    return { ...reply, code: 0, data: { order: tableOrder() ?? undefined } }
  } catch (error) {
    console.warn('rollbackOrderStatus', error)
  }
}

/** How the order stands, while one waits for its payment. */
export const getOrderStatus = (param: ParamsOf<'getOrderStatus'>) =>
  tableRequest({
    url: Api.getOrderStatus,
    param: { orderId: orderId(), ...param },
    showLoading: false,
    confirm: false,
  })

/** Seats, or where the diner came from. */
export const updateOrderProps = (props: OrderProps, { quiet = false } = {}) =>
  changeOrder(Api.updateOrderProps, props, { quiet, showLoading: !quiet })

/** What the diner ordered at tables before. */
export async function queryOrderHistory(param: ParamsOf<'queryOrderHistory'>) {
  const reply = await tableRequest({ url: Api.queryOrderHistory, param })
  if (reply.code === 0) store.dispatch(orderActions.updateOrderList(reply.data?.orderList ?? []))
  return reply
}
