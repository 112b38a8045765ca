import { nav } from '@/common/base-core/nav'
import { eventCenter } from '@/platform/events'
import { getOrderDetailPageName } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/envUtils'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'
import { getCodeMes } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/request/codeNotices'
import { tableOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { tell } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { CODE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import { skipDetail } from '@/tableordering/ExtraWarehouse/slots/skipDetail'
import { leaveTable, servedTable } from './joinTable'

/** There is nothing left to order here: the paid order's page takes the place of the flow, or the first page does. */
async function leaveFinishedTable(code: number) {
  const order = tableOrder()
  // Whoever is at the cashier hears of it there.
  if (!order || !servedTable() || nav.curPageName?.startsWith('@/common/cashier/')) return
  leaveTable()
  if (code === CODE.TABLE_CLEARED) {
    tell(getCodeMes(code) ?? '', { onClick: () => nav.reLaunch(tablePages.welcome) })
    return
  }
  const { orderId, orderNo, orderNumber, historyOrderDataFlag, refillOrderNumbers, store } = order
  await nav.reLaunch(
    getOrderDetailPageName(),
    skipDetail({
      orderId,
      orderNumber: orderNo || orderNumber,
      historyOrderDataFlag: historyOrderDataFlag ? String(historyOrderDataFlag) : undefined,
      refillOrderNumbers,
      storeCode: store?.storeCode,
    }),
  )
}

export const followTableEnd = () => eventCenter.on('tableIsOver', leaveFinishedTable)
