import { Api } from '@table/config/api'
import { isOnPage } from '@table/config/pages'
import { getImageUrl } from '@table/menu/pictures'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { showToast } from '@table/utils/dialogs'
import { CODE } from '@table/wire/codes'
import type { TableOrder, TableOrderItem } from '@table/wire/order'
import type { KitchenProgress } from '@table/wire/orderCalls'
import { store } from '@/common/base-core/store/store'
import { todayAt, trueTime } from '@/common/base-core/utilities/clock'
import { day, minute } from '@/common/base-core/utilities/durations'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { AiReport } from '@/qv/orderDetails/model/view'
import type { AiRule, MakingStep, PizzaRecord } from '@/qv/orderDetails/wire/kitchen'
import { getCartItemDescription } from './lines/description'
import { orderActions, orderId, ordersState, type ProductionEntry, tableOrder } from './slice'

/** How the kitchen gets on with the table's dishes, piece by piece. */

const CHECK = '4'
const FINISHED = 5
const ORDERED = '已下单'
const VIP_ABOVE = 2
const rules: AiRule[] = ['integrity', 'cheeseColor', 'cakeColor', 'distribute']

const expectedAt = (time?: string) => (time && time !== '0' ? `预计${time}完成` : '')
const stepsOf = ({ status }: PizzaRecord): MakingStep[] => status ?? []
const isOf = (line: Partial<TableOrderItem>) => (record: PizzaRecord) =>
  String(record.linkId) === String(line.linkId) && record.sequnceID === line.sequenceId

const placedLines = (order: TableOrder | null) =>
  (order?.items ?? []).filter(({ isPlacedItem, sequenceId }) => isPlacedItem === 1 && sequenceId)

/** A dish that was made again has a record too many: the one further along is dropped. */
function withoutSurplus(records: PizzaRecord[], quantity: number): PizzaRecord[] {
  if (records.length <= quantity || records.some((record) => stepsOf(record).length === 0)) return records
  const fewestFirst = records.toSorted(
    (one, other) =>
      stepsOf(one).length - stepsOf(other).length || Number(one.sequnceBakID) - Number(other.sequnceBakID),
  )
  return fewestFirst.slice(0, quantity)
}

/** Only the bill shows it; it asks anew when it is back. */
export async function getOrderAiStatus(isWanted = () => isOnPage('settlement')) {
  const order = tableOrder()
  if (!order) return
  const reply = await tableRequest({
    url: Api.getOrderAiStatus,
    param: { orderTime: order.createTime, orderId: order.orderId },
    showLoading: false,
    confirm: false,
  }).catch((error) => void console.warn('getOrderAiStatus', error))
  const lines = placedLines(order)
  const data = reply?.code === 0 ? reply.data : undefined
  const progress = data && {
    ...data,
    itemData: lines.flatMap((line) =>
      withoutSurplus((data.itemData ?? []).filter(isOf(line)), line.quantity),
    ),
  }
  if (tableOrder()?.orderId !== order.orderId || !isWanted()) return reply ?? undefined
  store.dispatch(orderActions.updateOrderAiStatus(progress ?? null))
  store.dispatch(orderActions.updateProgressFailed(!progress))
  if (!progress) showToast('餐品制作进度获取失败，请稍后再试~')
  buildProductionProgress(lines, progress, order)
  return reply ?? undefined
}

/**
 * The end of the next minute that the bill promises something for. Then it is time to ask again: nobody is to wait for
 * what stands on the table.
 */
export function nextPromiseOver({ orderCompleteTime, itemData = [] }: KitchenProgress): number | undefined {
  const now = trueTime()
  const moments = [orderCompleteTime, ...itemData.map(({ itemTime }) => itemTime)]
    .filter((time) => String(time).includes(':'))
    .map((time) => todayAt(time!) + minute)
    // Just before midnight the kitchen promises times of the next day.
    .map((end) => (end < now - day / 2 ? end + day : end))
    .filter((end) => end > now)
  return moments.length > 0 ? Math.min(...moments) : undefined
}

export function buildAiReportItem(line: TableOrderItem, record: PizzaRecord): AiReport {
  const step = stepsOf(record).find(({ stepNo }) => stepNo === CHECK || stepNo === String(FINISHED))
  const { linkId, sequnceID = '', sequnceBakID } = record
  return {
    stepNo: '',
    step: '',
    ...step,
    reportTime: step?.stepTime?.slice(0, 16) ?? '',
    aiComment: step?.aiComment ?? '',
    emptyReport: !step?.photoUrl,
    linkId,
    sequnceID: sequnceID + (sequnceBakID ?? ''),
    sequnceBakID,
    productName: line.nameCn,
    condimentsDesc: getCartItemDescription(line).replaceAll('/', '·'),
    tips: rules.map((rule) => ({
      name: step?.ruleName?.[rule] ?? '',
      evaluation: step?.ruleEvaluation?.[rule] ?? '',
    })),
  }
}

const clock = (time?: number) => (time ? formatTime(time, 'hh:mm') : '')

