import { nav } from '@/common/base-core/nav'
import { eventCenter } from '@/platform/events'
import { getOrderDetailPageName } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/envUtils'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'
import { getCodeMes } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/request/codeNotices'
import { tableGlobal } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import { paysFirst } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/paysFirst'
import {
  ordersState,
  tableOrder,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { agrees, tell } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/dialogs'
import { CODE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import type { TableOrderItem } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/order'
import { skipDetail } from '@/tableordering/ExtraWarehouse/slots/skipDetail'
import { leaveTable, servedTable } from './joinTable'

/** Who would wait for these dishes learns that nobody makes them, and can begin a new order at the table. */
const wantsMore = (leftOut: TableOrderItem[]) =>
  agrees(
    {
      title: '同桌已支付本桌订单',
      mes: `您选的${leftOut.map(({ nameCn }) => nameCn).join('、')}还没有下单，不会上桌。需要的话，可以重新点餐`,
    },
    { text: '查看订单' },
    { text: '重新点餐', color: true },
  )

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
  // Where one pays later, somebody may have paid while this diner was still choosing.
  const isLeftOut = ({ isPlacedItem, userInfo }: TableOrderItem) =>
    !isPlacedItem && userInfo?.id === ordersState().orderUserId
  const leftOut = paysFirst(order) ? [] : order.items.filter(isLeftOut)
  if (leftOut.length > 0 && (await wantsMore(leftOut)))
    return nav.reLaunch(tablePages.welcome, tableGlobal().router.params)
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
