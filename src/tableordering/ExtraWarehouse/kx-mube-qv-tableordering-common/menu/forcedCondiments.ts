import type { ComboRound, DosingDetail, DosingGroup, TableMenuItem } from '@table/wire/menuItem'
import type { Condiment } from '@table/wire/order'

interface TakenCondiment extends DosingDetail {
  quantity: number
}

function forcedIn({ dosingAmountMin: least = 0, productDosingDetails: details = [] }: DosingGroup) {
  const take = (quantity: number) => details.map((detail): TakenCondiment => ({ ...detail, quantity }))
  if (details.length === 1 && least > 0) return take(least)
  const isOneEach = details.every(({ dosingAmountMax: most }) => most === 1)
  return details.length > 0 && details.length === least && isOneEach ? take(1) : null
}

/** The condiments that a product always comes with; null when the diner has a choice, or there are none. */
export function isSpecifications({ tdProductDosingGroupInfos = [] }: TableMenuItem): TakenCondiment[] | null {
  const groups = tdProductDosingGroupInfos.filter((group) => group.productDosingDetails?.length)
  const forced = groups.map(forcedIn)
  return groups.length > 0 && forced.every(Boolean) ? forced.flatMap((taken) => taken ?? []) : null
}

/** The same as the lines of an order name them. */
export function forcedCondimentsOf(product: TableMenuItem): Condiment[] | undefined {
  return isSpecifications(product)?.map(({ linkId, cnName = '', roundId, quantity }) => ({
    linkId,
    nameCn: cnName,
    roundId: String(roundId),
    quantity,
  }))
}

/** Whether anything can be chosen for it. A set meal may hold only dishes that leave no choice. */
export function hasChoices(product: TableMenuItem): boolean {
  const { menuFlag, menuFlagType } = product.tdKeyExtAttributeValues ?? {}
  if (menuFlag === 'P1' || menuFlag === 'S') return true
  if (menuFlag === 'M') return menuFlagType !== '1'
  const { tdProductDosingGroupInfos: groups = [], tdKeyModifyGroupinfo: wishes = [] } = product
  const hasCondiments = groups.some((group) => group.productDosingDetails?.length)
  const hasIngredients = Boolean(product.tdProductQvDiyInfos?.diyInfoItems?.length)
  return wishes.length > 0 || hasIngredients || (hasCondiments && !isSpecifications(product))
}

/** Whether a dish of the set meal has ingredients to choose, or one of its variants. */
export function hasDiyContent({ tdComboContentInfos: rounds = [], tdSuperComboContentInfos }: TableMenuItem) {
  const isDiy = ({ tdProductQvDiyInfos }: TableMenuItem) => Boolean(tdProductQvDiyInfos)
  const hasDiy = ({ tdComboContentInfo: dishes = [] }: ComboRound) =>
    dishes.some((dish) => isDiy(dish) || dish.keys?.some(isDiy))
  return rounds.some(hasDiy) || Boolean(tdSuperComboContentInfos?.superComboContentDetails.some(hasDiy))
}
