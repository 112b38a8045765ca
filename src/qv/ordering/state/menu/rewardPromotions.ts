import { DataControl } from '@/qv/ordering/core/DataControl'
import type { CartReply, RewardPromotion } from '@/qv/ordering/wire/cart'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'

type ShownRewardPromotion = ReturnType<typeof formatPromotionResultItems>[number]

/** Gifts for an order of a certain size: those that can be taken, and those that cannot. */
export interface RewardPromotionInfo {
  rewardPromotions?: ShownRewardPromotion[]
  disabledRewardPromotions: ShownRewardPromotion[]
}

function formatPromotionResultItems(promotions: RewardPromotion[] = []) {
  return promotions.map((promotion) => ({
    ...promotion,
    items: (promotion.resultItems ?? []).map((item) => ({
      ...item,
      promotionCode: promotion.promotionCode,
      promotionMaxQty: promotion.maxQty,
      promotionDesc: item.couponTitleCn,
      keyIndex: promotion.promotionCode + item.linkId,
      specsInfo: [item.baseName, item.sizeName].filter(Boolean).join('/'),
      imageUrl: DataControl.combineImageUrl(item.imageUrlNew?.S),
      showPriceInfo: separatePrice(item.realPrice),
      showOriginPriceInfo: separatePrice(item.price),
    })),
  }))
}

export function formatRewardPromotionInfo(
  sent: CartReply['rewardPromotionVO'],
): RewardPromotionInfo | undefined {
  if (!sent) return undefined
  return {
    rewardPromotions: formatPromotionResultItems(sent.rewardPromotions),
    disabledRewardPromotions: formatPromotionResultItems(sent.disabledRewardPromotions),
  }
}
