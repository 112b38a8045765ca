import { FINISHED } from '@/qv/orderDetails/model/constants'
import { formatStringTimeToTimestamp, formatTimeStamp, getStateTime } from '@/qv/orderDetails/model/times'
import type { AiReport, FoodLine, PizzaProgress } from '@/qv/orderDetails/model/view'
import type { ItemStatusData, PizzaRecord } from '@/qv/orderDetails/wire/kitchen'
import { newestFirst, passedCheck, reportOf, stepOf } from './aiProgress'
import { inAllMeals, isPizza, piecesOf } from './pizzaLines'

interface Options {
  withQualityCheck: boolean
  /** Lines say whether they are finished, and else when they will be. */
  withLineStatus: boolean
}

interface Pizza {
  entry: PizzaProgress
  report?: AiReport
}

const expectedAt = (time?: string) => (time && time !== '0' ? `预计${time}完成` : '')

const ordered = (time?: string) => ({
  step: '已下单',
  stepNo: '0',
  stepTime: getStateTime(formatStringTimeToTimestamp(time)),
})

const waiting = (line: FoodLine, tillTime?: string): PizzaProgress => ({
  imageUrl: line.imageUrl,
  photoUrl: '',
  name: line.nameCN,
  desc: '',
  currentStep: 0,
  aiComment: '',
  linkId: line.linkId,
  sequnceID: line.sequenceId,
  itemTime: '',
  status: [ordered(tillTime)],
})

function inTheKitchen(line: FoodLine, record: PizzaRecord, keyIndex: number): Pizza {
  const currentStep = Math.max(0, ...record.status.map(({ stepNo }) => Number(stepNo)))
  const check = stepOf(record, 4)
  const steps = record.status
    .filter(({ stepNo }) => stepNo !== '0')
    .map((step) => ({ ...step, stepTime: step.stepTime ? getStateTime(formatTimeStamp(step.stepTime)) : '' }))
  return {
    entry: {
      ...waiting(line),
      keyIndex,
      photoUrl: check?.photoUrl ?? '',
      desc: currentStep === FINISHED ? '制作完成 Enjoy！' : expectedAt(record.itemTime),
      currentStep,
      aiComment: check?.aiComment ?? '',
      sequnceBakID: record.sequnceBakID,
      itemTime: record.itemTime ?? '',
      status: [ordered(line.posItemTime), ...steps],
    },
    report: passedCheck(record) ? { ...reportOf(record, line), currentStep, keyIndex } : undefined,
  }
}

/** One for each piece. A pizza that was made again has two records, of which the one further along is dropped. */
function pizzasOf(line: FoodLine, data: ItemStatusData | undefined, { withQualityCheck }: Options): Pizza[] {
  const known = (data?.itemData ?? [])
    .filter(
      ({ status, linkId, sequnceID }) => status && linkId === line.linkId && sequnceID === line.sequenceId,
    )
    .map((record) => ({
      ...record,
      status: record.status.filter(({ stepNo }) => withQualityCheck || stepNo !== '4'),
    }))
    .map((record, keyIndex) => inTheKitchen(line, record, keyIndex))
  const missing = line.quantity - known.length
  const surplus = known
    .toSorted((one, other) => other.entry.currentStep - one.entry.currentStep)
    .slice(0, Math.max(0, -missing))
  return [
    ...known.filter((pizza) => !surplus.includes(pizza)),
    ...Array.from({ length: missing }, () => ({ entry: waiting(line, data && line.posItemTime) })),
  ]
}

function progressOfPizzas(lines: FoodLine[], data: ItemStatusData | undefined, options: Options) {
  const isSame = (one: FoodLine) => (other: FoodLine) =>
    one.linkId === other.linkId && one.sequenceId === other.sequenceId
  const pizzas = lines
    .filter(isPizza)
    .filter((line, place, all) => all.findIndex(isSame(line)) === place)
    .flatMap((line) => pizzasOf({ ...line, quantity: piecesOf(lines.filter(isSame(line))) }, data, options))
  return {
    digitalPizzaStatusData: pizzas.length > 0 ? { itemData: pizzas.map(({ entry }) => entry) } : null,
    pizzaAIReportList: newestFirst(pizzas.flatMap(({ report }) => report ?? [])),
  }
}

/** The lines, each with the progress and the reports of its pizzas. */
export function dealWithDigitalStateData(
  lines: FoodLine[],
  data: ItemStatusData | undefined,
  options: Options,
): FoodLine[] {
  function withStatus(line: FoodLine): FoodLine {
    if (!options.withLineStatus) return line
    const isFinished = Number(line.aiStepNo) === FINISHED
    return {
      ...line,
      currentStepName: isFinished ? '已完成' : null,
      itemStatusDesc: isFinished ? '' : expectedAt(line.aiItemTime),
    }
  }
  return lines.map((line) => {
    if (line.mealFlag) {
      const subItems = line.subItems.map((component) => ({
        ...withStatus(component),
        ...progressOfPizzas([inAllMeals(component, line)], data, options),
      }))
      return { ...line, subItems }
    }
    return {
      ...withStatus(line),
      freeItems: line.freeItems.map(withStatus),
      ...progressOfPizzas([line, ...line.freeItems], data, options),
    }
  })
}
