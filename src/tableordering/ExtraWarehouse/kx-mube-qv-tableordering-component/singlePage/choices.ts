import { getSingleShowName } from '@table/menu/names'
import { getImageUrl, getMenuItemImageS } from '@table/menu/pictures'
import type { DosingGroup, TableMenuItem } from '@table/wire/menuItem'
import { sumOf } from '@/common/base-core/number'
import { countIn, extrasIn, type SelectEntry, type SelectMap } from '@/qv/product-detail/customise/selection'
import type { SpecFood } from './specFood'

/** Something that goes on or with the chosen variant, or a wish. */
export interface ChoiceItem {
  /** The group's key, "_" and the link id. */
  id: string
  linkId: string
  name: string
  /** With the blank at which its card breaks the name. */
  cardName: string
  /** The small picture behind the name. */
  attrTag: string
  picture: string
  price: number
  soldOut: boolean
  /** Above 1 it has a stepper. */
  most: number
  /** The restaurant puts it in when nobody chooses. */
  isUsual?: boolean
  /** Units that the recipe holds. */
  defaultQty?: number
  perGrammage?: number
  /** As the order names its place. */
  roundId?: string
  seqId?: string
}

export interface ChoiceGroup {
  /** Its place in the selection. */
  key: string
  kind: 'condiment' | 'wish' | 'recipe' | 'topping'
  name: string
  least: number
  most: number
  mostGrams?: number
  items: ChoiceItem[]
  /** All of it comes with the product. */
  isContained?: boolean
}

/** Base ingredients and extra toppings share their limits, and so their place in the selection. */
export const DIY_KEY = '3_0'
const unlimitedGrams = 1000

const itemOf = (key: string, item: TableMenuItem): ChoiceItem => ({
  id: `${key}_${item.linkId}`,
  linkId: item.linkId,
  name: getSingleShowName(item),
  cardName: item.tdKeyExtAttributeValues?.showName || getSingleShowName(item),
  attrTag: getImageUrl(item.tdKeyExtAttributeValues?.attrTag),
  picture: getMenuItemImageS(item),
  price: item.price ?? 0,
  soldOut: item.operateType === 1,
  most: 1,
})

function condimentGroup(group: DosingGroup, index: number): ChoiceGroup {
  const key = `1_${index}`
  const { dosingAmountMin: least = 0, productDosingDetails: details = [] } = group
  const most = group.dosingAmountMax ?? Number.POSITIVE_INFINITY
  return {
    key,
    kind: 'condiment',
    name: group.cnName ?? '配料',
    least,
    most,
    isContained: least > 0 && least === most && details.length <= least,
    items: details.map((detail) => ({
      ...itemOf(key, detail),
      most: detail.dosingAmountMax ?? 1,
      isUsual: detail.isDefault === 'true' || detail.aiDefault === 'Y',
      roundId: detail.roundId === undefined ? undefined : String(detail.roundId),
    })),
  }
}

/** Some groups are named by what they hold, others by what is to be done. */
export const titleOf = (name: string) => (name.startsWith('选') ? name : `选${name}`)

/** All that can be chosen for a variant once its sizes are. */
export function choiceGroups(food: SpecFood): ChoiceGroup[] {
  const {
    diyInfoItems = [],
    maxShare,
    maxGrammage = unlimitedGrams,
    roundId,
  } = food.tdProductQvDiyInfos ?? {}
  const diy = (['B', 'A'] as const).map(
    (type): ChoiceGroup => ({
      key: DIY_KEY,
      kind: type === 'B' ? 'recipe' : 'topping',
      name: type === 'B' ? '基础配料' : '额外加料',
      least: 0,
      most: maxShare ?? Number.POSITIVE_INFINITY,
      mostGrams: maxGrammage,
      items: diyInfoItems
        .filter(({ diyType }) => diyType === type)
        .map((item) => ({
          ...itemOf(DIY_KEY, item),
          // The most of one counts the units of the recipe.
          most: (item.maxQty ?? Number.POSITIVE_INFINITY) - (item.defaultCount ?? 0),
          defaultQty: item.defaultCount ?? 0,
          perGrammage: item.perGrammage,
          roundId,
        })),
    }),
  )
  const wishes = (food.tdKeyModifyGroupinfo ?? []).map(
    ({ cnName = '口味', keyModifyDetails, seqId }, index): ChoiceGroup => ({
      key: `2_${index}`,
      kind: 'wish',
      name: cnName,
      least: 1,
      most: 1,
      items: keyModifyDetails.map((detail, place) => ({
        ...itemOf(`2_${index}`, detail),
        name: detail.keyName,
        isUsual: place === 0,
        seqId: detail.seqId ?? seqId,
      })),
    }),
  )
  const condiments = (food.tdProductDosingGroupInfos ?? []).map(condimentGroup)
  return [...condiments, ...diy, ...wishes].filter(({ items }) => items.length > 0)
}

