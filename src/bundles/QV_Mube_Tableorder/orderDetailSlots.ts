import { tablePages } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { scannedStoreCode } from '@table/state/store'
import { nav } from '@/common/base-core/nav'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import getUserInfo from '@/tableordering/ExtraWarehouse/slots/getUserInfo'
import onClickBack from '@/tableordering/ExtraWarehouse/slots/onClickBack'
import {
  askForGifts,
  askForPointProgress,
  marketingParamsOf,
} from '@/tableordering/ExtraWarehouse/slots/orderMarketingActivities'

/** The order's page asks as the diner who sat at the table, signed in or not. */
export function handInOrderDetailSlots() {
  orderDetailSlots.getUser = getUserInfo
  orderDetailSlots.goBack = onClickBack
  orderDetailSlots.returnToTable = () =>
    nav.reLaunch(tablePages.welcome, { storecode: scannedStoreCode(), tableid: GlobalData.tableID })
  orderDetailSlots.queryOrderPointProgress = (order) => askForPointProgress(marketingParamsOf(order))
  orderDetailSlots.queryOrderExclusiveGift = (order) =>
    askForGifts({ ...marketingParamsOf(order), channelId: order.channelId ?? '' })
}
