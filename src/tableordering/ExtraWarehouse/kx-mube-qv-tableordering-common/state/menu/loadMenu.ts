import { Api } from '@table/config/api'
import { menuData } from '@table/menu/menuData'
import { readMenu, regularOrderFields } from '@table/menu/readMenu'
import { tableRequest } from '@table/request/tableRequest'
import { diner, tableGlobal } from '@table/state/global/slice'
import { orderId } from '@table/state/orders/slice'
import { scannedStoreCode } from '@table/state/store'
import { Performance } from '@table/tracking/Performance'
import { store } from '@/common/base-core/store/store'
import { menuActions, menuState } from './slice'

let running: { storeCode: string; menu: Promise<boolean> } | undefined

async function load(storeCode: string, from?: string): Promise<boolean> {
  const isWanted = () => storeCode === scannedStoreCode()
  const requestTime = Date.now()
  const { versionChannel } = tableGlobal()
  const reply = await tableRequest({
    url: Api.getMenu,
    param: { storeCode, from, ...(versionChannel && { versionChannelId: versionChannel }) },
    showLoading: false,
    confirm: false,
  }).catch((error) => void console.warn('getQueryMenuData', error))
  // Another restaurant's table was scanned meanwhile.
  if (!isWanted()) return false
  try {
    if (reply?.code === 0 && reply.data) {
      menuData.requestTime = requestTime
      const start = performance.now()
      store.dispatch(menuActions.updateMenu(readMenu(reply.data, menuState().menuVersion + 1)))
      const log = Performance.getInstance()
      log.log(log.TYPE.render.menu, `${Math.round(performance.now() - start)} ms`)
      return true
    }
  } catch (error) {
    console.error('The menu cannot be read.', error)
  }
  // A menu that is there already stays.
  if (menuState().loading !== 'done') store.dispatch(menuActions.updateMenu({ loading: 'failed' }))
  return false
}

/**
 * Loads the menu of the table's restaurant, for the first time ("wel": from the welcome page) or anew, and answers
 * whether it came. Whoever asks while it is under way gets the same answer.
 */
export function getQueryMenuData(from?: string): Promise<boolean> {
  const storeCode = scannedStoreCode()
  if (running?.storeCode !== storeCode) {
    if (menuState().loading === 'failed') store.dispatch(menuActions.updateMenu({ loading: 'waiting' }))
    const mine = { storeCode, menu: load(storeCode, from) }
    running = mine
    mine.menu.finally(() => {
      if (running === mine) running = undefined
    })
  }
  return running!.menu
}

/** For a diner who signs in on the menu, which came without what they bought before. */
export async function loadRegularOrder() {
  const { userCode, token } = diner()
  if (!token) return
  const reply = await tableRequest({
    url: Api.queryRegularOrder,
    param: { orderId: orderId(), userCode },
    showLoading: false,
    confirm: false,
  }).catch((error) => void console.warn('loadRegularOrder', error))
  if (reply?.code !== 0 || diner().userCode !== userCode) return
  menuData.regularOrder = reply.data?.result?.[0]
  store.dispatch(menuActions.updateMenu(regularOrderFields()))
}

/** Reports which of these products were shown; only once for each showing. */
export function exposeRegularOrder() {
  const { regularOrderInfo, menuFlag } = menuState()
  if (!regularOrderInfo?.linkIds?.length) return
  store.dispatch(menuActions.updateMenuFlag(menuFlag + 1))
  const keys = regularOrderInfo.linkIds.map(({ linkId }, sortnum) => ({ linkId, sortnum }))
  tableRequest({
    url: Api.exposeRegularOrder,
    param: {
      orderId: orderId(),
      userCode: diner().userCode,
      aiInfo: [{ classId: regularOrderInfo.classId, keys }],
    },
    showLoading: false,
    confirm: false,
  }).catch((error) => console.warn('exposeRegularOrder', error))
}
