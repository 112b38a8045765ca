import { DataControl } from '@/qv/ordering/core/DataControl'
import { dealPriceByItem } from '@/qv/ordering/state/menu/menuItem'
import type { CartReply, WireCartLine } from '@/qv/ordering/wire/cart'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'

export interface TradeUpOffer
  extends Pick<CartReply, 'promotionItems' | 'conflictDetail' | 'highestPromotionPrice'> {
  cartItems: WireCartLine[]
  menuPriceSwitch: string
}

export type TradeUpItem = ReturnType<typeof formatTradeUpItems>[number]

/** What can be added to the order for a little more. */
export function formatTradeUpItems({
  promotionItems = [],
  cartItems,
  conflictDetail,
  menuPriceSwitch,
}: TradeUpOffer) {
  return promotionItems
    .flatMap((promotion) => (promotion.resultItems ?? []).map((item) => ({ promotion, item })))
    .map(({ promotion: { promotionCode, ...promotion }, item }, index) => {
      const originPrice = dealPriceByItem(item, menuPriceSwitch).showOrgPrice
      return {
        id: index + 1,
        promotionCode,
        linkId: item.linkId,
        nameCn: item.showNameCn,
        productName: item.showNameCn,
        baseSizeName: item.descCn,
        hotLevel: DataControl.combineImageUrl(item.attrTag),
        imagePath: DataControl.combineImageUrl(item.imageUrlNew?.S),
        maxQuantity: item.maxQty,
        currentQuantity: cartItems
          .filter((line) => line.linkId === item.linkId && line.promotionCode === promotionCode)
          .reduce((sum, { quantity }) => sum + quantity, 0),
        price: item.realPrice,
        originPrice,
        showPriceInfo: separatePrice(item.realPrice),
        showPriceLogicInfo: separatePrice(item.promoPriceLogic),
        showOriginPriceInfo: separatePrice(originPrice),
        showPrice: separatePrice(item.promoPriceLogic || item.realPrice).price,
        showOriginPrice: separatePrice(originPrice).price,
        promotionCurrentCount: promotion.currentQty ?? 0,
        promotionMaxCount: promotion.maxQty,
        menuFlag: item.menuFlag,
        menuFlagType: item.menuFlagType,
        conflicted: conflictDetail?.conflictItemIds?.includes(item.linkId) ?? false,
        superComboPromotionFlag: promotion.superComboPromotionFlag,
      }
    })
}
