import type { FormattedProduct, FormattedRound, OptionNode } from '@/qv/product-detail/model/optionTree'
import type { Lines } from '@/qv/product-detail/model/portion'
import { getSelectCount, type ProductDetail } from '@/qv/product-detail/model/records'
import { findMatchingSelectInfoArray, matchIdWithUndefined } from './favourite'
import { countIn, entryOf, extrasIn, type Row, type SelectEntry, type SelectMap } from './selection'

/** One unit of the product as it is configured, with all that the popup shows of it. */
export interface Portion {
  selectMap: SelectMap
  rows: Row[]
  /** The variant, its items, and last with a count of 0 what was taken off the recipe. */
  lines: Lines
  /** Every class of options has one that is taken when the customer says nothing. */
  hasDefaults: boolean
}

interface Rules {
  /** The selection names all that is wanted, so an ingredient that it leaves out is off. Else the recipe fills in. */
  isExact?: boolean
  /** The class in which a sold-out option was tapped, to ask for a reminder. */
  soldOutClassId?: string
  isBuyTicket?: boolean
}

const isAvailable = (node: OptionNode) => !node.soldOut

/** Follows the option classes down to a variant. */
function chooseVariant(round: FormattedRound, wanted: SelectMap, { soldOutClassId, isBuyTicket }: Rules) {
  const rows: Row[] = []
  const selectMap: SelectMap = {}
  let [hasDefaults, isAsWanted] = [true, true]
  let chosen: OptionNode | undefined
  for (const { id, name, cakeBase } of round.viewOptionList) {
    const level: OptionNode[] = chosen?.nextLevel ?? round.optionTreeInfo
    const available = level.some(isAvailable) ? level.filter(isAvailable) : level
    const [before] = findMatchingSelectInfoArray(wanted, id)
    const previous = (id === soldOutClassId ? level : available).find((node) => node.id === before?.id)
    const usual =
      available.find((node) => node.aiRecommendedNum) ??
      available.find((node) => node.defaultSelected === '1')
    hasDefaults &&= Boolean(usual)
    isAsWanted &&= !before || Boolean(previous)
    chosen = previous ?? (isBuyTicket ? undefined : usual) ?? available[0]
    if (!chosen) break
    selectMap[id] = [entryOf(chosen, 1)]
    const single = { itemCount: 1, minItemCount: 1, canUnSelect: false, isCondiment: false }
    rows.push({ id, name, cakeBase, itemList: level, ...single })
  }
  return { variant: chosen?.productItem, rows, selectMap, hasDefaults, isAsWanted }
}

/** A round that holds one item, which has to be taken, is simply part of the product. */
export const isContained = (round: Pick<Row, 'isModify' | 'minItemCount' | 'itemCount' | 'itemList'>) =>
  !round.isModify && round.minItemCount === round.itemCount && round.itemList.length === 1

function rowOf(round: FormattedRound): Row {
  const { id, name, isModify, maxShare, maxGrammage, minItemCount = 0 } = round
  const { itemCount = Number.POSITIVE_INFINITY, optionTreeInfo: itemList } = round
  const canUnSelect = !(itemCount === 1 && minItemCount === 1)
  return {
    id,
    name,
    isModify,
    maxShare,
    maxGrammage,
    minItemCount,
    itemCount,
    itemList,
    canUnSelect,
    isCondiment: true,
  }
}

/** The recipe, the extra toppings and the other items of a round are drawn apart. */
const splitByDiyType = (row: Row): Row[] =>
  (['A', 'B', undefined] as const)
    .map((diyType) => ({
      ...row,
      diyType,
      itemList: row.itemList.filter((node) => (node.productItem?.diyType || undefined) === diyType),
    }))
    .filter(({ itemList }) => itemList.length > 0)

