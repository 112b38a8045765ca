import type { KeySpec, SpecLevel, SpecOption } from '@table/wire/menuItem'
import { register } from '@/common/base-core/moduleRegistry'
import { isOnSale, type SpecFood, type SpecGroup, specText } from './specFood'

/** One way through the levels, and the variant that it leads to. */
export type SpecCombination = [...options: KeySpec[], end: { currFood?: SpecFood }]

const foodOf = (combination: SpecCombination) =>
  (combination.at(-1) as { currFood?: SpecFood | null }).currFood ?? undefined

const startOf = (options: readonly unknown[], length: number) =>
  (options.slice(0, length) as KeySpec[]).map(specText).join('')

/**
 * What comes nearest to a choice that cannot be had: the same up to the level that was changed, on sale if there is such
 * a one, else sold out.
 */
export function findFallbackSpecCombination(
  combinations: SpecCombination[] = [],
  chosen: KeySpec[] = [],
  changedLevel = 0,
): SpecCombination | null {
  const kept = startOf(chosen, changedLevel + 1)
  const near = combinations.filter((combination) => startOf(combination, changedLevel + 1) === kept)
  const find = (fits: (food: SpecFood) => boolean) =>
    near.find((combination) => {
      const food = foodOf(combination)
      return food !== undefined && fits(food)
    })
  return find(isOnSale) ?? find(({ operateType }) => operateType === 1) ?? null
}

/** Every way that leads to a variant, in the order in which the options are shown. */
function combinationsOf({ keys, groupSpec }: SpecGroup): SpecCombination[] {
  const ranks = groupSpec.map(
    ({ specDetails }) => new Map(specDetails.map(({ specCode }, rank) => [specCode, rank])),
  )
  const rankOf = ({ specs = [] }: SpecFood) =>
    specs.map(({ specCode }, level) => ranks[level]?.get(specCode) ?? Number.POSITIVE_INFINITY)
  const ranked = keys.map((key) => ({ key, rank: rankOf(key) }))
  ranked.sort((one, other) => {
    const level = one.rank.findIndex((rank, index) => rank !== other.rank[index])
    return level < 0 ? 0 : one.rank[level] - other.rank[level]
  })
  return ranked.map(({ key }) => [...(key.specs ?? []), { currFood: key }])
}

interface Wish {
  /** The level at which the diner chose just now. */
  changedLevel?: number
  /** Whatever exists counts as on sale. */
  keepsAll?: boolean
}

/** Where the wish for one option at each level leads; nowhere when no variant has the first of them. */
export function chooseSpecFood(
  group: SpecGroup,
  wanted: KeySpec[],
  { changedLevel = 0, keepsAll = false }: Wish = {},
): SpecFood | undefined {
  const text = wanted.map(specText).join('')
  const requested = group.keys.find(({ __specKey }) => __specKey === text)
  if (group.groupSpec.length < 2 || (requested && isOnSale(requested))) return requested
  if (group.groupSpec.length > 2) {
    const nearest = findFallbackSpecCombination(combinationsOf(group), wanted, changedLevel)
    return nearest ? foodOf(nearest) : undefined
  }
  const [first, second] = [specText(wanted[0]), group.groupSpec[1]]
  const besides = second.specDetails.flatMap(({ specCode }) => {
    const besideText = first + specText({ specId: second.specId, specCode })
    return group.keys.find(({ __specKey }) => __specKey === besideText) ?? []
  })
  return (
    besides.find((food) => keepsAll || isOnSale(food)) ??
    requested ??
    besides.find(({ operateType }) => operateType === 1)
  )
}

/** The variant after a tap on an option of a level. */
export const foodAfterSpecClick = (group: SpecGroup, current: SpecFood, level: number, option: SpecOption) =>
  chooseSpecFood(
    group,
    (current.specs ?? []).with(level, { ...option, specId: group.groupSpec[level].specId }),
    { changedLevel: level },
  )

interface ShownOption extends SpecOption {
  isSelected: boolean
  /** Nothing below it is in stock, or what is in stock is not sold at this hour. */
  hindrance?: 'soldOut' | 'offTime'
}

export interface ShownLevel extends Omit<SpecLevel, 'specDetails'> {
  specDetails: ShownOption[]
}

/** The levels with the options that go with what is chosen above them. */
export function shownLevels({ groupSpec, keys }: SpecGroup, current: SpecFood): ShownLevel[] {
  let reachable = keys
  return groupSpec.map((level, index) => {
    const below = new Map<string, SpecFood[]>()
    for (const key of reachable) {
      const siblings = below.get(key.specKeys[index])
      if (siblings) siblings.push(key)
      else below.set(key.specKeys[index], [key])
    }
    reachable = below.get(current.specKeys[index]) ?? []
    return {
      ...level,
      specDetails: level.specDetails.flatMap((option): ShownOption[] => {
        const text = specText({ specId: level.specId, specCode: option.specCode })
        const foods = below.get(text)
        if (!foods) return []
        const hindrance = foods.some(isOnSale)
          ? undefined
          : foods.some(({ operateType = 0 }) => operateType === 0)
            ? 'offTime'
            : 'soldOut'
        return [{ ...option, isSelected: text === current.specKeys[index], hindrance }]
      }),
    }
  })
}

/** The variant in words: "9寸，手拍". */
export function gainBaseSizeDesc({ specs = [], tdKeyExtAttributeValues: attributes = {} }: SpecFood): string {
  if (specs.length > 0) return specs.map(({ specLabel }) => specLabel).join('，')
  const { specInfo, base, size } = attributes
  const named = (specInfo?.split(',') ?? [base, size]).map((text = '') => text.split('|||'))
  return named.flatMap(([id, label]) => (label && id !== '000' ? label : [])).join('，')
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentSinglePageSpecSelection', {
  findFallbackSpecCombination,
})
