import { FINISHED } from '@/qv/orderDetails/model/constants'
import { isPizza } from '@/qv/orderDetails/model/progress/pizzaLines'
import { NOT_REFUNDABLE } from '@/qv/orderDetails/model/refunds/refundLines'
import type { FoodLine } from '@/qv/orderDetails/model/view'

/** The kitchen follows each pizza by its line. */
const isMadeByItself = (line: FoodLine) =>
  Boolean(isPizza(line) || line.condimentItems?.length || line.subItems.length || line.toppingItems?.length)

const freeItemKey = ({ id, promotionType, linkId }: FoodLine) => [id, promotionType, linkId].join('_')

/** Lines of one key are the same to the customer; one that is special has its place for a key. */
function mergeKey(line: FoodLine, place: number): string {
  const isSpecial =
    line.primeCardName ||
    line.promotionType !== 0 ||
    line.specialRequirement ||
    [line, ...line.freeItems].some(isMadeByItself)
  if (isSpecial) return String(place)
  const { discountRelFlag, linkId, isPlacedItem, couponCode, specText, realPrice } = line
  const gifts = line.freeItems.map(freeItemKey)
  const isFinal = line.refundQuantity === NOT_REFUNDABLE
  return JSON.stringify([
    discountRelFlag,
    linkId,
    isPlacedItem,
    couponCode,
    specText,
    realPrice,
    gifts,
    isFinal,
  ])
}

/** An unfinished line speaks for a finished one, and they are ready when the later one is. */
function merge(kept: FoodLine, next: FoodLine): FoodLine {
  const [keptStep, nextStep] = [Number(kept.aiStepNo ?? 0), Number(next.aiStepNo ?? 0)]
  const takesNext = nextStep < FINISHED && (keptStep === FINISHED || keptStep < nextStep)
  const [keptTime = '0', nextTime = '0'] = [kept.aiItemTime, next.aiItemTime]
  const asNumber = (time: string) => Number(String(time).replace(':', ''))
  return {
    ...(takesNext ? next : kept),
    quantity: kept.quantity + next.quantity,
    refundQuantity: Math.max(NOT_REFUNDABLE, (kept.refundQuantity ?? 0) + (next.refundQuantity ?? 0)),
    aiItemTime: asNumber(keptTime) > asNumber(nextTime) ? keptTime : nextTime,
    // Their keys are equal, so they have the same gifts in the same order.
    freeItems: kept.freeItems.map((gift, place) => ({
      ...gift,
      quantity: gift.quantity + next.freeItems[place].quantity,
    })),
  }
}

export function mergeOrderLines(lines: FoodLine[]): FoodLine[] {
  const merged = new Map<string, FoodLine>()
  for (const [place, line] of lines.entries()) {
    const key = mergeKey(line, place)
    const kept = merged.get(key)
    merged.set(key, kept ? merge(kept, line) : line)
  }
  return [...merged.values()]
}
