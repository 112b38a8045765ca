import type { FoodLine } from '@/qv/orderDetails/model/view'
import { getterFoodList, isCouponItem } from './refundLines'

/** How many of each line, component and gift the customer wants to give back, by id. */
export type Selection = Record<string, number | undefined>

const most = (line: FoodLine) => line.confirmQuantity ?? 0

/** A count of a line, and its components for so many. */
function counted(line: FoodLine, wanted: number): Selection {
  const count = Math.max(0, Math.min(wanted, most(line)))
  const components = line.subItems.map((item) => [item.id, Math.min(item.quantity * count, most(item))])
  return { ...Object.fromEntries(components), [line.id]: count }
}

const withGifts = (line: FoodLine, count: number, gifts: number): Selection =>
  Object.assign(counted(line, count), ...line.freeItems.map((gift) => counted(gift, gifts)))

/** One of the line with one of each of its gifts, or none. */
export function toggleLine(selection: Selection, line: FoodLine): Selection {
  if (most(line) <= 0) return selection
  const count = selection[line.id] ? 0 : 1
  return { ...selection, ...withGifts(line, count, count) }
}

/** Plus and minus. Each more brings its gifts along; with fewer the customer chooses them anew. */
export function changeLineCount(selection: Selection, line: FoodLine, count: number): Selection {
  const isFewer = count < (selection[line.id] ?? 0)
  return { ...selection, ...withGifts(line, count, isFewer ? 0 : count) }
}

/** The meal's count follows its components: only whole meals go back, and their coupons with them. */
export function changeSubItem(selection: Selection, line: FoodLine, id: string, count: number): Selection {
  const changed = { ...selection, [id]: count }
  const dishes = line.subItems.filter((item) => !isCouponItem(item))
  const meals = Math.min(
    most(line),
    ...dishes.map((item) => Math.floor((changed[item.id] ?? 0) / item.quantity)),
  )
  const coupons = line.subItems
    .filter(isCouponItem)
    .map((item) => [item.id, Math.min(item.quantity * meals, most(item))])
  return { ...changed, ...Object.fromEntries(coupons), [line.id]: meals }
}

export const selectAll = (lines: FoodLine[]): Selection =>
  Object.fromEntries(getterFoodList(lines).map((line) => [line.id, most(line)]))

export const getterSelectAllStatus = (lines: FoodLine[], selection: Selection): boolean =>
  getterFoodList(lines).every((line) => most(line) <= 0 || selection[line.id] === most(line))

const chosen = (lines: FoodLine[], selection: Selection) =>
  getterFoodList(lines, { remove_meal_items: true })
    .map((line) => ({ line, quantity: selection[line.id] ?? 0 }))
    .filter(({ quantity }) => quantity > 0)

export const refundProductsOf = (lines: FoodLine[], selection: Selection) =>
  chosen(lines, selection).map(({ line, quantity }) => ({ id: line.id, quantity }))

/** For the dishes; with the last of them the service gives the fees back too. */
export const refundAmountOf = (lines: FoodLine[], selection: Selection): number =>
  chosen(lines, selection).reduce(
    (sum, { line, quantity }) => sum + (line.refundPrice ?? line.realPrice) * quantity,
    0,
  )