function waitingEntry(line: TableOrderItem, stepTime?: string): ProductionEntry {
  return {
    imageUrl: getImageUrl(line.imageUrl),
    photoUrl: '',
    name: line.nameCn,
    desc: '',
    currentStep: 0,
    aiComment: '',
    linkId: line.linkId,
    sequnceID: line.sequenceId,
    sequnceBakID: null,
    itemTime: '',
    status: [{ step: ORDERED, stepNo: '0', stepTime }],
  }
}

function entryOf(line: TableOrderItem, record: PizzaRecord): ProductionEntry {
  const steps = stepsOf(record)
  const currentStep = Math.max(0, ...steps.map(({ stepNo }) => Number(stepNo)))
  // The last step need not repeat what the check has seen.
  const seen = steps.findLast(({ photoUrl, aiComment }) => photoUrl || aiComment)
  const waiting = waitingEntry(line, clock(line.posItemTime))
  return {
    ...waiting,
    photoUrl: seen?.photoUrl ?? '',
    aiComment: seen?.aiComment ?? '',
    desc: currentStep === FINISHED ? '制作完成 Enjoy！' : expectedAt(record.itemTime),
    currentStep,
    sequnceID: (line.sequenceId ?? '') + (record.sequnceBakID ?? ''),
    sequnceBakID: record.sequnceBakID,
    itemTime: record.itemTime ?? '',
    status: [...waiting.status, ...steps],
  }
}

/** One entry for each piece, also for those that the kitchen has not begun. */
export function buildProductionProgress(
  lines: TableOrderItem[] = [],
  progress?: KitchenProgress | null,
  order: Partial<TableOrder> | null = tableOrder(),
) {
  const isChecked = progress?.aiByStore !== false
  const vip = [order?.memberLevel, diner().memberLevel].every((level) => Number(level) > VIP_ABOVE)
  const shown = (record: PizzaRecord): PizzaRecord => ({
    ...record,
    status: stepsOf(record).filter(({ stepNo }) => stepNo !== '0' && (isChecked || stepNo !== CHECK)),
  })
  const pieces = lines.flatMap((line) => {
    const records = (progress?.itemData ?? []).filter(isOf(line)).map(shown)
    const missing = Math.max(0, line.quantity - records.length)
    const begun = records.map((record) => ({
      entry: entryOf(line, record),
      report: buildAiReportItem(line, record),
    }))
    const waiting = Array.from({ length: missing }, () => ({
      entry: { ...waitingEntry(line, progress ? clock(line.posItemTime) : undefined), vip },
      report: undefined,
    }))
    return [...begun, ...waiting]
  })
  store.dispatch(orderActions.updateProductionProgress(pieces.map(({ entry }) => entry)))
  store.dispatch(orderActions.updatePizzaAiReportList(pieces.flatMap(({ report }) => report ?? [])))
}

const PIZZA = 'jcbisa'

interface WithProgress extends Partial<TableOrderItem> {
  currentStep?: number
  nodeItemText?: string
  desc?: string
}

/** What a line of the cart says of its progress. */
export function applyProductionStatusToItem<Line extends WithProgress>(line: Line): Line {
  const { orderAiStatus } = ordersState()
  if (!orderAiStatus) return line
  const records = (orderAiStatus.itemData ?? []).filter(isOf(line))
  const lastStep = (record?: PizzaRecord) => Number(record && stepsOf(record).at(-1)?.stepNo) || 0
  const open = records.filter((record) => lastStep(record) !== FINISHED)
  const latest = records
    .toSorted((one, other) => String(one.itemTime ?? '').localeCompare(String(other.itemTime ?? '')))
    .at(-1)
  const furthest = records.toSorted((one, other) => stepsOf(one).length - stepsOf(other).length).at(-1)

  let progress = { currentStep: 0, nodeItemText: '', desc: '' }
  if (records.length > 0 && open.length === 0)
    progress = { currentStep: FINISHED, nodeItemText: '已完成', desc: '' }
  else if (records.length > 0 && open.length === records.length)
    progress = { currentStep: lastStep(furthest), nodeItemText: '', desc: expectedAt(latest?.itemTime) }
  else if (records.length > 0)
    progress = {
      currentStep: line.basicCategory === PIZZA ? 4 : 0,
      nodeItemText: '',
      desc: expectedAt(open[0].itemTime),
    }
  if ((line.quantity ?? 0) > records.length && latest) progress.desc = expectedAt(latest.itemTime)
  return { ...line, ...progress }
}

const qualified = 'isPromotionQualified' as const
const notQualified = 'isNotPromotionQualified' as const
const notForThisDiner: number[] = [CODE.NO_TASK, CODE.TASK_NOT_QUALIFIED]

/** What the diner could win by this order. */
export async function getSettlementTask(param: Record<string, unknown> = {}) {
  try {
    const reply = await tableRequest({
      url: Api.getSettlementTask,
      param: { ...param, orderId: orderId() },
      showLoading: false,
      confirm: false,
    })
    const isNone = notForThisDiner.includes(reply.code)
    if (!isNone && (reply.code !== 0 || !reply.data)) return reply
    const data = { ...reply.data, isPromotionQualified: isNone ? notQualified : qualified }
    store.dispatch(orderActions.updateSettlementTask(isNone ? { isPromotionQualified: notQualified } : data))
    return { ...reply, data }
  } catch (error) {
    console.warn('getSettlementTask', error)
  }
}
