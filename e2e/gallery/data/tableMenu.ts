import { store } from '@/common/base-core/store/store'
import { readMenu } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/menu/readMenu'
import { menuActions } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/menu/slice'
import type { TableMenuReply } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/menuItem'

/** Loads the menu of a table, as its page does, from the phone that serves the gallery. */
export async function loadTableMenu() {
  const reply = await fetch('/hosts/table/qvdiPortal/menu/getMenu?storecode=SHA001', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ storeCode: 'SHA001' }),
  })
  const { data } = (await reply.json()) as { data: TableMenuReply }
  store.dispatch(menuActions.updateMenu(readMenu(data, 1)))
}
