import { getSellFlag } from '@table/menu/sale'
import type { OpenedFood } from '@table/state/menu/slice'
import type { SpecOption } from '@table/wire/menuItem'
import { compareCanCollect, favouriteKey, readFavourite } from '@/qv/product-detail/customise/favourite'
import type { SelectMap } from '@/qv/product-detail/customise/selection'
import {
  afterItemClick,
  type ChoiceGroup,
  type ChoiceItem,
  choiceGroups,
  usualSelection,
  withUnits,
} from './choices'
import type { Choice } from './chosenFood'
import { judgeStorageIsSellOut, rememberedSelection, selectionOfLine } from './remembered'
import {
  filteredSpec,
  getDefaultSpecFood,
  initSpecFood,
  isRemembered,
  type SpecFood,
  type SpecGroup,
} from './specFood'
import { chooseSpecFood, foodAfterSpecClick } from './specSelection'

/** What the sheet shows of a product. */
export interface SingleState extends Choice {
  /** The way to have it that the diner keeps on this phone. */
  favourite?: SelectMap
  /** Something of it is gone, so the dish opens as it usually comes. */
  isFavouriteStale?: boolean
}

export const storageKey = ({ linkId }: { linkId: string }) => favouriteKey(linkId, 'qvpto')

const startWith = (group: SpecGroup, food: SpecFood, quantity: number): SingleState => {
  const groups = choiceGroups(food)
  return { group, food, groups, selection: usualSelection(food, groups), quantity }
}

type LeastOf = (food: SpecFood) => number

/** The sheet as it opens; nothing when the product cannot be had at this hour. */
export function initSpec(opened: OpenedFood, leastOf: LeastOf): SingleState | undefined {
  const group = initSpecFood(opened)
  const { editedLine: line, isBuyOneGiveOne: keepsAll } = opened
  const favourite = line || keepsAll ? undefined : readFavourite(storageKey(opened))
  const wanted = getDefaultSpecFood(group, favourite)
  if (!wanted) return undefined
  // Whoever filters the class wants its sizes, not the remembered ones.
  const filter = filteredSpec(group)
  const remembered = filter && wanted.specKeys.includes(filter) ? undefined : favourite
  if (line && wanted.linkId === line.linkId) {
    const start = startWith(group, wanted, line.quantity)
    return { ...start, selection: selectionOfLine(line, wanted, start.groups) }
  }
  const food = chooseSpecFood(group, wanted.specs ?? [], { keepsAll })
  if (!food) return undefined
  // An edited line keeps its number, also when its own size is not sold at this hour. Others may have been asked for.
  const quantity = line?.quantity ?? Math.max(opened.quantity ?? 1, leastOf(food))
  const start = { ...startWith(group, food, quantity), favourite }
  if (!remembered) return start
  return isRemembered(food, remembered) && !judgeStorageIsSellOut(remembered, food, start.groups)
    ? { ...start, selection: rememberedSelection(remembered, food, start.groups) }
    : { ...start, isFavouriteStale: true }
}

/** The hours of a variant may have ended since the sheet was opened. */
export function atThisHour(state: SingleState): SingleState {
  const { group, food } = state
  const keys = group.keys.map((key) => ({ ...key, sellFlag: getSellFlag(key) }))
  return { ...state, group: { ...group, keys }, food: keys[group.keys.indexOf(food)] ?? food }
}

/** Another variant starts with its own usual things. Nothing when none has the option. */
export function afterSpecClick(
  state: SingleState,
  { level, option, leastOf }: { level: number; option: SpecOption; leastOf: LeastOf },
): SingleState | undefined {
  const food = foodAfterSpecClick(state.group, state.food, level, option)
  if (!food) return undefined
  if (food === state.food) return state
  const quantity = state.group.editedLine ? state.quantity : leastOf(food)
  return { ...startWith(state.group, food, quantity), favourite: state.favourite }
}

export function afterChoice(
  state: SingleState,
  { group, item, change }: { group: ChoiceGroup; item: ChoiceItem; change?: 1 | -1 },
): SingleState {
  const { selection } = state
  return {
    ...state,
    selection: change ? withUnits(selection, group, item, change) : afterItemClick(selection, group, item),
  }
}

/** The remembered way is the shown one, or another is remembered. */
export function rememberedAs({ selection, favourite }: SingleState): 'this' | 'other' | undefined {
  if (!favourite) return undefined
  return compareCanCollect(selection, favourite) ? 'this' : 'other'
}
