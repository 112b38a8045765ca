import { Api } from '@table/config/api'
import { endVisit, GlobalData } from '@table/globalData'
import { resetMenuData } from '@table/menu/menuData'
import { tableRequest } from '@table/request/tableRequest'
import { updateDiner } from '@table/state/global/diner'
import { updateStoreCode } from '@table/state/sharedShapes'
import { scannedStoreCode, setStoreCode } from '@table/state/store'
import { agrees } from '@table/utils/dialogs'
import { CODE } from '@table/wire/codes'
import type { JoinParams, JoinReply } from '@table/wire/orderCalls'
import type { TableReply } from '@table/wire/reply'
import { store } from '@/common/base-core/store/store'
import { createOrderInfo, isServed, leaveTable, serveTable } from './joinTable'

/** What a table's code or a link says. */
export interface TableParams {
  storecode?: string
  /** An older name, which wins. */
  storeid?: string
  tableid?: string
  /** Store and table, with "_" between them. */
  p?: string
  /** Not empty: the table's orders need not be counted. */
  type?: string
  todayOrder?: string
  srcOrderId?: string
  srcOrderNo?: string
  /** The order of whoever was asked, and sits at the table still. */
  stillat?: string
  [param: string]: string | undefined
}

/** Where the diner goes from the welcome page. */
export type NextStep =
  | { to: 'seats' | 'menu'; joined: JoinReply }
  /** The order is paid: its page says how it goes on. */
  | { to: 'orderDetail'; orderId: string; storeCode: string }
  | { to: 'refused'; reply: TableReply }
  /** The diner has opened another table's code meanwhile. */
  | { to: 'otherTable' }

function placeOf({ storecode, storeid, tableid, p = '', type, todayOrder }: TableParams): JoinParams {
  const [storeOfP, ...table] = p.split('_')
  return {
    storeCode: (storeid || storecode || storeOfP).toUpperCase(),
    tableId: table.join('_') || tableid || '',
    ...(type && { type }),
    ...(todayOrder && { todayOrder }),
  }
}

/**
 * Notes which table is served. It comes before the first request, which names the store; of another table nothing
 * stays.
 */
export function beginVisit(params: TableParams): JoinParams {
  const place = placeOf(params)
  if (!isServed(place)) {
    leaveTable()
    resetMenuData()
    // What the diner comes with belongs to the visit that begins.
    const { orderExclusiveBenefitActivityId, wxParams } = GlobalData
    endVisit()
    Object.assign(GlobalData, { orderExclusiveBenefitActivityId, wxParams })
    serveTable(place)
  }
  if (scannedStoreCode() !== place.storeCode) store.dispatch(setStoreCode(place.storeCode))
  store.dispatch(updateStoreCode({ storeCode: place.storeCode }))
  GlobalData.storeID = params.storeid ?? ''
  GlobalData.tableID = place.tableId
  return place
}

/** How many orders the table has open. */
export async function dispatchCountOrders({ storeCode, tableId }: JoinParams): Promise<number> {
  const {
    code,
    data = 0,
    message,
  } = await tableRequest({
    url: Api.countOrders,
    param: { storeCode, tableId },
    showLoading: false,
    confirm: false,
  })
  if (code !== 0) throw new Error(message)
  return data
}

/** Whether the count still has to be made up for when the order is paid. */
async function countOrders(place: JoinParams) {
  if (place.type || GlobalData.unFirst) return
  try {
    await dispatchCountOrders(place)
    GlobalData.checkPayStatus = false
  } catch (error) {
    console.warn('countOrders', error)
    GlobalData.checkPayStatus = true
  }
}

interface Beside {
  /** Without the diner's position nobody gets to the menu: a failure ends the step. */
  locate?: () => Promise<unknown>
}

/** From a scanned table to its order: creates it or joins it, and says where to go on. */
export async function orderStep(params: TableParams, { locate }: Beside = {}): Promise<NextStep> {
  const place = beginVisit(params)
  await Promise.all([locate?.(), updateDiner()])
  const join = (answer?: Pick<JoinParams, 'joinsMates'>) =>
    createOrderInfo({ ...place, stillAt: params.stillat, ...answer }, { router: { params } })
  const joining = join()
  // Nobody needs the count before the order is paid, so it keeps no diner from the menu.
  void countOrders(place)
  let reply = await joining
  if (reply.code === CODE.DISHES_LEFT && isServed(place)) {
    const question = { title: '欢迎入座', mes: reply.message }
    reply = await join({
      joinsMates: await agrees(question, { text: '不是' }, { text: '是的', color: true }),
    })
  }
  if (!isServed(place)) return { to: 'otherTable' }
  const joined = reply.data
  if (reply.code === CODE.ORDER_PAID && joined?.order)
    return { to: 'orderDetail', orderId: joined.order.orderId, storeCode: place.storeCode }
  if (reply.code !== 0 || !joined) return { to: 'refused', reply }
  const { order, isPreOrdering, isTableLord, orderUserId } = joined
  // What was chosen in the waiting area is there already.
  const isOwn = (order.items ?? []).every(({ userInfo }) => userInfo?.id === orderUserId)
  const isFree = isTableLord && !isPreOrdering && !order.personNum && isOwn
  return { to: isFree ? 'seats' : 'menu', joined }
}