function chooseItems(
  row: Row,
  variant: ProductDetail,
  wanted: SelectEntry[],
  isExact?: boolean,
): SelectEntry[] {
  function countOf({ id, productItem: item, defaultSelected }: OptionNode): number {
    if (isContained(row)) return row.itemCount
    const named = wanted.find((entry) => matchIdWithUndefined(entry.id, id))
    if (named) return Math.min(named.count, item?.maxQty ?? named.count)
    if (isExact) return 0
    if (item?.defaultQty) return item.defaultQty
    return wanted.length === 0 && defaultSelected === '1' ? item?.defaultSelectCount || 1 : 0
  }
  // With a variant all its items are sold out, which is not the customer taking them off.
  return (variant.isSoldOut ? row.itemList : row.itemList.filter(isAvailable))
    .map((node) => {
      const { diyType, defaultQty, perGrammage } = node.productItem ?? {}
      return { ...entryOf(node, countOf(node)), isCondiment: true, diyType, defaultQty, perGrammage }
    })
    .filter(({ count }) => count > 0)
}

const linesOfRound = (row: Row, entries?: SelectEntry[]): Lines =>
  row.itemList.flatMap(({ id, productItem: item }) => {
    const count = countIn(entries, id)
    return item && (count || item.defaultQty) ? [{ ...item, count, roundId: row.id, isCondiment: true }] : []
  })

/** A set meal that is offered as a variant of a group takes its dishes at their prices before discounts. */
function mergedPrices(product: ProductDetail, variant: ProductDetail, items: Lines): Lines {
  const isFixedMeal = variant.menuFlag === 'M' && variant.menuFlagType === '1'
  if (product.menuFlag !== 'G' || !isFixedMeal || variant.ban_merge_price) return items
  return items.map((item) => ({ ...item, showPriceInfo: item.showOriginPriceInfo ?? item.showPriceInfo }))
}

/** The portion that comes nearest to a selection with what is to be had. */
export function buildPortion(product: FormattedProduct, wanted: SelectMap, rules: Rules = {}): Portion {
  const [first] = product.roundList
  const main = first && chooseVariant(first, wanted, rules)
  if (!main?.variant) return { selectMap: {}, rows: [], lines: [], hasDefaults: false }

  const { variant, selectMap, isAsWanted } = main
  const rounds = variant.roundList.map(rowOf)
  // What was chosen for a variant that is gone does not hold for the one in its place.
  for (const row of rounds)
    selectMap[row.id] = isAsWanted
      ? chooseItems(row, variant, findMatchingSelectInfoArray(wanted, row.id), rules.isExact)
      : chooseItems(row, variant, [])
  const items = rounds
    .flatMap((row) => linesOfRound(row, selectMap[row.id]))
    .toSorted((one, other) => Number(!one.count) - Number(!other.count))
  return {
    selectMap,
    rows: [...main.rows, ...rounds.flatMap(splitByDiyType)],
    lines: [{ ...variant, count: 1 }, ...(rules.isBuyTicket ? items : mergedPrices(product, variant, items))],
    hasDefaults: main.hasDefaults || (variant.menuFlag === 'C' && variant.menuFlagType === '2'),
  }
}

/** The variant is in stock and each of its rounds has neither too few nor too many. */
export const checkCanConfirm = ({ lines: [variant], rows, selectMap }: Portion) =>
  variant?.isSoldOut === false &&
  rows.every(
    ({ id, minItemCount, itemCount }) =>
      getSelectCount(selectMap[id]) >= minItemCount && extrasIn(selectMap[id]) <= itemCount,
  )

/** The name of a round that has to be chosen from and has nothing left. */
export const soldOutRoundOf = ({ lines: [variant] }: Portion) =>
  variant?.isSoldOut
    ? undefined
    : variant?.roundList.find((round) => round.minItemCount && round.itemList.every((item) => item.isSoldOut))
        ?.name

function tipOf({ nameCn, diyType, count = 0, defaultQty = 0 }: ProductDetail): string {
  if (!diyType) return count > 0 ? `${nameCn}*${count}` : ''
  const change = count - defaultQty
  return change === 0 ? '' : `${change > 0 ? '多加' : '(去)'}${nameCn}*${Math.abs(change)}`
}

/** A portion in one line: "手拍，9寸，(去)洋葱*1". */
export const getYellowTipText = ([variant, ...items]: Lines) =>
  [variant?.specsInfo?.replaceAll('/', '，'), ...items.map(tipOf)].filter(Boolean).join('，')
