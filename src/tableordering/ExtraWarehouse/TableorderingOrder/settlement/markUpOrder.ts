import { GlobalData } from '@table/globalData'
import { paysFirst } from '@table/state/orders/paysFirst'
import { orderActions, tableOrder } from '@table/state/orders/slice'
import { getGodCouponAndMakeUpOrderTips } from '@table/state/orders/tips'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { store } from '@/common/base-core/store/store'

/** Opens the panel of suggestions at one of its tabs. */
export function openMarkUpOrderMenu(index: number) {
  const order = tableOrder()
  if (paysFirst(order)) {
    newOnEvent('payfirstsettlement_gatherorders', { orderid: order?.orderNo }, 'onClickEvent', {
      id: 'payfirstsettlement_gatherorders_frontPay',
    })
    GlobalData.currentPopMakeUpFlag = Math.random()
  } else
    newOnEvent('settlement_gatherorders', {}, 'onClickEvent', {
      id: 'collect_order_settlement_gatherorders_click',
    })
  store.dispatch(orderActions.updateCollectOrderYellowTip({}))
  store.dispatch(orderActions.setCollectOrderCurIndex(index))
  store.dispatch(orderActions.showSelectOrder(true))
  void getGodCouponAndMakeUpOrderTips(1)
}
