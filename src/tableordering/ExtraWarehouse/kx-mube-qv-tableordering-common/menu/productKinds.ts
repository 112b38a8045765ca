/*
 * Reads set-meal records to tell what kind of product a dish is, how many of a variant to
 * preselect, and whether a meal holds changeable ingredients. The three exported functions share
 * no state and do not call one another; they work from their arguments alone. Missing attributes
 * and lists count as empty.
 */
import type {
  SpecLevel,
  TableMenuItem,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/menuItem'
import { isSpecifications } from './forcedCondiments'

/** How a dish within a set meal is chosen. */
export function getProductItemTypeInfo(product: TableMenuItem) {
  const { menuFlag, basic_category = '' } = product.tdKeyExtAttributeValues ?? {}
  switch (menuFlag) {
    case 'P':
      return isSpecifications(product)
        ? { menuFlag: 'C', menuFlagType: '2', productItemType: 'CONDIMENT', basic_category: '' }
        : { menuFlag, productItemType: 'SINGLE', basic_category: '' }
    case 'P1':
      return { menuFlag: 'G', menuFlagType: '2', productItemType: 'MORE_SPECIFICATIONS', basic_category }
    case 'M':
      return { menuFlag, menuFlagType: '1', productItemType: 'MEAL_FIXED', basic_category: '' }
    default:
      return { menuFlag: '', productItemType: '', basic_category: '' }
  }
}

interface RecommendedLevel extends Pick<SpecLevel, 'specId'> {
  specDetails: { linkIds?: string[]; aiDefault?: string; aiDefaultNum?: number }[]
}

/** How many of a variant are recommended: it has to be so in every level of sizes, and there has to be room. */
export function getAiDefaultSelection(asked: {
  linkId: string
  data?: RecommendedLevel[]
  aiDefault?: string
  defaultSelected?: string
  parentAiNum?: number
}) {
  const { linkId, data = [], aiDefault, defaultSelected, parentAiNum = 0 } = asked
  const otherwise = { defaultSelected: defaultSelected === 'Y' ? '1' : '' }
  if (!aiDefault) return otherwise
  const [first, ...others] = data.map(
    ({ specDetails }) =>
      new Map(
        specDetails
          .filter((option) => option.aiDefault === 'Y' && option.aiDefaultNum)
          .flatMap(({ linkIds = [], aiDefaultNum = 0 }) => linkIds.map((id) => [id, aiDefaultNum] as const)),
      ),
  )
  // The first level sets the order and the counts, the others only confirm an id. With parentAiNum
  // 3 and confirmed counts a 2, b 2, c 1, a is met at 0 and b at 2, so both are recommended in
  // full; at 4 the loop stops and c falls back to its own default.
  let taken = 0
  for (const [id, count] of first ?? []) {
    if (taken >= parentAiNum) break
    if (!others.every((level) => level.has(id))) continue
    if (id === linkId) return { defaultSelected: '1', aiRecommendedNum: count }
    taken += count
  }
  return otherwise
}

/** Something in the set meal has ingredients that can be changed. */
export function hasDiyContent({
  tdComboContentInfos = [],
  tdSuperComboContentInfos,
}: TableMenuItem): boolean {
  // Both sorts of round are searched alike. The mere presence of tdProductQvDiyInfos on a dish or
  // variant is enough, even with an empty item list.
  const rounds = [...tdComboContentInfos, ...(tdSuperComboContentInfos?.superComboContentDetails ?? [])]
  return rounds
    .flatMap(({ tdComboContentInfo = [] }) => tdComboContentInfo)
    .some((dish) => [dish, ...(dish.keys ?? [])].some((each) => each.tdProductQvDiyInfos))
}
