import { type CartItem, isDish } from '@table/state/orders/lines/cartItem'
import { mergeCartItems, splitOrderedItems } from '@table/state/orders/lines/mergeLines'
import type { BoughtCard, TableOrder, UsedPromotion } from '@table/wire/order'
import { sumOf } from '@/common/base-core/number'

/** A reduction of the whole order, or a card that is bought with it. */
export interface DiscountLine extends Partial<UsedPromotion> {
  isPrime?: boolean
  primeCardName?: string
  promotionDescCN?: string
  quantity?: number
  /** In fen. */
  realPrice?: number
}

interface FoodListOptions {
  order: Partial<TableOrder>
  /** The confirm page tells what the kitchen has from what is still to be placed. */
  distinguishOrdered: boolean
  isFrontPay: boolean
  /** This phone's diner within the order. */
  ownId: string
  multiPersonOrderingFlag?: boolean
  moreFlag?: boolean
  buyPrimeFlag?: 0 | 1
  cardInfo?: { name?: string }
  totalPrimePrice?: number
}

const whenFolded = 3
const ORDER_DISCOUNT = 9

/** The free dish of a pair is drawn with the one that was bought. */
function withoutAttached(lines: CartItem[]) {
  const attached = new Set(lines.flatMap(({ _giveaway }) => _giveaway?.itemId ?? []))
  return lines.filter(({ itemId }) => !attached.has(itemId))
}

/** Each card belongs to the diner who buys it, whoever pays the bill. */
function cardLine(cards: BoughtCard[], { cardInfo, totalPrimePrice, ownId }: FoodListOptions): DiscountLine {
  const cardName = cardInfo ? cardInfo.name || '尊享卡' : cards[0]?.cardTypeName
  const mates = cards.filter(({ userId }) => userId && userId !== ownId)
  const isShared = mates.length > 0 && mates.length < cards.length
  const name = isShared ? `${cardName}（含同桌的）` : mates.length > 0 ? `同桌的${cardName}` : cardName
  return {
    isPrime: true,
    discountGuid: 'true',
    primeCardName: name,
    promotionDescCN: name,
    discountCategory: '7',
    quantity: 1,
    realPrice: totalPrimePrice || sumOf(cards, ({ cardRealPrice }) => cardRealPrice),
    discountType: 1,
  }
}

/** The order's lines as its pages list them: the diner's own before the others', and three until more are asked for. */
export function handleFoodList(options: FoodListOptions) {
  const { order, distinguishOrdered, isFrontPay, ownId, moreFlag } = options
  const { items = [], usedPromotions = [], buyPrimeCards = [] } = order
  const food = (items as CartItem[]).filter(isDish)
  const { orderedList, unorderedList } = splitOrderedItems(isFrontPay ? mergeCartItems(food) : food)
  const [ordered, unordered] = [withoutAttached(orderedList), withoutAttached(unorderedList)]
  const foodList = [...ordered, ...unordered]
  const folded = (lines: CartItem[]) => (moreFlag ? lines : lines.slice(0, whenFolded))

  const buysCard = (!distinguishOrdered && options.buyPrimeFlag === 1) || buyPrimeCards.length > 0
  const discountList: DiscountLine[] = [
    ...usedPromotions.filter(
      ({ orderDiscount, productDiscount, discountType }) =>
        (orderDiscount && !productDiscount) || Number(discountType) === ORDER_DISCOUNT,
    ),
    ...(order.store && buysCard ? [cardLine(buyPrimeCards, options)] : []),
  ]

  const lists = { realList: folded(foodList), foodList, discountList }
  const none: CartItem[] = []
  if (!distinguishOrdered && !isFrontPay)
    return {
      ...lists,
      unorderedList: none,
      orderedList: none,
      originalList: none,
      selfInfo: { list: none, all: none },
      otherInfo: { list: none, all: none },
    }

  const isOwn = ({ userInfo }: CartItem) => !userInfo || userInfo.id === ownId
  const own = options.multiPersonOrderingFlag ? unordered.filter(isOwn) : unordered
  const others = unordered.filter((line) => !own.includes(line))
  const grouped = [...own, ...others]
  const shown = ordered.length > 0 ? grouped : folded(grouped)
  return {
    ...lists,
    unorderedList: shown,
    orderedList: folded(ordered),
    originalList: ordered.length > 0 ? ordered : grouped,
    // `all` has what is folded away, too.
    selfInfo: { list: shown.slice(0, own.length), all: own },
    otherInfo: { list: shown.slice(own.length), all: others },
  }
}
