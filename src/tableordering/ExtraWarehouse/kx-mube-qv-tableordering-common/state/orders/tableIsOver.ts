import { eventCenter } from '@/platform/events'
import { CODE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import type { TableReply } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/reply'

declare module '@/platform/events' {
  interface AppEvents {
    /** The table's order takes no more dishes: it is paid, or the restaurant has cleared the table. */
    tableIsOver: [code: number]
  }
}

/** Says so when a reply tells it to a diner who still orders, and answers whether it does. */
export function noticeTableIsOver({ code }: Pick<TableReply, 'code'>): boolean {
  const isOver = code === CODE.ORDER_PAID || code === CODE.TABLE_CLEARED
  if (isOver) eventCenter.trigger('tableIsOver', code)
  return isOver
}
