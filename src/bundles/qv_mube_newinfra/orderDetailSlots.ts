import { enterpriseTypeOf } from '@/qv/orderDetails/model/isEnterpriseOrder'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getSecretaryParams } from '@/qv/ordering/core/secretary'
import { appendOrder, BUY_AGAIN, buyAgain } from '@/qv/ordering/slots/reopenMenu'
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
  // Without its date the order counts as fresh, however old it is.
  orderDetailSlots.buyAgain = (order, { withDishes }) => {
    const { orderType, orderId, addressId, storeCode } = order
    leaveOtherEntry(orderType)
    return buyAgain(
      { orderType, orderId, addressId, storeCode, enterpriseType: enterpriseTypeOf(order) },
      withDishes ? BUY_AGAIN.ADDRESS_AND_FRESH_DISHES : BUY_AGAIN.ADDRESS,
    )
  }
}
