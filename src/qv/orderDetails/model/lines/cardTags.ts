import { parseExtendObject } from '@/qv/orderDetails/model/json'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import type { CardTag, FoodLine } from '@/qv/orderDetails/model/view'
import type { OrderLine } from '@/qv/orderDetails/wire/lines'

export const cardTags = {
  discount: { cardType: '1', cardText: '惠' },
  coupon: { cardType: '2', cardText: '券' },
  card: { cardType: '3', cardText: '卡' },
  benefit: { cardType: '4', cardText: '权益菜/' },
  surprise: { cardType: '5', cardText: '惊喜产品' },
  gift: { cardType: '6', cardText: '赠' },
}

const isSuperMealGift = ({ activityType, promotionExtraInfo }: Partial<OrderLine>) =>
  activityType === '13' && ['19', '22'].includes(String(parseExtendObject(promotionExtraInfo)?.payload))

export function getLineCardTag(line: Partial<OrderLine>): CardTag {
  const { discount, coupon, card, benefit, surprise, gift } = cardTags
  const promotionType = Number(line.promotionType ?? 0)
  if ((line.activityType === '10' && promotionType === 1) || line.offerTypeId === 1) return surprise
  if (orderDetailTraits.giftsMarked && isSuperMealGift(line)) return gift
  const labelled = [discount, coupon, card].find(({ cardText }) => cardText === line.labelType)
  if (labelled) return labelled
  if ((line.primeCardName && promotionType !== 0) || promotionType === 30) return card
  if (line.promotionCode) return line.promotionCode.startsWith('H') ? coupon : discount
  if (line.specialFlag) return discount
  if (line.primeFoodFlag === 1) return benefit
  return line.activityType === '8' || line.allowDiscount === 0 ? discount : {}
}

/** A line takes the tag of the one that came with it. */
export function copyRelatedCardTags(lines: FoodLine[]): FoodLine[] {
  const dishes = lines.filter(({ promotionType = 0 }) => [0, 1].includes(promotionType))
  return lines.map((line) => {
    const giver = dishes.findLast(({ cardText, relationId }) => cardText && relationId === line.id)
    return giver && dishes.includes(line)
      ? { ...line, cardType: giver.cardType, cardText: giver.cardText }
      : line
  })
}
