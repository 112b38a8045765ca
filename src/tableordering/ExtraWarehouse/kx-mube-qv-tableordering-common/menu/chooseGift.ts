import type { KeyModifyDetail, TableMenuItem } from '@table/wire/menuItem'
import type { SpecialRequirements, TableOrderItem } from '@table/wire/order'
import { type ProductSource, productOf } from './menuData'

/** Which products a gift or a buy-one-give-one offer leaves to choose from, and how a line's choice is opened again. */

export const chooseGiftUtils = {
  HOME_TYPE: 'home',
  PRODUCT_LIST_TYPE: 'productList',
  COUPON_LIST_TYPE: 'couponList',
  /** The chip that filters by no specification. */
  ALL_SPEC_TYPE: 'allSpecs',
  BACK_HEADER_TYPE: 'back',
  CLOSE_HEADER_TYPE: 'close',
} as const

/** In fen: a gift costs nothing. */
const GIFT_PRICE = 0

interface GiftKey extends TableMenuItem {
  keys?: TableMenuItem[]
}

interface GiftOptions {
  menuData: ProductSource
  /** The most that a product may cost here. */
  basePrice?: number
  /** Of a group only these variants. */
  saveProducts?: string[] | null
}

const specKey = (specId: string, specCode: string) => `${specId}_${specCode}`

/** The product with what it consists of; null when the menu does not know it or it costs too much. */
export function resolveGiftProduct(
  key: GiftKey,
  { menuData, basePrice = GIFT_PRICE, saveProducts = null }: GiftOptions,
): TableMenuItem | null {
  const known = productOf(key.linkId, menuData)
  if (!known) return null
  const product: TableMenuItem = { ...key, ...known }
  if (product.keys) return resolvedGroup(product, { menuData, basePrice, saveProducts })
  if ((product.price ?? 0) > basePrice) return null
  const item = <Item extends TableMenuItem>(each: Item): Item => ({
    ...each,
    ...resolveGiftProduct(each, { menuData, basePrice: Number.POSITIVE_INFINITY }),
  })
  return {
    ...product,
    ...(product.tdComboContentInfos && {
      tdComboContentInfos: product.tdComboContentInfos.map((round) => ({
        ...round,
        tdComboContentInfo: round.tdComboContentInfo?.map((dish) => ({ ...item(dish), addPrice: 0 })),
        tdFavorableInfo: round.tdFavorableInfo?.map((dish) => ({ ...item(dish), addPrice: dish.price })),
      })),
    }),
    ...(product.tdProductDosingGroupInfos && {
      tdProductDosingGroupInfos: product.tdProductDosingGroupInfos.map((group) => ({
        ...group,
        productDosingDetails: group.productDosingDetails?.map(item),
      })),
    }),
  }
}

function resolvedGroup(group: TableMenuItem, { menuData, basePrice, saveProducts }: GiftOptions) {
  const { keys = [], groupSpec } = group
  // The service names the variants from the last to the first.
  const resolved = keys
    .toReversed()
    .filter(({ linkId }) => !saveProducts || saveProducts.includes(linkId))
    .flatMap((key) => resolveGiftProduct(key, { menuData, basePrice }) ?? [])
  if (resolved.length === 0 || groupSpec?.some(({ specDetails }) => !specDetails)) return null
  const available = new Set(
    resolved
      .filter(({ operateType = 0 }) => operateType === 0)
      .flatMap(({ specs = [] }) => specs.map(({ specId, specCode }) => specKey(specId, specCode))),
  )
  return {
    ...group,
    keys: resolved,
    groupSpec: groupSpec?.map((level) => ({
      ...level,
      specDetails: level.specDetails.map((option) =>
        available.has(specKey(level.specId, option.specCode)) ? option : { ...option, operateType: 1 },
      ),
    })),
  }
}

/** Of an offer's products those that can be chosen; the first ones may cost more, and end the gifts. */
export function filterGiftProducts(
  keys: GiftKey[],
  options: Omit<GiftOptions, 'saveProducts'>,
): TableMenuItem[] {
  const dearer = keys.findLastIndex((key) => key.keys && (key.realPrice ?? 0) > GIFT_PRICE)
  return keys.slice(dearer + 1).flatMap((key) => {
    const product = resolveGiftProduct(key, { ...options, saveProducts: key.products ?? null })
    return product ? [{ ...product, groupId: product.groupId ?? product.linkId }] : []
  })
}

/** The keys of the wishes: group, name and id. */
const wishesIn = (wishes: SpecialRequirements = []) =>
  typeof wishes === 'string'
    ? wishes.split(',')
    : wishes.map(({ seqId, keyName, linkId }) => [seqId, keyName, linkId].join(':'))

/** The product with the line's choice marked, for the sheet in which the choice is made. */
export function restoreSpecSelection(groupInfo: TableMenuItem, menuItem: TableOrderItem): TableMenuItem {
  const condiments = new Map(
    (menuItem.condimentItems ?? []).toReversed().map(({ linkId, quantity }) => [linkId, quantity]),
  )
  const wishes = wishesIn(menuItem.specialRequirement)
  const isWished = ({ seqId, keyName, linkId }: KeyModifyDetail) =>
    wishes.includes([seqId, keyName, linkId].join(':'))
  const marked = (target: TableMenuItem): TableMenuItem => ({
    ...target,
    tdProductDosingGroupInfos: target.tdProductDosingGroupInfos?.map((group) => ({
      ...group,
      productDosingDetails: group.productDosingDetails?.map((detail) =>
        condiments.has(detail.linkId)
          ? {
              ...detail,
              _isDefault: true,
              _defaultQuantity: condiments.get(detail.linkId),
              _firstDefault: true,
            }
          : detail,
      ),
    })),
    tdKeyModifyGroupinfo: target.tdKeyModifyGroupinfo?.map((group) => ({
      ...group,
      keyModifyDetails: group.keyModifyDetails.map((detail) =>
        isWished(detail) ? { ...detail, _isDefault: true, _firstDefault: true } : detail,
      ),
    })),
  })
  const isChosen = ({ linkId }: TableMenuItem) => linkId === menuItem.linkId
  const keys = groupInfo.keys?.map((key) =>
    isChosen(key) ? { ...marked(key), default: 'Y' } : { ...key, default: 'N' },
  )
  const restored = keys?.some(isChosen) ? groupInfo : marked(groupInfo)
  return { ...restored, ...(keys && { keys }), notDependClassId: true }
}
