/*
 * Turns a wanted selection into one that the product can supply, and judges whether it is
 * complete. Crust and size are settled first, level by level, because the product they lead to
 * brings the rounds of tastes and toppings. What is wanted is then matched against those rounds,
 * which gives the sections to draw, a new select map and the priced lines. The checks at the end
 * work on that result.
 */
import {
  countIn,
  entryOf,
  type Row,
  type SelectEntry,
  type SelectMap,
} from '@/qv/product-detail/customise/selection'
import type { FormattedProduct, FormattedRound, OptionNode } from '@/qv/product-detail/model/optionTree'
import type { Lines } from '@/qv/product-detail/model/portion'
import { type ChoiceLabel, getSelectCount } from '@/qv/product-detail/model/records'

/** Crust, size, tastes or toppings, as the list draws them. */
export interface Section extends Row {
  sectionType: 'base' | 'taste' | 'topping'
  roundChoiceLabelList: ChoiceLabel[]
}

export interface Selection {
  /** The crust and size that are chosen decide which sections follow them. */
  showRoundArr: Section[]
  /**
   * Filed by section id and built anew, so wanted ids that no section has are gone from it.
   */
  selectMap: SelectMap
  baseSizeArr: string[]
  /** The base, the tastes, then the toppings. */
  selectProductItemArr: Lines
}

/** Follows crust and size down to the base. */
function chooseBase(round: FormattedRound | undefined, wanted: SelectMap) {
  const sections: Section[] = []
  const selectMap: SelectMap = {}
  let level = round?.optionTreeInfo ?? []
  let chosen: OptionNode | undefined
  for (const { id, name, cakeBase } of round?.viewOptionList ?? []) {
    // Each level takes exactly one option, which can be swapped but not taken off.
    const single = { itemCount: 1, minItemCount: 1, canUnSelect: false, isCondiment: false }
    sections.push({
      id,
      name,
      cakeBase,
      itemList: level,
      sectionType: 'base',
      roundChoiceLabelList: [],
      ...single,
    })
    // Sold-out options stay in the section's list but cannot be chosen. The wanted one goes first,
    // then the default, then the first that is left.
    const available = level.filter((node) => !node.soldOut)
    chosen =
      available.find((node) => node.id === wanted[id]?.[0]?.id) ??
      available.find((node) => node.defaultSelected === '1') ??
      available[0]
    if (chosen) selectMap[id] = [entryOf(chosen, 1)]
    // With nothing to choose, the first option still leads on, so that the next level has a list
    // to draw.
    level = (chosen ?? level[0])?.nextLevel ?? []
  }
  return { sections, selectMap, base: chosen?.productItem }
}

function sectionOf(round: FormattedRound, index: number): Section {
  const { id, name, itemCount = 1, minItemCount = 0, roundChoiceLabelList = [], optionTreeInfo } = round
  return {
    id,
    name,
    itemCount,
    minItemCount,
    roundChoiceLabelList,
    itemList: optionTreeInfo,
    sectionType: index === 0 ? 'taste' : 'topping',
    isCondiment: true,
    canUnSelect: !(itemCount === 1 && minItemCount === 1),
  }
}

/** The pizza that comes nearest to a selection with what is to be had. */
export function addRoundListToShowArr(product: FormattedProduct, wanted: SelectMap): Selection {
  const { sections, selectMap, base } = chooseBase(product.roundList[0], wanted)
  const baseSizeArr = sections.flatMap(({ id }) => selectMap[id]?.[0].name || [])
  const rounds = base?.roundList.map(sectionOf) ?? []
  const isFixedMeal = product.menuFlag === 'G' && base?.menuFlag === 'M' && base.menuFlagType === '1'
  // The base is the first line. Without one there are no rounds and no lines.
  const lines: Lines = base ? [{ ...base, count: 1 }] : []
  for (const { id, itemList } of rounds) {
    const entries: SelectEntry[] = []
    for (const node of itemList) {
      const { productItem: item, soldOut } = node
      // The count is not cut to the round's limit: three tastes in a round of two all stay, and
      // `unfinishedOf` then returns that round.
      const count = countIn(wanted[id], node.id)
      if (!item || soldOut || count === 0) continue
      entries.push({ ...entryOf(node, count), isCondiment: true })
      // The price is replaced on a copy below, so the product's own tree stays as it was.
      const showPriceInfo = (isFixedMeal && item.showOriginPriceInfo) || item.showPriceInfo
      lines.push({ ...item, showPriceInfo, count, roundId: id, isCondiment: true })
    }
    selectMap[id] = entries
  }
  return { showRoundArr: [...sections, ...rounds], selectMap, baseSizeArr, selectProductItemArr: lines }
}

export const isFull = ({ id, itemCount }: Section, selectMap: SelectMap) =>
  getSelectCount(selectMap[id]) >= itemCount

/** The first section that has too few or too many. */
export const unfinishedOf = ({ showRoundArr, selectMap }: Selection) =>
  showRoundArr.find(({ id, minItemCount, itemCount }) => {
    const count = getSelectCount(selectMap[id])
    return count < minItemCount || count > itemCount
  })

/**
 * A product without sections has nothing unfinished, so the lines must be checked too, or an empty
 * pizza could be confirmed.
 */
export const checkCanConfirm = (selection: Selection) =>
  selection.selectProductItemArr.length > 0 && !unfinishedOf(selection)

/** Too little is left of it for the pizza to be made. */
export const isExhausted = ({ itemList, minItemCount, sectionType }: Section) =>
  itemList.filter((node) => !node.soldOut).length <
  (sectionType === 'taste' ? minItemCount : Math.min(minItemCount, 1))
