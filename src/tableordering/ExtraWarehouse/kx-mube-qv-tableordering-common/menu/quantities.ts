import { GlobalData } from '@table/globalData'
import { menuState, type SelectedFood } from '@table/state/menu/slice'
import { paysFirst } from '@table/state/orders/paysFirst'
import { tableOrder } from '@table/state/orders/slice'
import type { TableMenuItem } from '@table/wire/menuItem'
import { menuData, productOf } from './menuData'

/** What the order counts the product under. */
export const groupOf = ({ groupId, linkId }: TableMenuItem) => groupId ?? productOf(linkId)?.groupId ?? linkId

interface Counting {
  /** Only what the panel of suggestions has added; where one pays first, only since it was opened. */
  collect?: boolean
  /** What the kitchen has already counts too. */
  withPlaced?: boolean
  sameLinkId?: boolean
}

/** The units of the product that the table has chosen. */
export function chosenUnitsOf(
  product: TableMenuItem,
  { collect, withPlaced, sameLinkId }: Counting = {},
): SelectedFood[] {
  const groupId = groupOf(product)
  const partner = menuData.pocP[groupId]
  const opening = collect && paysFirst(tableOrder()) ? GlobalData.currentPopMakeUpFlag : undefined
  const isCounted = (entry: SelectedFood) =>
    (withPlaced || !entry.isPlacedItem) &&
    (!sameLinkId || entry.linkId === product.linkId) &&
    (!collect || Boolean(entry.makeUpFlag)) &&
    (!opening || entry.currentPopMakeUpFlag === opening) &&
    [groupId, partner].includes(entry.groupId ?? entry.linkId)
  return menuState().selectedFoodList.filter(isCounted)
}

export const getQuantityBySelectedFoodList = (product: TableMenuItem, counting?: Counting): number =>
  chosenUnitsOf(product, counting).length

/** Units that can still be ordered: what the kitchen has counts against the most. */
export function getMaxQty(product: TableMenuItem): number {
  const { maxQty } = product.tdKeyExtAttributeValues ?? {}
  if (!maxQty) return 999
  const placed = (tableOrder()?.items ?? []).filter(
    ({ isPlacedItem, classId, linkId, groupId }) =>
      isPlacedItem && classId === product.classId && [linkId, groupId].includes(product.linkId),
  )
  return placed.reduce((left, { quantity }) => left - quantity, maxQty)
}

/** The least of one purchase: whether one more is too few, and how many are missing. */
export function isXAdd(product: TableMenuItem, { sameLinkId = false } = {}) {
  const { minQty = 1 } = product.tdKeyExtAttributeValues ?? {}
  const chosen = getQuantityBySelectedFoodList(product, {
    collect: product.isCollectAi,
    withPlaced: true,
    sameLinkId,
  })
  const addNum = minQty - chosen
  return {
    flag: minQty > 1 && addNum > 1,
    addNum,
    buttonFlag: minQty > 1 && chosen === 0,
    buttonShowNum: minQty,
  }
}
