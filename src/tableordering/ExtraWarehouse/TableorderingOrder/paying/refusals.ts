import { getCodeMes } from '@table/request/codeNotices'
import { getShoppingCart } from '@table/state/orders/cart'
import { converOrderToMenuMap } from '@table/state/orders/menuSelection'
import { whilePending } from '@table/state/orders/pendingChanges'
import { tell } from '@table/utils/dialogs'
import { CODE } from '@table/wire/codes'
import type { TableReply } from '@table/wire/reply'

export const noAnswer = '啊哦,网络不太顺畅哦~ 请重试一下。'

type Refusal = Omit<TableReply, 'data'>

/** What a refusal says to the diner. */
export const wordsOf = ({ code, errorMsg, message }: Partial<Refusal> = {}) =>
  getCodeMes(code) || errorMsg || message || noAnswer

/** The order was not placed, or its bill not closed: the diner sees it as the server has it, and reads why. */
export async function tellNotPlaced(reply?: Refusal) {
  const { code, traceId, isShowConfirm } = reply ?? {}
  // Only the answer may have been lost, after V-gold has paid for everything.
  // What the others hear of it meanwhile is no news here.
  const order = await whilePending(() => getShoppingCart(true), converOrderToMenuMap)
  if (order?.isShowConfirm || isShowConfirm) return
  tell(wordsOf(reply), {
    title: code === CODE.ORDER_CHANGED ? '订单有更新' : '',
    frontCode: code,
    ptTraceId: traceId,
  })
}
