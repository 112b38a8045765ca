import { enterpriseTypeOf } from '@/qv/orderDetails/model/isEnterpriseOrder'
import { orderDetailSlots, placeOfOrder } from '@/qv/orderDetails/service/slots'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getSecretaryParams } from '@/qv/ordering/core/secretary'
import { appendOrder, BUY_AGAIN, buyAgain, reopen } from '@/qv/ordering/slots/reopenMenu'
import { SALE_MODE } from '@/qv/ordering/wire/codes'

/** The menu reopens through the entry that it had, unless that was for the other way of getting the food. */
function leaveOtherEntry(orderType?: number) {
  if (DataControl.isDeliveryBrand() !== (orderType === SALE_MODE.DELIVERY))
    DataControl.setValues('portalType', '')
}

/** From an order's page, more is ordered on this bundle's own menu. */
export function handInOrderDetailSlots() {
  orderDetailSlots.getSecretaryParams = getSecretaryParams
  orderDetailSlots.getCustomerPosition = () => DataControl.getValue('_lbsInitLatLon')
  orderDetailSlots.appendOrder = (order) => {
    const { orderType, orderId } = order
    leaveOtherEntry(orderType)
    return appendOrder({ orderType, orderId, enterpriseType: enterpriseTypeOf(order) })
  }
  orderDetailSlots.buyAgain = (order, options) => {
    const { orderType, orderId, addressId: orderAddressId } = order
    const placed = { orderType, orderId, orderAddressId, enterpriseType: enterpriseTypeOf(order) }
    leaveOtherEntry(orderType)
    // A company has a page of its own for place and time.
    if (placed.enterpriseType)
      return buyAgain(placed, options.withDishes ? BUY_AGAIN.DISHES : BUY_AGAIN.ADDRESS)
    return reopen(placed, placeOfOrder(order, options))
  }
}
