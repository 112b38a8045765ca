import { diner } from '@table/state/global/slice'
import { tableOrder } from '@table/state/orders/slice'
import { PROMOTION_MARKER } from '@table/wire/codes'
import type { TableOrder, TableOrderItem, UsedPromotion } from '@table/wire/order'
import { sumOf } from '@/common/base-core/number'
import { isDish } from './cartItem'

const isCoupon = ({ promotionMarkers = [] }: UsedPromotion) =>
  promotionMarkers.includes(PROMOTION_MARKER.COUPON) && !promotionMarkers.includes(PROMOTION_MARKER.PRIME)

/** All that the order costs less than its list prices, in fen. */
export function getOrderDiscountTotal(): number {
  const order: Partial<TableOrder> = tableOrder() ?? {}
  const { items = [], usedPromotions = [], tenderInfos = [], ruleVo, buyPrimeCards = [] } = order
  const products = items.filter(isDish)
  const isTender = (guid?: string) => tenderInfos.some(({ discountGuid }) => discountGuid === guid)
  const isTenderCoupon = (guid?: string) =>
    isTender(guid) &&
    usedPromotions.some((promotion) => promotion.discountGuid === guid && isCoupon(promotion))

  function ofLine({ price, realPrice, discountGuid, itemUnitDisAmount = 0, quantity }: TableOrderItem) {
    if (price <= realPrice || (discountGuid && isTenderCoupon(discountGuid))) return 0
    return discountGuid || itemUnitDisAmount > 0 ? itemUnitDisAmount * quantity : 0
  }
  function ofPromotion({ discountGuid, discountAmount = 0 }: UsedPromotion) {
    const line = items.find((each) => each.discountGuid === discountGuid)
    const isInLines =
      line?.discountRelFlag === 1 &&
      (line.itemUnitDisAmount ?? 0) < 0 &&
      products.some(({ linkId }) => linkId === line.linkId) &&
      !isTenderCoupon(discountGuid)
    return isInLines ? 0 : discountAmount
  }
  const total =
    sumOf(products, ofLine) +
    Math.trunc(Number(ruleVo?.deductionAmount ?? 0)) +
    sumOf(usedPromotions, ofPromotion) +
    sumOf(buyPrimeCards, ({ cardPrice, cardRealPrice }) => Math.max(0, cardPrice - cardRealPrice))
  return Math.max(0, total)
}

/** The membership cards that the table buys with the order, and what this diner's saves. */
export function getPrimeCardSummary({ buyPrimeCards = [], userInfos = [] }: Partial<TableOrder> = {}) {
  const { userCode } = diner()
  const isOwn = (record: { userCode?: string }) => Boolean(userCode) && record.userCode === userCode
  const own = buyPrimeCards.find(isOwn)
  const saved = userInfos.find(isOwn)?.buyCardPromotionAmount
  return {
    boughtUserList: buyPrimeCards.map((card) => ({
      name: card.userName || 'Crustling',
      cardName: card.cardName || '尊享卡',
      imgurl: card.userImg || '',
      phone: card.userPhone || '',
      price: card.cardRealPrice || 0,
    })),
    buyCardPromotionAmount: own?.cardDisAmount || (buyPrimeCards.length > 0 ? saved : saved || 0),
    selfBuyPrimeFlag: own ? 1 : 0,
    totalPrimePrice: sumOf(buyPrimeCards, ({ cardRealPrice }) => cardRealPrice),
  }
}
