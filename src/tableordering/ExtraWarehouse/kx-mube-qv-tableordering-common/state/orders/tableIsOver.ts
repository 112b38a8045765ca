import { eventCenter } from '@/platform/events'
import { CODE } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/codes'
import type { TableReply } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/reply'

declare module '@/platform/events' {
  interface AppEvents {
    /** The table's order takes no more dishes: it is paid, or the restaurant has cleared the table. */
    tableIsOver: [code: number]
  }
}

/** Says so when a reply tells it to a diner who still orders. */
export function noticeTableIsOver({ code }: Pick<TableReply, 'code'>) {
  if (code === CODE.ORDER_PAID || code === CODE.TABLE_CLEARED) eventCenter.trigger('tableIsOver', code)
}
