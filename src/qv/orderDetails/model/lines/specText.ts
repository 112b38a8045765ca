import { ORDER_ITEM_TYPE } from '@/qv/orderDetails/model/constants'
import { parseExtendObject, parseList } from '@/qv/orderDetails/model/json'
import type { LineExtra, OrderLine } from '@/qv/orderDetails/wire/lines'

type Line = Partial<OrderLine>

export const isSetMeal = (line: Line) =>
  Boolean(line.mealFlag) || line.itemType === ORDER_ITEM_TYPE.SUPER_MEAL_ITEM

const valuesOf = (pairs: string | undefined, mark: string) =>
  (pairs?.split(',') ?? []).flatMap((pair) => pair.split(mark)[1] || [])

const named = (nothing: string, ...names: (string | undefined)[]) =>
  names.find((name) => name && name !== nothing) ?? ''

function difference(name: string, units: number): string {
  if (units === 0) return ''
  return units > 0 ? `多加${name}*${units}` : `(去)${name}*${-units}`
}

function extraText({ nameCN, quantity, defaultQty }: LineExtra): string {
  if (typeof defaultQty === 'number') return difference(nameCN, quantity - defaultQty)
  return quantity > 1 ? `${nameCN}x${quantity}` : nameCN
}

function extrasOf(line: Line): string[] {
  const { mealItems = [], condimentItems = [], modifyItems = [] } = line
  if (condimentItems.length === 0) return isSetMeal(line) ? [] : [...mealItems, ...modifyItems].map(extraText)
  const isDiy = parseExtendObject(line.frontExtend)?.judgeDiy === '1'
  return condimentItems.flatMap(({ showName, nameCN, quantity, platType }) => {
    const name = showName || nameCN
    if (isDiy || (platType === 8 && quantity < 0)) return difference(name, quantity)
    return Array.from({ length: quantity }, () => name)
  })
}

/** The text under a line's name. At the table the crust is named before the size. */
export function buildItemSpecText(line: Line, { separator = '/', atTheTable = false } = {}): string {
  if (isSetMeal(line) && line.mealItems?.length) return ''
  const wishes = atTheTable ? valuesOf(line.specialRequirement, ':') : []
  const extras = [extrasOf(line).filter(Boolean).join('/'), ...wishes].join(' / ')
  const specifications = valuesOf(line.specifications, '|||').join('/')
  if (specifications) return extras ? specifications + separator + extras : specifications

  const size = named('无尺寸', line.sizeName, line.size?.descCn)
  const base =
    named('无饼底', line.baseName, line.base?.descCn).replaceAll('/', separator) ||
    (parseList(line.itemDesc)?.join(separator) ?? '')
  const [first, second] = atTheTable ? [base, size] : [size, base]
  return first + (first && second && separator) + second + (second && extras && separator) + extras
}
