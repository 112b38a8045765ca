import { Api } from '@table/config/api'
import { tablePages } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { menuData } from '@table/menu/menuData'
import { tableParams } from '@table/orderStep/useOwnTable'
import { getCodeMes } from '@table/request/codeNotices'
import { tableRequest } from '@table/request/tableRequest'
import { tableGlobal } from '@table/state/global/slice'
import { getShoppingCart } from '@table/state/orders/cart'
import { isOrderItemsChanged } from '@table/state/orders/lines/mergeLines'
import { orderId, ordersState, tableOrder } from '@table/state/orders/slice'
import type { ParamsOf } from '@table/wire/calls'
import { COPIED_WITH_NOTICE } from '@table/wire/codes'
import type { TableOrder } from '@table/wire/order'
import { nav } from '@/common/base-core/nav'

const openMenu = () => nav.redirectTo(tablePages.menu, { from: 'wel', ...tableParams() })

/**
 * Puts an earlier order's dishes into the table's order. Whoever `isAsked` for it can try again when no answer comes;
 * without one there is no reply.
 */
export const orderOneMore = (param: ParamsOf<'orderOneMore'>, { isAsked = false, showLoading = true } = {}) =>
  tableRequest({
    url: Api.orderOneMore,
    param: { orderId: orderId(), ...param },
    showLoading,
    confirm: isAsked,
  }).catch((error) => void console.warn('orderOneMore', error))

/** To the menu; whoever came to order the same again finds it in the open cart, once. */
export async function goMenuOneMore() {
  const { srcOrderId = '', srcOrderNo = '' } = tableGlobal().router.params
  if (srcOrderId || srcOrderNo) await repeat(srcOrderId, srcOrderNo)
  await openMenu()
}

const ownItems = (order?: Pick<TableOrder, 'items'> | null) =>
  order?.items.filter(({ userInfo }) => userInfo?.id === ordersState().orderUserId) ?? []

const notCopied = '网络不稳定，上次的餐品没有加入购物车。您可以在历史订单中再来一单'

async function repeat(srcOrderId: string, srcOrderNo: string) {
  menuData.chooseTestMenuPop = false
  menuData.chooseTestMenuAgree = false
  const before = ownItems(tableOrder())
  const reply = await orderOneMore({ srcOrderId, srcOrderNo })
  if (reply && reply.code !== 0) {
    const { code, message } = reply
    // The menu tells what was not taken over.
    GlobalData.isOpenShoppingCart.message = getCodeMes(code, Api.orderOneMore) ?? message
    if (!COPIED_WITH_NOTICE.includes(code)) return
  }
  await getShoppingCart(false, false)
  // Also without an answer the dishes may lie there.
  if (isOrderItemsChanged(ownItems(reply?.data ?? tableOrder()), before))
    GlobalData.isOpenShoppingCart.openFlag = 'openCart'
  else if (!reply) GlobalData.isOpenShoppingCart.message = notCopied
}
