import { tablePages } from '@table/config/pages'
import { askForOrder } from '@table/state/orders/askForOrder'
import { useRef, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { useDidShow, usePage } from '@/platform/navigation/PageContext'
import { isServed, servedTable } from './joinTable'

/** Given to a page that the way from a table's code leads to, so that it finds its table again. */
export function tableParams() {
  const { storeCode, tableId } = servedTable() ?? {}
  return { storecode: storeCode, tableid: tableId }
}

/**
 * For a page that needs its table. It may not be served any more: the code of another one was opened above the page,
 * or the phone has opened the page anew for its next customer. Then the way begins again. Otherwise `show` runs, and
 * whoever comes back finds the order as it is by now, or learns that it has ended.
 */
export function useOwnTable(show?: () => void) {
  const { storecode = '', tableid = '' } = usePage<ReturnType<typeof tableParams>>()?.options ?? {}
  const [table] = useState(() => servedTable() ?? { storeCode: storecode, tableId: tableid })
  const wasShown = useRef(false)
  useDidShow(() => {
    if (!isServed(table))
      return void nav.redirectTo(tablePages.welcome, { storecode: table.storeCode, tableid: table.tableId })
    if (wasShown.current) askForOrder().catch((error) => console.warn('useOwnTable', error))
    wasShown.current = true
    show?.()
  })
}
