import { distanceText, type LatLng, metresBetween } from '@/platform/geo'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { ORDER_TYPE, type OrderType } from './constants'
import { isOnTheWay, ORDER_KEY } from './status/keys'
import { dateOf } from './times'
import { orderDetailTraits } from './traits'
import type { FoodLine, MapData, OrderAddress, OrderInfo } from './view'

const PAY_TYPE: Record<number, string | undefined> = {
  1: '支付宝支付',
  2: '微信支付',
  3: '心意卡支付',
  6: '账户余额',
  8: '数字人民币',
  9: '云闪付',
}

/** A payment of this type has no transaction number. */
const VOUCHER = 7

export const getOrderPayInfo = (order: OrderRecord, payLines: FoodLine[]): OrderInfo => ({
  orderId: order.orderId,
  orderNo: payLines
    .filter(({ promotionType }) => promotionType !== VOUCHER)
    .map(({ nameCN, nameEN = '' }) => ({ name: nameCN, value: nameEN })),
  orderDate: dateOf(order.orderDate),
  payment: payLines.map(({ nameCN }) => nameCN).join('+') || (PAY_TYPE[order.payType ?? -1] ?? ''),
  packType: Number(order.packType) === 2 ? '柜台取餐' : '打包带走',
  tableware: order.dinnerwareComment,
  remark: order.iremark ?? '',
})

export function getTableOrderPayInfo(order: OrderRecord): OrderInfo {
  const orderNo = (order.orderPaymentModes ?? []).map(({ payChannelName, transactionNo }) => ({
    name: payChannelName === 'EQVHSPAY' ? '余额支付' : payChannelName,
    value: transactionNo,
  }))
  return {
    orderId: order.id ?? order.orderId,
    orderNo,
    orderDate: dateOf(order.orderTime),
    payment: orderNo.map(({ name }) => name).join('+'),
    tableware: order.dinnerwareComment,
    remark: order.iremark,
  }
}

const position = (x: unknown, y: unknown): LatLng => ({ longitude: Number(x), latitude: Number(y) })

export function getOrderAddress(order: OrderRecord, type: OrderType): OrderAddress {
  if (type === ORDER_TYPE.TABLE) return { storeName: order.store?.storeName, seatNumber: order.seatNumber }
  const storeName = order.storeName || order.store?.storename
  if (type === ORDER_TYPE.TAKEOUT) {
    const storeAddress = order.storeAddress || order.store?.address
    return { storeName, storeAddress, ...position(order.store_x, order.store_y) }
  }
  const { orderType, addressDescription, ilinkman, phone, address2, gender } = order
  return {
    orderType,
    storeName,
    storeAddress: address2,
    userAddress: addressDescription,
    userName: ilinkman,
    userPhone: phone,
    gender,
  }
}

export function mapDataParser(order: Partial<OrderRecord>, { key }: { key?: number }): MapData {
  const { riderInfo, store_x, store_y } = order
  const storePos = position(store_x, store_y)
  const customerPos = position(order.coordinate_x, order.coordinate_y)
  const riderPos = position(Number(riderInfo?.xy?.[0]) || store_x, Number(riderInfo?.xy?.[1]) || store_y)
  const showRider = isOnTheWay(key)
  const ends = [storePos, customerPos].flatMap(({ longitude, latitude }) => [longitude, latitude])
  return {
    showMap:
      ends.every(Number.isFinite) &&
      (showRider ||
        (orderDetailTraits.mapBeforeRider &&
          (key === ORDER_KEY.DELIVERY_ACCEPTED || key === ORDER_KEY.DELIVERY_COOKING))),
    showRider,
    customerPos,
    riderPos,
    storePos,
    mapCenter: showRider ? riderPos : storePos,
    storeName: order.storeName,
    distance: distanceText(
      riderInfo ? Math.abs(riderInfo.distance || metresBetween(customerPos, riderPos)) : 0,
    ),
  }
}
