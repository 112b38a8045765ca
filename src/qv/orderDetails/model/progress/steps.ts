import { kindOf, ORDER_TYPE, type OrderKind, type OrderType } from '@/qv/orderDetails/model/constants'
import { getOrderKey, orderStatuses } from '@/qv/orderDetails/model/status/keys'
import { getStateTime } from '@/qv/orderDetails/model/times'
import type { FoodLine, Progress, ProgressStep } from '@/qv/orderDetails/model/view'
import type { ItemStatusData } from '@/qv/orderDetails/wire/kitchen'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { getAiProgress } from './aiProgress'
import { pizzaLinesOf } from './pizzaLines'

export const aiStateTitleMap = { 1: '制饼', 2: '加料', 3: '进炉', 4: 'AI质检' }

const stepsOf = (kind: OrderKind): ProgressStep[] =>
  orderStatuses[kind].flatMap(({ key, step }) => (step ? { key, title: step } : []))

/** The steps of an order, those up to `key` with the time at which they were reached. */
export function getInitialStateList(
  type: OrderType,
  key: number,
  history: OrderRecord['statusHistory'] = [],
) {
  const steps = stepsOf(kindOf[type])
  const reached = steps
    .slice(0, steps.findIndex((step) => step.key === key) + 1)
    .map((step) => history.find(({ status }) => getOrderKey(status, type) === step.key)?.updateDate)
  // A step that was skipped counts as reached with the next one.
  const orderTimeList = reached.map((_, place) => reached.slice(place).find(Boolean))
  const stateList = steps.map((step, place) =>
    orderTimeList[place] ? { ...step, time: getStateTime(orderTimeList[place]) } : step,
  )
  return { stateList, orderTimeList }
}

interface Known {
  key?: number
  currentType: OrderType
  lines: FoodLine[]
  isAITest: boolean
  itemStatusData?: ItemStatusData
}

/** Where the kitchen's camera follows the pizzas, their making takes the place of the one step "制作中". */
export function progressOf(order: OrderRecord, known: Known): Progress {
  const { key = 0, currentType, isAITest, itemStatusData } = known
  const { stateList, orderTimeList } = getInitialStateList(currentType, key, order.statusHistory)
  const currentStep = orderTimeList.length - 1
  if (currentStep < 0 || order.orderHideNode) return { stateList: [], currentStep: 0 }

  const pizzas = isAITest ? pizzaLinesOf(known.lines) : []
  const [, accepted, making, ...later] = stateList
  const ai = getAiProgress(pizzas, itemStatusData, { withQualityCheck: true, timeBound: orderTimeList[3] })
  const report = { isShowAITestView: ai.isShowAITestView, pizzaAIReportList: ai.pizzaAIReportList }
  if (currentType === ORDER_TYPE.TABLE || pizzas.length === 0 || currentStep === 0)
    return { stateList, currentStep, ...report }

  const makingSteps = Object.entries(aiStateTitleMap).map(([aiKey, title], place) => {
    const time = ai.isShowTime ? getStateTime(ai.aiStateTimes[place]) : ''
    return { key: making.key, aiKey, title, time: time || undefined }
  })
  const aiStateList = [accepted, ...makingSteps, ...later]
  const place = aiStateList.findIndex(
    (step) => step.key === key && (!step.aiKey || step.aiKey === (ai.aiKey || '1')),
  )
  return { stateList: aiStateList, currentStep: place, ...report }
}
