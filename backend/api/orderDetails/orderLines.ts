import { sumOf } from '@/common/base-core/number'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { ORDER_ITEM_TYPE, PIZZA_CATEGORY } from '@/qv/orderDetails/model/constants'
import type { LineExtra, OrderLine, UsedPromotion } from '@/qv/orderDetails/wire/lines'
import type { WireCartLine } from '@/qv/ordering/wire/cart'
import type { ChosenItem } from '@/qv/product-detail/wire'
import { isUnderWay } from '../../model/afterSales'
import type { Chain } from '../../model/chain'
import { ADD_ON_ROUND, GIFT_ROUND, productIdOf } from '../../model/makeup'
import { bringsSurprise, surprise } from '../../model/offers/afterOrder'
import { couponUsesOf } from '../../model/offers/givingBack'
import { type Order, pace } from '../../model/orders'
import { standardMenu } from '../../model/products'
import { billLines } from '../ordering/cartRecords'

/** What the rounds of a super meal deal are to an order. */
export const usedPromotions: UsedPromotion[] = [
  { discountGuid: ADD_ON_ROUND, promotionMarkers: ['SUPER_MEALDEAL_TRADEUP'] },
  { discountGuid: GIFT_ROUND, promotionMarkers: ['SUPER_MEALDEAL_GIFT'] },
]

const INGREDIENT = 8

const yuan = (fen = 0) => fen / 100

/** An order tells only of what differs from the recipe. */
const extraOf = ({ nameCN = '', quantity, defaultQty }: ChosenItem): LineExtra => ({
  nameCN,
  quantity: quantity - (defaultQty ?? 0),
  platType: defaultQty ? INGREDIENT : undefined,
})

function dishOf(chain: Chain, id: string, dish: ChosenItem, condiments = dish.condimentItems): OrderLine {
  const { linkId, nameCN = '', imageName, quantity, sizeName, baseName, specifications } = dish
  const kind = chain.product(productIdOf(linkId))?.kind
  const isDiy = condiments?.some(({ defaultQty }) => defaultQty !== undefined)
  return {
    id,
    sequenceId: id,
    linkId,
    nameCN,
    imageName,
    quantity,
    price: yuan(dish.price),
    realPrice: yuan(dish.realPrice),
    sizeName,
    baseName,
    specifications,
    condimentItems: condiments?.map(extraOf),
    modifyItems: dish.modifyItems?.map(extraOf),
    frontExtend: isDiy ? JSON.stringify({ judgeDiy: '1' }) : undefined,
    basicCategory: kind === 'pizza' || kind === 'halves' ? PIZZA_CATEGORY : undefined,
    aiItemDesc: [sizeName, baseName].filter(Boolean).join('/'),
  }
}

/** Where a coupon gives a dish with another that is bought, the order says which goes with which. */
function discountRelationOf(order: Order, id: string): Partial<OrderLine> {
  const { coupon, lines = [] } =
    couponUsesOf(order).find(({ lines }) => lines.some((line) => line.id === id)) ?? {}
  if (!coupon?.goods?.main) return {}
  const given = lines.filter(({ made }) => made.unitPrice < made.furtherPrice)
  const main = lines.find((line) => !given.includes(line))
  if (main?.id === id) return { discountGuid: `coupon${id}`, discountRelFlag: 2 }
  return main && given.some((line) => line.id === id)
    ? { discountGuid: `coupon${main.id}`, discountRelFlag: 1 }
    : {}
}

function labelOf({ lineKind, couponCode, price, realPrice }: WireCartLine) {
  if (lineKind === 'food' && realPrice < price) return couponCode ? '券' : '惠'
}

function lineOf(chain: Chain, order: Order, line: WireCartLine): OrderLine {
  const { id, lineKind, promotionType, promotionCode, couponCode, superComboItems } = line
  const components = (line.mealItems ?? superComboItems)?.map((item, place) => ({
    ...dishOf(chain, `${id}.${place}`, item, item.superComboItems),
    ...(superComboItems && {
      discountGuid: item.mealdealId,
      itemUnitPrice: item.realPrice,
      netSalePrice: item.realPrice,
    }),
  }))
  const arrived = order.refunds.filter((refund) => !isUnderWay(refund, chain.now()))
  return {
    ...dishOf(chain, id, line),
    ...(lineKind === 'discount' && { nameCN: line.promotionDescCN ?? line.nameCN }),
    lineKind,
    promotionType,
    promotionCode,
    couponCode,
    ...discountRelationOf(order, id),
    labelType: labelOf(line),
    mealFlag: Boolean(components),
    mealItems: components,
    ...(superComboItems && { itemType: ORDER_ITEM_TYPE.SUPER_MEAL_ITEM, saleMode: 100 }),
    refundQuantity: order.cancelled ? 0 : sumOf(arrived, ({ pieces }) => pieces[id] ?? 0),
  }
}

/** The dish that some orders bring once they are paid. */
function surpriseLines(order: Order): OrderLine[] {
  const gift = bringsSurprise(order) && standardMenu.products.find(({ name }) => name === surprise.gift)
  if (!gift) return []
  return [
    {
      id: 'surprise',
      lineKind: 'food',
      linkId: gift.linkId,
      nameCN: gift.name,
      baseName: '随餐附赠',
      imageName: gift.picture,
      quantity: 1,
      price: yuan(gift.price),
      realPrice: 0,
      activityType: '10',
      promotionType: 1,
      refundQuantity: -1,
    },
  ]
}

export const transactionNoOf = (order: Order, place: number) => `${order.transactionNum}${place + 1}`

type Making = Record<'cooking' | 'ready', number>

/** When the kitchen makes a line. Where one pays later, each round is made by itself. */
export function makingOf(order: Order, id: string, times: Making): Making {
  const placedAt = order.paysLater && order.bill.lines.find((line) => line.id === id)?.placedAt
  return placedAt ? { cooking: placedAt + pace.cooking, ready: placedAt + pace.ready } : times
}

/** Dishes, fees, discounts and payments in one list. */
export function orderLines(chain: Chain, order: Order): OrderLine[] {
  const times = chain.orders.timeline(order)
  const inTheKitchen = (line: OrderLine, ready: number): OrderLine => ({
    ...line,
    mealItems: line.mealItems?.map((component) => inTheKitchen(component, ready)),
    posItemTime: formatTime(order.paidAt, 'yyyyMMddhhmmss'),
    aiItemTime: formatTime(ready, 'hh:mm'),
    aiStepNo: chain.now() >= ready ? '5' : '0',
  })
  const lines = [...billLines(order.bill).map((line) => lineOf(chain, order, line)), ...surpriseLines(order)]
  const payments = order.payments.map(
    ({ payType, name, amount }, place): OrderLine => ({
      id: `pay${place}`,
      lineKind: 'pay',
      linkId: payType,
      nameCN: name,
      nameEN: transactionNoOf(order, place),
      quantity: 1,
      price: yuan(amount),
      realPrice: yuan(amount),
    }),
  )
  if (!times || !Number.isFinite(times.ready)) return [...lines, ...payments]
  return [...lines.map((line) => inTheKitchen(line, makingOf(order, line.id, times).ready)), ...payments]
}
