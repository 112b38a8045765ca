import { TAB } from '@/qv/newOrderList/constants'
import { cutString } from '@/qv/newOrderList/texts'
import { orderListTraits } from '@/qv/newOrderList/traits'
import type { ScanEntry } from '@/qv/newOrderList/wire'
import { ordersIn, type ScanListItem } from './items'

type Formats = Record<string, string | string[]>

/** A table by mark, such as { ZAP: ['28', '33'] }, is read backwards; one by store type serves there too. */
function markOf(stype: string | undefined, formats: Formats): string | undefined {
  const rows = orderListTraits.formatsByLabel ? Object.entries(formats) : []
  const mark = rows.findLast(([, types]) => [types].flat().includes(stype ?? ''))?.[0] ?? formats[stype ?? '']
  return typeof mark === 'string' ? mark : undefined
}

export function formatScanOrderList(
  orders: ScanEntry[] | undefined,
  startIndex: number,
  formats: Formats = {},
): ScanListItem[] {
  return ordersIn(orders).map((entry, position) => ({
    ...entry,
    renderType: 'scan',
    renderItemIndex: startIndex + position,
    tabType: TAB.TABLE,
    orderType: TAB.TABLE,
    brand: 'PREORDER',
    orderAddress: cutString(entry.storeName, 18),
    stypeMap: markOf(entry.storeTypeCode, formats),
  }))
}
