import { formatStampToDate, formatTimeStamp } from '@/qv/orderDetails/model/times'
import type { AiReport, FoodLine } from '@/qv/orderDetails/model/view'
import type { AiRule, ItemStatusData, MakingStep, PizzaRecord } from '@/qv/orderDetails/wire/kitchen'
import { piecesOf } from './pizzaLines'

const rules: AiRule[] = ['integrity', 'cheeseColor', 'cakeColor', 'distribute']

export const stepOf = (record: PizzaRecord, stepNo: number) =>
  record.status?.find((step) => Number(step.stepNo) === stepNo)

export const passedCheck = (record: PizzaRecord) => stepOf(record, 4)?.isQualified === 'true'

/** The report of a pizza that has passed its check. */
export function reportOf(record: PizzaRecord, line?: FoodLine): AiReport {
  const check = stepOf(record, 4) as MakingStep
  const { linkId, sequnceID = '', sequnceBakID } = record
  return {
    ...check,
    reportTime: check.stepTime ? formatStampToDate(formatTimeStamp(check.stepTime), 'YYYY-MM-DD hh:mm') : '',
    aiComment: check.aiComment ?? '',
    emptyReport: !check.photoUrl,
    linkId,
    sequnceID: sequnceID + (sequnceBakID ?? ''),
    sequnceBakID,
    productName: line?.nameCN ?? '',
    condimentsDesc: line?.aiItemDesc ?? '',
    tips: rules.map((rule) => ({
      name: check.ruleName?.[rule] ?? '',
      evaluation: check.ruleEvaluation?.[rule] ?? '',
    })),
  }
}

export const newestFirst = (reports: AiReport[]) =>
  reports.toSorted((one, other) => other.reportTime.localeCompare(one.reportTime))

/** The making begins with the first pizza, and the check ends with the last. */
function timeOfStep(records: PizzaRecord[], stepNo: number): number | undefined {
  const times = records.flatMap((record) => stepOf(record, stepNo)?.stepTime || []).map(formatTimeStamp)
  if (times.length > 0) return stepNo === 4 ? Math.max(...times) : Math.min(...times)
}

/** How far the pizzas of an order have come together. No time is shown that lies after `timeBound`. */
export function getAiProgress(
  pizzaLines: FoodLine[],
  itemStatusData: ItemStatusData | undefined,
  { withQualityCheck, timeBound }: { withQualityCheck: boolean; timeBound?: number },
) {
  const records = (itemStatusData?.itemData ?? []).filter((record) =>
    pizzaLines.some(({ linkId }) => linkId === record.linkId),
  )
  const allPassed =
    records.length > 0 && records.length === piecesOf(pizzaLines) && records.every(passedCheck)
  const isShowAITestView = allPassed && withQualityCheck
  const furthest = [3, 2, 1].find((stepNo) => allPassed || records.some((record) => stepOf(record, stepNo)))
  const reached = isShowAITestView ? 4 : (furthest ?? 0)
  const aiStateTimes = [1, 2, 3, 4].slice(0, reached).map((stepNo) => timeOfStep(records, stepNo))
  const fitsBound = !timeBound || (allPassed && aiStateTimes.every((time = 0) => time <= timeBound))
  const lineOf = ({ linkId, sequnceID }: PizzaRecord) =>
    pizzaLines.find((line) => line.linkId === linkId && line.id === sequnceID)
  return {
    aiKey: reached ? String(reached) : '',
    aiStateTimes,
    isShowTime: Boolean(itemStatusData) && fitsBound,
    isShowAITestView,
    pizzaAIReportList: isShowAITestView
      ? newestFirst(records.map((each) => reportOf(each, lineOf(each))))
      : [],
  }
}
