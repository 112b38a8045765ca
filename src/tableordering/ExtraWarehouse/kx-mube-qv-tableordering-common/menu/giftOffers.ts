import { miscState } from '@table/state/misc/slice'
import { storePromotions } from '@table/state/offers/storePromotions'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { StorePromotion } from '@table/wire/miscCalls'
import { filterGiftProducts } from './chooseGift'
import { menuData, type ProductSource, productOf } from './menuData'

/** Offers in which one dish is bought and another given. They come with the store's promotions, after the menu. */

const isHeld = (available: number | boolean = 1) => Number(available) !== 0

/** The offer that comes with buying the product, if there is one. */
export const giftOfferFor = ({ linkId, groupId }: TableMenuItem): StorePromotion | undefined =>
  storePromotions().find(
    ({ available, promotionMarkers = [], conditionItems = [] }) =>
      isHeld(available) &&
      promotionMarkers.includes(PROMOTION_MARKER.TWO_FOR_ONE) &&
      conditionItems.some(({ roundItems = [] }) =>
        roundItems.some((item) => isHeld(item.available) && [linkId, groupId].includes(item.linkId)),
      ),
  )

/** What can be had for nothing; the menu need not list it. */
export function giftsOf({ promotionItems = [] }: StorePromotion): TableMenuItem[] {
  const menuMap = miscState().promoData?.promotionInfo?.menuMap
  const source: ProductSource = {
    menus: { ...menuMap, ...menuData.menus },
    productGroup: { ...menuMap, ...menuData.productGroup },
  }
  const keys = promotionItems
    .flatMap(({ roundItems }) => roundItems)
    .filter(({ linkId, available }) => isHeld(available) && productOf(linkId, source))
    .map(({ linkId, realPrice }) => ({ linkId, realPrice }))
  return filterGiftProducts(keys, { menuData: source, basePrice: Number.POSITIVE_INFINITY })
}
