import type { ProductSource } from '@table/menu/menuData'
import { reBuildFood } from '@table/menu/reBuildFood'
import { dishRecord } from '@table/menu/toRawProduct'
import type { ServerAttachPromotion, ServerPromotionItem } from '@table/wire/mealPromotion'
import { sumOf } from '@/common/base-core/number'
import type { AttachPromo, RawProduct } from '@/qv/product-detail/wire'

/** The add-ons and gifts of a promotion set meal, as its page reads them. */

const UNLIMITED = 999

/** The menu's record of the product, at the price of the offer. */
export function enrichPromotionItem(item: ServerPromotionItem, source?: ProductSource): RawProduct {
  const { linkId, name = '', price = 0, realPrice = 0, max, min = 0, available } = item
  const product = reBuildFood({ linkId, cnName: name }, source)
  const record = dishRecord(product, (variant) => ({
    price: price + (variant.price ?? 0) - (product.price ?? 0),
    realPrice: realPrice && realPrice + (variant.price ?? 0) - (product.price ?? 0),
  }))
  const isOffered = Boolean(available) && product.tdKeyExtAttributeValues?.saleFlag !== 'N'
  return {
    ...record,
    maxQty: max || 1,
    minQty: min,
    disabledStatus: isOffered ? record.disabledStatus : '1',
  }
}

const itemsOf = ({ promotionItems = [] }: ServerAttachPromotion) =>
  promotionItems.flatMap(({ roundId, roundItems = [] }) => roundItems.map((item) => ({ ...item, roundId })))

function attachPromo(promotion: ServerAttachPromotion, source?: ProductSource): AttachPromo[] {
  const { promotionCode, stepLevel, status = 1, titleCn, cateAmount = 0, attachImagePath } = promotion
  const items = itemsOf(promotion)
  const resultItems = items
    .map(({ roundId, ...item }) => ({
      ...enrichPromotionItem(item, source),
      promotionCode,
      _stepLevel: stepLevel,
      _origRoundId: roundId,
    }))
    .filter(({ disabledStatus }) => disabledStatus !== '1')
  if (resultItems.length === 0) return []
  return [
    {
      attachName: titleCn,
      promotionCode,
      stepLevel,
      status,
      conditionProductMoney: cateAmount,
      maxQty: sumOf(items, ({ max = 0 }) => max) || 1,
      attachImagePath,
      resultItems,
    },
  ]
}

/** Several add-ons are shown as one; the first says how many may be taken of all. */
function mergedAddOns(addOns: ServerAttachPromotion[], source?: ProductSource): AttachPromo | undefined {
  const promos = addOns.flatMap((promotion) => attachPromo(promotion, source))
  if (promos.length === 0) return
  const { maxUseTimes = 0 } = addOns[0]
  const resultItems = promos.flatMap((promo) => promo.resultItems)
  return {
    ...promos[0],
    maxQty: maxUseTimes === -1 ? UNLIMITED : maxUseTimes || resultItems.length,
    // One that is reached opens the round.
    status: Math.min(...promos.map(({ status }) => status)),
    resultItems,
  }
}

interface PromotionSplit {
  attachPromotion?: AttachPromo
  giftAttachPromos: AttachPromo[]
}

/** Null without anything to take. */
export function buildSuperComboPromotionFromSplit(
  gifts: ServerAttachPromotion[] = [],
  addOns: ServerAttachPromotion[] = [],
  source?: ProductSource,
): PromotionSplit | null {
  const attachPromotion = mergedAddOns(addOns, source)
  const giftAttachPromos = gifts.flatMap((promotion) => attachPromo(promotion, source))
  return attachPromotion || giftAttachPromos.length > 0 ? { attachPromotion, giftAttachPromos } : null
}
