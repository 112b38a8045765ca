import type { FoodLine } from '@/qv/orderDetails/model/view'
import type { Refundable } from '@/qv/orderDetails/wire/afterSales'

/** In the place of a line's refunded quantity. */
export const NOT_REFUNDABLE = -1

export const isCouponItem = ({ specialProductFlag }: Pick<FoodLine, 'specialProductFlag'>) =>
  String(specialProductFlag) === '4'

/** Buy one, get one: a set meal of which one component is the coupon for the second. */
export const isBogoMeal = ({ subItems = [] }: Partial<FoodLine>) =>
  subItems.length >= 3 && subItems.some(isCouponItem)

/** The lines as one list, each followed by its components and its gifts. */
export function getterFoodList(lines: FoodLine[], { remove_meal_items = false } = {}): FoodLine[] {
  const withComponents = (line: FoodLine) => [
    line,
    ...(remove_meal_items
      ? []
      : line.subItems.map((each) => ({ ...each, quantity: each.quantity * line.quantity }))),
  ]
  return lines.flatMap((line) => [
    ...withComponents(line),
    ...getterFoodList(line.freeItems, { remove_meal_items }),
  ])
}

/** The lines with how many of each the service would take back. */
export function mergeOrderItems({
  items,
  orderItems,
}: {
  items: FoodLine[]
  orderItems: Refundable[]
}): FoodLine[] {
  const answers = new Map(orderItems.map((answer) => [answer.id, answer]))
  /** A coupon that stands alone goes with the line that it belongs to; a gift under a dish is asked about by itself. */
  function confirmed(line: FoodLine, { isGift = false } = {}): FoodLine {
    const answer = answers.get((!isGift && isCouponItem(line) && line.relationId) || line.id)
    const allowed = Math.max(0, answer?.confirmQuantity ?? 0)
    const isBogo = isBogoMeal(line)
    const confirmQuantity = isBogo ? line.quantity : allowed
    return {
      ...line,
      confirmQuantity,
      refundPrice: answers.get(line.id)?.refundPrice,
      subItems: line.subItems.map((item) => ({
        ...item,
        bogo_meal_coupon: isBogo && isCouponItem(item),
        confirmQuantity: item.quantity * (isCouponItem(item) ? allowed : confirmQuantity),
      })),
      freeItems: line.freeItems.map((gift) => confirmed(gift, { isGift: true })),
    }
  }
  return items.map((line) => confirmed(line))
}

interface Described extends Partial<FoodLine> {
  screen: 'REFUNDS_REQUEST' | 'ORDER_DETAILS'
  quantity: number
  full_refund_success?: boolean
  isBogo?: boolean
  includes_coupon?: boolean
  selectRefundQuantity?: number
}

function whileAsking(line: Described): string | null {
  const { quantity, confirmQuantity = 0, isCoupon, isBogo, includes_coupon, selectRefundQuantity = 0 } = line
  if (confirmQuantity <= 0 && (isCoupon || isBogo)) return '赠券已使用'
  if (confirmQuantity >= quantity) return null
  if (isBogo) return `赠券已使用${quantity - confirmQuantity}张`
  return includes_coupon && selectRefundQuantity > 0 ? `最多可退${confirmQuantity}份` : null
}

/** The note beside a line: why it cannot be refunded, or how much of it was. */
export function getterRefundDescribe(line: Described): string | null {
  if (line.screen === 'REFUNDS_REQUEST') return whileAsking(line)
  const { quantity, refundQuantity = 0, subItems = [] } = line
  if (refundQuantity === NOT_REFUNDABLE) return '不可退'
  if (line.full_refund_success) return '已退'
  if (refundQuantity <= 0 && !subItems.some((item) => item.refundQuantity)) return null
  if ((line.mealFlag || line.specialProductFlag === '2') && refundQuantity < quantity) return '部分退'
  return refundQuantity === quantity ? '已退' : `已退${refundQuantity}份`
}
