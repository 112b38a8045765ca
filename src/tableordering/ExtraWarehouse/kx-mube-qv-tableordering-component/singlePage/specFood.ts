import { menuData, productOf } from '@table/menu/menuData'
import { getSellFlag } from '@table/menu/sale'
import type { OpenedFood } from '@table/state/menu/slice'
import type {
  DiyInfo,
  DosingGroup,
  KeyModifyGroup,
  KeySpec,
  SpecLevel,
  TableMenuItem,
} from '@table/wire/menuItem'
import type { SelectMap } from '@/qv/product-detail/customise/selection'

/** A variant, and how its options find it. */
export interface SpecFood extends TableMenuItem {
  /** `specText` of each level, in their order. */
  specKeys: string[]
  /** All of them in one text. */
  __specKey: string
  /** Now lies in one of its windows. Asked when the sheet opens, and after a refusal. */
  sellFlag: boolean
}

/** A product with its variants. One without any is a group of itself. */
export interface SpecGroup extends Omit<OpenedFood, 'keys' | 'groupSpec'> {
  keys: SpecFood[]
  groupSpec: SpecLevel[]
}

export const specText = ({ specId, specCode }: Pick<KeySpec, 'specId' | 'specCode'>) => specId + specCode

export const isOnSale = ({ operateType = 0, sellFlag }: SpecFood) => operateType === 0 && sellFlag

const known = <Item extends TableMenuItem>(item: Item): Item => ({ ...productOf(item.linkId), ...item })

/** What can be put on a product stands in it as bare link ids. */
function withItems<Food extends TableMenuItem>(food: Food): Food {
  const { tdProductDosingGroupInfos: dosings, tdKeyModifyGroupinfo: wishes, tdProductQvDiyInfos: diy } = food
  return {
    ...food,
    tdProductDosingGroupInfos: dosings?.map(
      (group): DosingGroup => ({ ...group, productDosingDetails: group.productDosingDetails?.map(known) }),
    ),
    tdKeyModifyGroupinfo: wishes?.map(
      (group): KeyModifyGroup => ({ ...group, keyModifyDetails: group.keyModifyDetails.map(known) }),
    ),
    tdProductQvDiyInfos: diy && ({ ...diy, diyInfoItems: diy.diyInfoItems.map(known) } satisfies DiyInfo),
  }
}

/**
 * The product with whole records of its variants, each with the texts by which its options find it. A variant's record
 * says only what is its own: everything else is its group's.
 */
export function initSpecFood(opened: OpenedFood): SpecGroup {
  const { keys, groupSpec = [], ...group } = known(opened)
  const { type: _type, productGroupName: _name, default: _default, ...inherited } = group
  // A product without sizes is its only variant; one that has lost all of them cannot be had.
  const variants = keys?.length ? keys : groupSpec.length > 0 ? [] : [group]
  return {
    ...group,
    groupSpec,
    keys: variants.map((variant) => {
      const own = Object.fromEntries(
        Object.entries(known(variant)).filter(([, value]) => value !== undefined),
      )
      const whole: TableMenuItem = {
        ...inherited,
        ...own,
        linkId: variant.linkId,
        operateType: group.operateType || variant.operateType || productOf(variant.linkId)?.operateType,
        tdKeyExtAttributeValues: {
          ...group.tdKeyExtAttributeValues,
          ...known(variant).tdKeyExtAttributeValues,
        },
      }
      const specKeys = (whole.specs ?? []).map(specText)
      return { ...withItems(whole), specKeys, __specKey: specKeys.join(''), sellFlag: getSellFlag(whole) }
    }),
  }
}

/** The option by which the diner filters the class that the product was opened from. */
export function filteredSpec({ classId = '', notDependClassId }: SpecGroup): string | undefined {
  const filter = menuData.modeSpec?.[classId]
  if (!filter || notDependClassId || filter.filterSelectCode === '0') return undefined
  const { filterCondition = '', filterConditionValue = '' } = filter.classExtAttributeValues
  return filterCondition.split('|||')[0] + filterConditionValue.split('|||')[0]
}

/** The remembered choice is for this variant. */
export const isRemembered = ({ specs = [] }: SpecFood, remembered: SelectMap) =>
  specs.every((spec) => remembered[spec.specId]?.[0]?.id === specText(spec))

/** The first pair of options that leads to something in stock; deeper levels are not looked at. */
function firstInStock(keys: SpecFood[], [first, second]: SpecLevel[]): SpecFood | undefined {
  if (!first) return undefined
  const textsOf = ({ specId, specDetails }: SpecLevel) =>
    specDetails.map(({ specCode }) => specText({ specId, specCode }))
  const inStock = ({ operateType = 0 }: SpecFood) => operateType === 0
  if (!second) return keys.find((key) => inStock(key) && textsOf(first).includes(key.specKeys[0]))
  return textsOf(first)
    .flatMap((one) => textsOf(second).map((two) => [one, two]))
    .map(([one, two]) => keys.find(({ specKeys }) => specKeys[0] === one && specKeys[1] === two))
    .find((key) => key && inStock(key))
}

/** The variant that the sheet opens with; none when nothing is offered at this hour. */
export function getDefaultSpecFood(group: SpecGroup, remembered: SelectMap = {}): SpecFood | undefined {
  const offered = group.keys.filter(({ sellFlag }) => sellFlag)
  const filter = filteredSpec(group)
  const filtered = filter && offered.find(({ specKeys }) => specKeys.includes(filter))
  if (filtered) return filtered
  const wanted =
    Object.keys(remembered).length > 0
      ? offered.find((key) => isRemembered(key, remembered))
      : offered.find((key) => key.default === 'Y')
  return wanted ?? firstInStock(offered, group.groupSpec) ?? offered[0]
}
