import { readMenu } from '@table/menu/readMenu'
import { menuActions } from '@table/state/menu/slice'
import type { TableMenuReply } from '@table/wire/menuItem'
import { store } from '@/common/base-core/store/store'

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
