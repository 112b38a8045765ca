import { GlobalData } from '@table/globalData'
import { register } from '@/common/base-core/moduleRegistry'
import { nav } from '@/common/base-core/nav'
import { queryText } from '@/common/base-core/queryText'
import type { ScanEntry } from '@/qv/newOrderList/wire'
import { skipDetail } from './skipDetail'

/** The statuses of a table whose guests are still choosing. */
const stillOrdering: unknown[] = [97, 98]

function returnToTable({ storeCode, seatNumber }: ScanEntry) {
  const table = { p: `${storeCode}_${seatNumber}`, type: 1, storecode: storeCode }
  GlobalData.wxParams = `/other/packages/TableorderingHome/welcome/index?${queryText(table)}`
  return nav.reLaunch('@/tableordering/ExtraWarehouse/TableorderingHome/welcome', {
    ...table,
    todayOrder: true,
  })
}

/** Opens a table order from the order list. */
export default function preorderClick(row: ScanEntry) {
  if (stillOrdering.includes(row.iosStatus)) return returnToTable(row)
  return nav.navigateTo(
    'qvOrderDetailDetail',
    skipDetail({ ...row, orderNumber: row.orderNo || row.orderNumber }),
  )
}

register('tableorderingExtraWarehouseSlotsPreorderClick', { default: preorderClick })
