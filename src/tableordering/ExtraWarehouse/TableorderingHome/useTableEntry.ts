import { tablePages } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { getLocation } from '@table/location/getLocation'
import { beginVisit, orderStep, type TableParams } from '@table/orderStep/orderStep'
import { tableParams } from '@table/orderStep/useOwnTable'
import { goMenuOneMore } from '@table/sameTable/goMenuOneMore'
import { getQueryMenuData } from '@table/state/menu/loadMenu'
import { menuActions } from '@table/state/menu/slice'
import { storagekeys, TableStorage } from '@table/utils/storage'
import { CODE } from '@table/wire/codes'
import type { TableReply } from '@table/wire/reply'
import { useEffect, useRef, useState } from 'react'
import { nav } from '@/common/base-core/nav'
import { inOwnWords } from '@/common/base-core/ownWords'
import { preparePage } from '@/common/base-core/preparePage'
import { store } from '@/common/base-core/store/store'
import { useEvent } from '@/platform/events'
import { useDidShow, usePage } from '@/platform/navigation/PageContext'
import { useLatest } from '@/platform/useLatest'
import { getRouterParams } from './getRouterParams'

/** Where the way from the scanned code to the menu stands. */
export type EntryState =
  /** No table was scanned. */
  { name: 'noTable' } | { name: 'waiting' } | { name: 'noPosition' } | { name: 'refused'; reply?: TableReply }

const waiting: EntryState = { name: 'waiting' }

/** A closed restaurant and a failure have pages of their own; what the diner can mend is told here. */
const ownPages: Record<number, string | undefined> = { [CODE.STORE_CLOSED]: tablePages.storeClosed }

/** Runs the order step for the table that the page was opened with, and follows its answer. */
export function useTableEntry() {
  const { options: route = {}, path = '' } = usePage() ?? {}
  const [state, setState] = useState(waiting)
  const isLeft = useRef(false)

  function tellRefusal(params: TableParams, reply?: TableReply) {
    const { code = -1, message } = reply ?? {}
    const isUnknown = code === CODE.UNKNOWN_TABLE || code === CODE.UNKNOWN_STORE
    if (isUnknown) return setState({ name: 'refused', reply })
    return nav.redirectTo(ownPages[code] ?? tablePages.systemFailure, {
      ...params,
      message: inOwnWords(message),
    })
  }

  async function beforeEnter() {
    const params = getRouterParams(route)
    const { storeCode, tableId } = beginVisit(params)
    if (!storeCode || !tableId) return setState({ name: 'noTable' })
    setState(waiting)
    TableStorage.setStorage(storagekeys.URL, path).catch((error) => console.warn('URL', error))
    // Whoever repeats an earlier order gets the menu that stands after it was copied. Else the menu is on its way
    // while the table is joined. Its code comes beside it.
    const menuPreFlag = Boolean(params.srcOrderId || params.srcOrderNo)
    store.dispatch(menuActions.updateMenu({ menuPreFlag }))
    if (!menuPreFlag) void getQueryMenuData('wel')
    preparePage(tablePages.menu)
    // What stands above the dishes is known before the menu is drawn, so it does not push them down later.
    import('@table/state/misc/menuContent')
      .then(({ loadMenuContent }) => loadMenuContent())
      .catch((error) => console.warn('loadMenuContent', error))
    let isLocated = true
    const locate = () =>
      getLocation().catch((error) => {
        isLocated = false
        throw error
      })
    const next = await orderStep(params, { locate }).catch((error): undefined => {
      console.warn('orderStep', error)
    })
    // Whoever has gone back, or on to another table, is not fetched from there.
    if (isLeft.current || next?.to === 'otherTable') return
    // The diner has been asked to allow the position, and comes back from the phone's settings.
    if (!isLocated) return setState({ name: 'noPosition' })
    if (!next || next.to === 'refused') return tellRefusal(params, next?.reply)
    if (next.to === 'orderDetail') {
      const { orderId } = next
      return nav.redirectTo(tablePages.orderDetail, { type: 2, orderId, storeCode })
    }
    return next.to === 'seats' ? nav.redirectTo(tablePages.chooseSeat, tableParams()) : goMenuOneMore()
  }

  const enter = useLatest(beforeEnter)
  useEffect(() => {
    GlobalData.setLbs = false
    void enter.current()
    return () => {
      isLeft.current = true
    }
  }, [])
  // Back from the phone's settings, where the position was allowed.
  function askAgain() {
    if (!GlobalData.setLbs) return
    GlobalData.setLbs = false
    void enter.current()
  }
  useDidShow(askAgain)
  useEvent('locationSettingClosed', askAgain)
  return { state, retry: () => enter.current() }
}
