import { toFen } from '@/common/base-core/number'
import { getterRefundDescribe } from '@/qv/orderDetails/model/refunds/refundLines'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import type { FoodLine, FormattedItems } from '@/qv/orderDetails/model/view'
import type { OrderPageContent } from '@/qv/orderDetails/wire/content'
import type { OrderLine } from '@/qv/orderDetails/wire/lines'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { copyRelatedCardTags, getLineCardTag } from './cardTags'
import { attachFreeItems, groupSameDiscountLines } from './freeItems'
import { groupOrderDiscountInfo } from './labels'
import { mergeOrderLines } from './mergeOrderLines'
import { getOrderLineAppCouponFlag, getPrimeCouponTagLabel } from './promotionTags'
import { buildItemSpecText, isSetMeal } from './specText'
import { splitSuperMealDealItems } from './superMeals'

interface Options {
  cmsData?: OrderPageContent
  atTheTable?: boolean
}

export function pictureOf(name: string | undefined, { cmsData }: Options): string {
  if (!name || /^(https?:)?\//.test(name)) return name ?? ''
  const prefix = cmsData?.picDomainOrderDetail?.value
  return prefix ? prefix + name : ''
}

function readLine(received: OrderLine, order: OrderRecord, options: Options): FoodLine {
  const { mealItems = [], ...line } = received
  const { usedPromotions = [] } = order
  return {
    ...line,
    ...getLineCardTag(line),
    mealFlag: isSetMeal(line),
    quantity: line.quantity ?? 1,
    price: toFen(line.price),
    realPrice: toFen(line.realPrice ?? line.price),
    imageUrl: pictureOf(line.imageName, options),
    specText: buildItemSpecText(received, options),
    subItems: mealItems.map((component) => readLine(component, order, options)),
    freeItems: [],
    primeTag: getPrimeCouponTagLabel(line, usedPromotions),
    appCoupon: getOrderLineAppCouponFlag(line, usedPromotions, order.items),
  }
}

function donationLines(order: OrderRecord, options: Options): FoodLine[] {
  if (!order.donation) return []
  const { title, value } = options.cmsData?.donationicon ?? {}
  const price = order.donation / 100
  const line = { id: 'donation', linkId: 'donation', nameCN: title || '捐一元', imageName: value?.path }
  return [readLine({ ...line, quantity: 1, price, realPrice: price }, order, options)]
}

const isFood = ({ lineKind = 'food' }: FoodLine) => lineKind === 'food' || lineKind === 'card'

/** The dishes with their gifts under them, each still the line that the service knows by its id. */
export function dishesOf(order: OrderRecord, options: Options): FoodLine[] {
  const lines = order.items.map((line) => readLine(line, order, options)).filter(isFood)
  return groupSameDiscountLines(attachFreeItems(copyRelatedCardTags(lines)))
}

/** The order's one flat list as dishes, fees, discounts and payments. */
export function convertOrderItems(order: OrderRecord, options: Options = {}): FormattedItems {
  const { fullRefundInfo, usedPromotions } = order
  const full_refund_success =
    fullRefundInfo?.refundStatus === 4 && fullRefundInfo.restaurantConfirmResultCode === '1'
  const merged = mergeOrderLines(dishesOf(order, options))
  const dishes = orderDetailTraits.superMealsSplit ? splitSuperMealDealItems(merged, usedPromotions) : merged
  const others = order.items.map((line) => readLine(line, order, options)).filter((line) => !isFood(line))
  const ofKind = (...kinds: FoodLine['lineKind'][]) =>
    others.filter(({ lineKind }) => kinds.includes(lineKind))
  const described = (line: FoodLine): FoodLine => ({
    ...line,
    refundDescribe: getterRefundDescribe({ ...line, screen: 'ORDER_DETAILS', full_refund_success }),
    freeItems: line.freeItems.map(described),
  })
  return {
    normalArr: dishes.map(described),
    feeArr: [...ofKind('packing', 'tableware', 'thermalBag', 'delivery'), ...donationLines(order, options)],
    discountArr: ofKind('discount'),
    payInfoArr: ofKind('pay'),
    totalDiscountInfo: groupOrderDiscountInfo(order, dishes),
    totalFee: order.totalFee,
  }
}
