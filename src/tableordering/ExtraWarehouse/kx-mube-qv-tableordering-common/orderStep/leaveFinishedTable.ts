import { Api } from '@table/config/api'
import { isOnPage, tablePages } from '@table/config/pages'
import { tableRequest } from '@table/request/tableRequest'
import { orderId, ordersState } from '@table/state/orders/slice'
import { agrees, dropQuestions, navClose, showToast } from '@table/utils/dialogs'
import { CODE } from '@table/wire/codes'
import type { JoinParams, OrderEnding } from '@table/wire/orderCalls'
import { nav } from '@/common/base-core/nav'
import { yuan } from '@/common/base-core/number'
import { routeStack } from '@/common/base-core/router/routeStack'
import { eventCenter } from '@/platform/events'
import { oneAtATime } from '@/platform/oneAtATime'
import { timeInHand } from '@/platform/taps'
import { isServed, joinAgain, leaveTable, servedTable } from './joinTable'
import { dispatchCountOrders } from './orderStep'
import { toOrderDetail } from './toOrderDetail'

/**
 * What became of the table's order. However a phone learns that it is over, by a message, a refusal or on the way back
 * from another page, the service is asked for that order, and its diner is told, before anything new begins.
 */

const titles: Record<OrderEnding['how'], string> = {
  paid: '本桌订单已支付',
  cancelled: '订单已取消',
  expired: '订单超时未支付，已关闭',
  forgotten: '长时间没有下单，本桌订单已关闭',
  cleared: '本桌已清台',
}

const isMates = ({ paidBy }: OrderEnding) => paidBy !== undefined && paidBy !== ordersState().orderUserId

/** A set meal and two halves of a pizza are chosen on pages that both ways of ordering have. */
const ownPages = ['@/tableordering/ExtraWarehouse/', '@/qv/product-detail/']

/** In ms: a phone that is taken up again knows by then what has happened at the table. */
const timeToHear = 10_000

/** Whoever reads another page, or is at the cashier, is told when the table's pages are seen again. */
async function isSeen() {
  const isTablePage = ownPages.some((pages) => nav.curPageName?.startsWith(pages))
  if (!isTablePage || isOnPage('welcome')) return false
  return (await routeStack.getRoutes()).at(-1)?.appId === routeStack.APP_ID
}

/** Who would wait for dishes learns that nobody makes them, and can begin a new order. */
function wantsMore(ending: OrderEnding) {
  const { how, leftOut = [], refunded = 0 } = ending
  const news = [
    leftOut.length > 0 && `您选的${leftOut.join('、')}还没有下单，不会上桌。`,
    refunded > 0 && `已支付的¥${yuan(refunded)}会原路退回。`,
    '需要的话，可以重新点餐',
  ]
  return agrees(
    { title: isMates(ending) ? '同桌已支付本桌订单' : titles[how], mes: news.filter(Boolean).join('') },
    { text: hasPage(ending) ? '查看订单' : '离开' },
    { text: '重新点餐', color: true },
  )
}

const hasPage = ({ how }: OrderEnding) => ['paid', 'cancelled', 'expired'].includes(how)

/** Whose order is open at the table by now nobody knows here: to join it, its code is scanned. */
async function beginAnew(place: JoinParams) {
  const count = await dispatchCountOrders(place).catch(() => undefined)
  leaveTable()
  if (count) showToast('本桌已有新的订单，扫一扫桌上的二维码即可加入', 3000)
  const { storeCode, tableId } = place
  await nav.reLaunch(tablePages.welcome, count === 0 ? { storecode: storeCode, tableid: tableId } : {})
}

/** Others have come since this diner did anything at the table. Who sits there still shares it with them. */
async function askIfThere(id: string, { storeCode, tableId }: JoinParams) {
  const question = { title: `您还在${tableId}桌吗？`, mes: '本桌有人点了餐，和您一起的话请选“还在”' }
  const isThere = await agrees(question, { text: '已离开' }, { text: '还在', color: true })
  leaveTable()
  if (!isThere) return navClose()
  await nav.reLaunch(tablePages.welcome, { storecode: storeCode, tableid: tableId, stillat: id })
}

/** Tells how the table's order has ended, if it has, and leads on from there. */
const leaveFinishedTable = oneAtATime(async () => {
  const [id, place] = [orderId(), servedTable()]
  if (!id || !place || !(await isSeen())) return
  const hasGoneOn = () => !isServed(place) || orderId() !== id
  const askForStatus = () =>
    tableRequest({
      url: Api.getOrderStatus,
      param: { orderId: id, finalStatus: 1, mergeCpos: 0 },
      showLoading: false,
    }).catch(() => undefined)
  let reply = await askForStatus()
  if (reply?.code === CODE.TABLE_CLEARED) {
    // The phone's next customer does not sit there yet, and whoever is busy with the menu need not be asked.
    const known = timeInHand() > timeToHear ? { stillAt: id } : undefined
    await joinAgain(known).catch(() => undefined)
    reply = await askForStatus()
  }
  if (hasGoneOn()) return
  const ending = reply?.data?.ending
  const isMissed = reply?.code === CODE.TABLE_CLEARED
  if (!ending && !isMissed) return
  dropQuestions()
  if (!ending) return askIfThere(id, place)

  const isWhole = ending.how === 'paid' && !ending.leftOut?.length
  if (isWhole) showToast(isMates(ending) ? '同桌已完成支付' : titles.paid)
  else if (await wantsMore(ending)) return beginAnew(place)
  if (hasGoneOn()) return
  if (hasPage(ending)) return toOrderDetail({ orderId: id, fromSettlement: true })
  leaveTable()
  return navClose()
})

export const followTableEnd = () => eventCenter.on('tableIsOver', leaveFinishedTable)
