import { getOrderDetailPageName } from '@table/config/envUtils'
import { tableOrder } from '@table/state/orders/slice'
import { scannedStoreCode } from '@table/state/store'
import { nav } from '@/common/base-core/nav'
import type { CashierResult } from '@/common/cashier/params'
import { skipDetail } from '@/tableordering/ExtraWarehouse/slots/skipDetail'
import { leaveTable } from './joinTable'

interface DetailOptions {
  orderId: string
  /** The order's page takes the place of the whole way from the table's code: nobody goes back into what is over. */
  fromSettlement?: boolean
  result?: Partial<CashierResult>
  extra?: Record<string, unknown>
}

/** The diner has done everything at the table that the app is for, and follows the order from now on. */
export async function toOrderDetail({ orderId, fromSettlement, result, extra }: DetailOptions) {
  const { historyOrderDataFlag, refillOrderNumbers, orderNo, orderNumber } = tableOrder() ?? {}
  const params = {
    ...skipDetail({
      orderId,
      storeCode: scannedStoreCode(),
      historyOrderDataFlag: historyOrderDataFlag ? String(historyOrderDataFlag) : undefined,
      refillOrderNumbers,
      orderNumber: orderNo || orderNumber,
    }),
    ...result,
    ...extra,
  }
  leaveTable()
  const start = fromSettlement && nav.getCurrentPages().find(({ name }) => name?.includes('Tableordering'))
  if (!start) return nav.redirectTo(getOrderDetailPageName(), params)
  return nav.__navigateTo(getOrderDetailPageName(), {
    ...params,
    replaceRoute: true,
    replaceRouteName: start.name,
  })
}
