import type { FormattedProduct, OptionNode } from '@/qv/product-detail/model/optionTree'
import { getSelectCount, type ProductDetail } from '@/qv/product-detail/model/records'

export interface SelectEntry {
  id: string
  name?: string
  optionDesc?: string
  count: number
  /** From here on, only the items of a round have a value. */
  isCondiment?: boolean
  diyType?: 'A' | 'B'
  defaultQty?: number
  perGrammage?: number
}

/** What is chosen of one portion, by the id of the option class or the round. A favourite is stored in this form. */
export type SelectMap = Record<string, SelectEntry[] | undefined>

/** One class of options, or one round of items, as the list draws it. */
export interface Row {
  id: string
  name: string
  itemList: OptionNode[]
  itemCount: number
  minItemCount: number
  cakeBase?: boolean
  canUnSelect: boolean
  isCondiment: boolean
  isModify?: boolean
  maxShare?: number
  maxGrammage?: number
  diyType?: 'A' | 'B'
}

export type SelectType = 'SELECT' | 'PLUS' | 'MINUS'

export const entryOf = ({ id, name, optionDesc }: OptionNode, count: number): SelectEntry => ({
  id,
  name,
  optionDesc,
  count,
})

export const countIn = (entries: SelectEntry[] = [], id: string) =>
  entries.find((entry) => entry.id === id)?.count ?? 0

/** Units beyond the recipe. Taking an ingredient off makes no room for another. */
const extraOf = ({ count, defaultQty = 0 }: SelectEntry) => Math.max(0, count - defaultQty)

export const extrasIn = (entries: SelectEntry[] = []) => entries.reduce((sum, each) => sum + extraOf(each), 0)

function addItem(entries: SelectEntry[], row: Row, { id, name, productItem }: OptionNode): SelectEntry[] {
  const count = countIn(entries, id)
  const isOfRecipe = count < (productItem?.defaultQty ?? 0)
  const isSingleChoice = row.itemCount === 1 && !isOfRecipe && !entries.some((entry) => entry.defaultQty)
  if (!row.isCondiment || isSingleChoice) return [{ id, name, count: 1 }]
  if (extrasIn(entries) >= row.itemCount && !isOfRecipe) return entries
  if (count === 0) return [...entries, { id, name, count: 1 }]
  return entries.map((entry) => (entry.id === id ? { ...entry, count: count + 1 } : entry))
}

function deleteItem(entries: SelectEntry[], row: Row, { id }: OptionNode): SelectEntry[] {
  if (row.itemCount === 1 && row.minItemCount === 1 && getSelectCount(entries) === 1) return entries
  return entries
    .map((entry) => (entry.id === id ? { ...entry, count: entry.count - 1 } : entry))
    .filter(({ count }) => count > 0)
}

export const STARTS_AFRESH = '规格已变更，其他选项需要重新选择'

/** The size and crust, without what was chosen for them. */
export const mainChoicesOf = (map: SelectMap): SelectMap =>
  Object.fromEntries(Object.entries(map).filter(([, list]) => list?.[0] && !list[0].isCondiment))

/** The selection after a tap. Another size or crust leaves only the main choices: its rounds start afresh. */
export function afterTap(map: SelectMap, row: Row, item: OptionNode, type: SelectType): SelectMap {
  const entries = map[row.id] ?? []
  const isRemoval = type === 'MINUS' || (type === 'SELECT' && countIn(entries, item.id) > 0)
  const changed = { ...map, [row.id]: (isRemoval ? deleteItem : addItem)(entries, row, item) }
  return row.isCondiment ? changed : mainChoicesOf(changed)
}

/** A variant and so many of each of its items, as a selection. */
function selectionOf(
  variant: ProductDetail,
  countOf: (item: ProductDetail) => number | undefined,
): SelectMap {
  const options = (variant.viewOptionValues ?? []).map(({ optionClassId, optionId }) => [
    optionClassId,
    [{ id: optionId, count: 1 }],
  ])
  const rounds = variant.roundList.map(({ id, itemList }) => [
    id,
    itemList
      .map((item) => ({ id: item.viewOptionValues?.[0]?.optionId ?? item.linkId, count: countOf(item) ?? 0 }))
      .filter(({ count }) => count > 0),
  ])
  return Object.fromEntries([...options, ...rounds])
}

/** A portion that was chosen before. */
export const selectionOfEntry = (entry: ProductDetail) => selectionOf(entry, (item) => item.count)

/** The configuration that is recommended to this customer, if there is one. */
export function getFirstAiRecommendedItem(product: FormattedProduct): SelectMap | undefined {
  const variant = product.roundList.flatMap(({ itemList }) => itemList).find((item) => item.aiRecommendedNum)
  return variant && selectionOf(variant, (item) => item.aiRecommendedNum)
}

/** One more share of an ingredient keeps within the round's shares and grams; what the recipe holds always fits. */
export function hasRoomFor({ id, productItem }: OptionNode, row: Row, entries: SelectEntry[]): boolean {
  const { defaultQty = 0, perGrammage = 0 } = productItem ?? {}
  if (countIn(entries, id) < defaultQty) return true
  const grams = entries.reduce((sum, entry) => sum + extraOf(entry) * (entry.perGrammage ?? 0), perGrammage)
  return (
    extrasIn(entries) < Math.min(row.itemCount, row.maxShare ?? row.itemCount) &&
    grams <= (row.maxGrammage ?? grams)
  )
}
