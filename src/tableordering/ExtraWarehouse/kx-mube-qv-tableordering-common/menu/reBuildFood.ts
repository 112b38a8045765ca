import type { ComboDish, ComboRound, DosingGroup, TableMenuItem } from '@table/wire/menuItem'
import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import { menuData, type ProductSource, productOf, variantOf } from './menuData'

/** Set meals in which a dish costs what it costs here. */
const PRICED_BY_DISH: readonly string[] = [PRICE_METHOD.BY_DISH, PRICE_METHOD.SUMMED]

/**
 * The full record of a product: what stands in it as a bare link id (variants, dishes, condiments) gets its fields
 * from the menu. Answers the key itself when the menu does not know it.
 */
export function reBuildFood<Key extends { linkId: string }>(
  key: Key,
  source: ProductSource = menuData,
): TableMenuItem {
  const product = productOf(key.linkId, source)
  if (!product) return key
  const merged = <Item extends TableMenuItem>(item: Item): Item => ({
    ...item,
    ...reBuildFood(item, source),
    ...withCondiments(ownChoices(item), source),
  })
  const round = (isCharged: boolean) => (combo: ComboRound) => ({
    ...combo,
    tdComboContentInfo: combo.tdComboContentInfo?.map(
      (dish): ComboDish => ({ ...merged(dish), addPrice: isCharged ? (dish.price ?? 0) : 0 }),
    ),
    tdFavorableInfo: combo.tdFavorableInfo?.map(
      (dish): ComboDish => ({ ...merged(dish), addPrice: dish.price ?? 0 }),
    ),
  })
  const { keys, tdComboContentInfos, tdSuperComboContentInfos: combo } = product
  const isCharged = PRICED_BY_DISH.includes(product.tdKeyExtAttributeValues?.priceMethod ?? '')
  const filled = withCondiments(product, source)
  return {
    ...filled,
    ...(keys && { keys: keys.map((key) => variantOf(filled, merged(key))) }),
    ...(tdComboContentInfos && { tdComboContentInfos: tdComboContentInfos.map(round(isCharged)) }),
    ...(combo && {
      tdSuperComboContentInfos: {
        ...combo,
        superComboContentDetails: combo.superComboContentDetails.map(round(false)),
      },
    }),
  }
}

/** Within a set meal a dish may leave other choices than on the menu. */
function ownChoices({ linkId, tdProductQvDiyInfos, ...item }: TableMenuItem): TableMenuItem {
  const { tdProductDosingGroupInfos, tdToppingGroupInfos, tdKeyModifyGroupinfo } = item
  return {
    linkId,
    ...(tdProductDosingGroupInfos?.length && { tdProductDosingGroupInfos }),
    ...(tdToppingGroupInfos?.length && { tdToppingGroupInfos }),
    ...(tdKeyModifyGroupinfo?.length && { tdKeyModifyGroupinfo }),
    ...(tdProductQvDiyInfos && { tdProductQvDiyInfos }),
  }
}

/** Condiments, ingredients and wishes are named by the menu; what they consist of themselves is of no account here. */
function withCondiments(product: TableMenuItem, source: ProductSource): TableMenuItem {
  const named = <Item extends TableMenuItem>(item: Item): Item => ({
    ...item,
    ...productOf(item.linkId, source),
  })
  const groups = (list: DosingGroup[]) =>
    list.map((group) => ({
      ...group,
      productDosingDetails: group.productDosingDetails?.map((detail) => ({
        ...named(detail),
        // On its own it may cost something else.
        ...(detail.price !== undefined && { addPrice: detail.price }),
      })),
    }))
  const { tdProductDosingGroupInfos, tdToppingGroupInfos, tdProductQvDiyInfos: diy } = product
  const { tdKeyModifyGroupinfo: wishes } = product
  return {
    ...product,
    ...(tdProductDosingGroupInfos && { tdProductDosingGroupInfos: groups(tdProductDosingGroupInfos) }),
    ...(tdToppingGroupInfos && { tdToppingGroupInfos: groups(tdToppingGroupInfos) }),
    ...(diy && { tdProductQvDiyInfos: { ...diy, diyInfoItems: diy.diyInfoItems.map(named) } }),
    ...(wishes && {
      tdKeyModifyGroupinfo: wishes.map((group) => ({
        ...group,
        keyModifyDetails: group.keyModifyDetails.map(named),
      })),
    }),
  }
}
