import type { ModifyData } from '@/qv/orderDetails/model/view'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'

export const modifyDataOf = (order: OrderRecord): ModifyData => ({
  orderId: order.orderId,
  storeCode: order.storeCode,
  stype: order.stype,
  gbCityCode: order.gbCityCode,
  linkman: order.ilinkman ?? '',
  phone: order.phone ?? '',
  remark: order.iremark ?? '',
  dinnerwareComment: order.dinnerwareComment ?? '',
  streetName: order.addressDescription,
  houseNumber: order.supplementAddress,
  latitude: Number(order.coordinate_y) || undefined,
  longitude: Number(order.coordinate_x) || undefined,
})
