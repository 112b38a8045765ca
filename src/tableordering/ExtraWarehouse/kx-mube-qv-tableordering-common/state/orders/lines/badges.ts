import type { TableOrderItem } from '@table/wire/order'
import { promotionOf } from './pairs'

const none = { text: '', imgKey: '' }
const badges = {
  discount: { text: '惠', imgKey: 'hui' },
  card: { text: '卡', imgKey: 'card' },
  coupon: { text: '券', imgKey: 'quan' },
  vGold: { text: 'V金抵扣', imgKey: 'VJ' },
}

const CARD_CATEGORY = '7'
const PAID_WITH_VGOLD = 15

/** What a line says of its price. The flag leaves out that it is a card's. */
export function getItemDiscountBadge(line: Partial<TableOrderItem>, ignoresCardName = false) {
  const { discountGuid, discountRelFlag, discountAble, primeCardName, discountType } = line
  if (!discountGuid) return discountAble ? none : badges.discount
  if (Number(discountRelFlag ?? 0) === 0 && discountRelFlag !== undefined) return none
  if (Number(discountType) === PAID_WITH_VGOLD) return badges.vGold
  if (!ignoresCardName && primeCardName) return badges.card
  const promotion = promotionOf(line.discountGuid)
  if (String(promotion?.discountCategory) === CARD_CATEGORY) return badges.card
  return promotion?.couponCode ? badges.coupon : badges.discount
}
