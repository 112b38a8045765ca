/*
 * Turns an order into the request that asks for its offer. getFishData settles the order's number
 * and scene, gathers the order's fields from whichever name holds them, and sends each item
 * through toFishingLine. Nothing is fetched or changed here, and every argument has a default, so
 * a call without any still gives a complete request with empty values.
 */
import type { OrderType } from '@/qv/orderDetails/model/constants'
import type { OrderLine } from '@/qv/orderDetails/wire/lines'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import type { FishingCheckRequest, FishingOrderLine, FishingScene } from './wire'

/** Services write some fields under a second name. */
interface FishingOrder extends Partial<Omit<OrderRecord, 'status' | 'items' | 'store'>> {
  /**
   * Can be something other than an object, so its type is checked before orderId is read from it.
   */
  status?: OrderRecord['status'] | { orderId?: string }
  items?: (OrderLine & { unitPrice?: number; discountPrice?: number })[]
  userInfo?: { phone?: string }
  store?: OrderRecord['store'] & { citycode?: string; cityName?: string }
  cityCode?: string
  city?: string
  orderTotal?: number
  takingTime?: number
}

/**
 * Type '0' finds the key 0, since object keys are strings. A type that is not listed, '2' among
 * them, becomes QV_P in getFishData.
 */
const scenes: Record<string, FishingScene | undefined> = { 0: 'QV_D', 1: 'QV_CO' }

/** The dish that comes with an order as a surprise. */
export const isGiftLine = ({
  activityType,
  promotionType,
}: Pick<FishingOrderLine, 'activityType' | 'promotionType'>) =>
  Number(activityType) === 10 && Number(promotionType) === 1

/**
 * Dishes are added only for a meal and the picture only for a gift; otherwise false is spread,
 * which adds no key at all. The service gets realPrice twice, also as totalPrice.
 */
function toFishingLine(
  item: NonNullable<FishingOrder['items']>[number],
  imagePath: string,
): FishingOrderLine {
  const { itemType, linkId, quantity, price, realPrice, promotionType, promotionCode, activityType } = item
  const { nameCN, mealItems = [], imageName, baseName } = item
  return {
    itemType,
    productName: nameCN,
    linkId,
    couponCode: item.couponCode || '',
    quantity,
    price,
    unitPrice: item.unitPrice || 0,
    discountPrice: item.discountPrice || 0,
    totalPrice: realPrice,
    realPrice,
    promotionType,
    promotionCode,
    activityType,
    nameCn: nameCN,
    ...(mealItems.length > 0 && { subItemList: mealItems }),
    ...(isGiftLine(item) && { imageName, baseName, imagePath }),
  }
}

/** What the marketing service is told of an order to find the offer that it brings. */
export function getFishData(
  user: { token?: string } = {},
  order: FishingOrder = {},
  orderType: OrderType = '2',
  imagePath = '',
): FishingCheckRequest {
  const { status, store, items = [] } = order
  // The order's own number goes first, then the one in its status, then empty text. The same value
  // is sent as transId and as orderId.
  const transId = order.orderId || (typeof status === 'object' && status.orderId) || ''
  // The fallbacks use ||, so a zero or empty text also gives way to the second name: a totalFee of
  // 0 yields orderTotal. For the default type '2' the scene is QV_P and onlineType '3'.
  return {
    userInfo: { token: user.token ?? '' },
    transId,
    scene: scenes[orderType] ?? 'QV_P',
    orderInfo: {
      isBooking: order.booking,
      orderTime: order.orderTime,
      storeCode: order.storeCode,
      orderId: transId,
      mobile: order.phone || order.userInfo?.phone,
      storeName: order.storeName || store?.storename,
      cityId: order.cityCode || store?.citycode,
      cityName: order.city || store?.cityName,
      orderStatus: '2',
      amount: order.totalFee || order.orderTotal,
      transTime: order.orderTime || order.takingTime,
      payType: order.payType,
      orderDetailList: items.map((item) => toFishingLine(item, imagePath)),
      channelId: order.channelId,
      onlineType: String(Number(orderType) + 1),
    },
    brand: 'QV',
  }
}
