import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import getUserInfo from '@/tableordering/ExtraWarehouse/slots/getUserInfo'
import onClickBack from '@/tableordering/ExtraWarehouse/slots/onClickBack'
import {
  queryOrderExclusiveGift,
  queryOrderPointProgress,
} from '@/tableordering/ExtraWarehouse/slots/orderMarketingActivities'

/** The order's page asks as the diner who sat at the table, signed in or not. */
export function handInOrderDetailSlots() {
  orderDetailSlots.getUser = getUserInfo
  orderDetailSlots.goBack = onClickBack
  orderDetailSlots.queryOrderPointProgress = queryOrderPointProgress
  orderDetailSlots.queryOrderExclusiveGift = queryOrderExclusiveGift
}