const entryOf = ({ id, name, defaultQty, perGrammage }: ChoiceItem, count: number): SelectEntry => ({
  id,
  name,
  count,
  isCondiment: true,
  defaultQty,
  perGrammage,
})

/** What a group holds before the diner chooses: what cannot be otherwise, and what is usual. */
function usualEntries({ items, least, most, isContained }: ChoiceGroup): SelectEntry[] {
  if (isContained) {
    // A group that takes two but has one sauce gives two of it, and one with two sauces one of each.
    const [each, rest] = [Math.floor(least / items.length), least % items.length]
    return items.map((item, index) => entryOf(item, each + Number(index < rest)))
  }
  return items
    .filter(({ isUsual, soldOut }) => isUsual && !soldOut)
    .slice(0, Math.max(least, 1))
    .slice(0, most)
    .map((item) => entryOf(item, 1))
}

/** The options of the variant itself. */
const specEntries = ({ specs = [] }: SpecFood): SelectMap =>
  Object.fromEntries(
    specs.map(({ specId, specCode, specLabel: name, specDesc: optionDesc }) => [
      specId,
      [{ id: specId + specCode, name, optionDesc, count: 1 }],
    ]),
  )

/** The variant as it comes. */
export const usualSelection = (food: SpecFood, groups: ChoiceGroup[]): SelectMap => ({
  ...specEntries(food),
  ...Object.fromEntries(groups.map((group) => [group.key, usualEntries(group)] as const)),
})

export const unitsIn = (entries: SelectEntry[] = []) => sumOf(entries, ({ count }) => count)

/** Units that the stepper of an item shows: those of the recipe are not counted. */
export const shownUnits = (selection: SelectMap, { key }: ChoiceGroup, { id, defaultQty = 0 }: ChoiceItem) =>
  Math.max(0, countIn(selection[key], id) - defaultQty)

/** An ingredient of a pizza. */
export const isDiy = ({ kind }: ChoiceGroup) => kind === 'recipe' || kind === 'topping'

export function hasRoom(selection: SelectMap, group: ChoiceGroup, item: ChoiceItem): boolean {
  const entries = selection[group.key] ?? []
  if (item.soldOut || shownUnits(selection, group, item) >= item.most) return false
  if (!isDiy(group)) return unitsIn(entries) < group.most
  const grams = sumOf(entries, (entry) => extrasIn([entry]) * (entry.perGrammage ?? 0))
  return extrasIn(entries) < group.most && grams + (item.perGrammage ?? 0) <= (group.mostGrams ?? grams)
}

/** The selection with so many units more of an item, within the group's limits. */
export function withUnits(
  selection: SelectMap,
  group: ChoiceGroup,
  item: ChoiceItem,
  change: 1 | -1,
): SelectMap {
  const entries = selection[group.key] ?? []
  const shown = shownUnits(selection, group, item)
  if (group.isContained || (change > 0 ? !hasRoom(selection, group, item) : shown === 0)) return selection
  const count = (item.defaultQty ?? 0) + shown + change
  const others = entries.filter(({ id }) => id !== item.id)
  const isLeft = shown + change > 0
  const place = entries.findIndex(({ id }) => id === item.id)
  const changed = isLeft ? [entryOf(item, count)] : []
  return {
    ...selection,
    [group.key]: place < 0 ? [...others, ...changed] : others.toSpliced(place, 0, ...changed),
  }
}

/** The selection after a tap on an item without a stepper. */
export function afterItemClick(selection: SelectMap, group: ChoiceGroup, item: ChoiceItem): SelectMap {
  const isChosen = countIn(selection[group.key], item.id) > 0
  const isRadio = group.most === 1
  // The only one of a group that needs one is exchanged, not taken off.
  if (isChosen) return isRadio && group.least === 1 ? selection : withUnits(selection, group, item, -1)
  const cleared = isRadio && !item.soldOut ? { ...selection, [group.key]: [] } : selection
  return withUnits(cleared, group, item, 1)
}

/** The first group that has fewer than it needs. */
export const unfinishedGroup = (selection: SelectMap, groups: ChoiceGroup[]) =>
  groups.find(({ key, least, kind }) => kind === 'condiment' && unitsIn(selection[key]) < least)

export interface ChosenUnits {
  group: ChoiceGroup
  item: ChoiceItem
  /** Units beyond the recipe. */
  extra: number
}

/** What the selection holds of each group, in their order. */
export const chosenUnits = (selection: SelectMap, groups: ChoiceGroup[]): ChosenUnits[] =>
  groups.flatMap((group) =>
    group.items.flatMap((item) => {
      const extra = shownUnits(selection, group, item)
      return extra > 0 ? { group, item, extra } : []
    }),
  )
