import { Api, type Endpoint } from '@table/config/api'
import { getCodeMes } from '@table/request/codeNotices'
import { tableRequest } from '@table/request/tableRequest'
import { showToast } from '@table/utils/dialogs'
import type { DataOf, ParamsOf, TableChange } from '@table/wire/calls'
import type { RemovedPromotion, TableOrder } from '@table/wire/order'
import type { TableReply } from '@table/wire/reply'
import { askForOrder, billFlag, isForFormerPage } from './askForOrder'
import { converOrderToMenuMap } from './menuSelection'
import { inTurn, whilePending } from './pendingChanges'
import { orderId } from './slice'
import { takeOrder } from './takeOrder'

type WithOrder = Partial<TableOrder> & {
  order?: TableOrder
  removedUsedPromotion?: RemovedPromotion[]
}

/** The order that a reply carries: as its `order`, or itself. */
function orderIn(data: unknown): TableOrder | undefined {
  const { order, orderId: id } = (data ?? {}) as WithOrder
  return order ?? (id ? (data as TableOrder) : undefined)
}

interface ChangeOptions {
  showLoading?: boolean
  confirm?: boolean
  needFingerPrint?: boolean
  /** The caller tells a refusal itself. */
  quiet?: boolean
}

/**
 * The way out for every change of the table's order. What the server makes of it is taken at once; when it refuses, the
 * counts go back to what the order holds, and the diner is told. The order may be another one by then, as it may be when
 * the reply is one to an earlier try: then it is asked for.
 */
export function changeOrder<Key extends TableChange>(
  url: Endpoint<Key>,
  param: ParamsOf<Key>,
  { quiet, ...options }: ChangeOptions = {},
): Promise<TableReply<DataOf<Key>>> {
  const asked = { orderId: orderId(), ...param }
  const send = () => tableRequest<Key>({ url, param: asked, ...options })
  const flag = billFlag()
  return whilePending(async () => {
    const reply = await inTurn(send, { isTap: url === Api.updateShoppingCart })
    if (reply.code === 0) takeOrder(orderIn(reply.data), (reply.data as WithOrder)?.removedUsedPromotion)
    else if (!quiet) tellRefusal(reply, url)
    if (reply.isRepeated || (reply.code !== 0 && !quiet) || isForFormerPage(flag))
      await askForOrder().catch((error) => console.warn('changeOrder', error))
    return reply
  }, converOrderToMenuMap)
}

/** Says why something was refused, unless the request has done so. */
export function tellRefusal({ code, message, isShowConfirm }: TableReply, url?: string) {
  const text = getCodeMes(code, url) ?? message
  if (text && !isShowConfirm) showToast(text)
}
