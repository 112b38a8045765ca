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
  orderDetailSlots.appendOrder = ({ orderType, orderId }) => {
    leaveOtherEntry(orderType)
    return appendOrder({ orderType, orderId })
  }
  // Without its date the order counts as fresh, however old it is.
  orderDetailSlots.buyAgain = ({ orderType, orderId, addressId, storeCode }, { withDishes }) => {
    leaveOtherEntry(orderType)
    return buyAgain(
      { orderType, orderId, addressId, storeCode },
      withDishes ? BUY_AGAIN.ADDRESS_AND_FRESH_DISHES : BUY_AGAIN.ADDRESS,
    )
  }
}
