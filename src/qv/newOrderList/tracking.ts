/*
 * Reports presses on the order list to two trackers: tdTracker gets a named event with its
 * parameters, tracker gets a spot made of an id and a position. trackOpening and trackButton feed
 * both, and the tab or order type picks the wording through tdMap and kxMap.
 */
import { tdTracker } from '@/common/tracking/tdTracker'
import { tracker } from '@/common/tracking/tracker'
import { kxMap, tdMap } from './constants'
import { orderListState } from './state/slice'

export function trackOrderListEvent(name: string, params: object = {}, { withUserCode = false } = {}) {
  const usercode = withUserCode && orderListState().userInfo?.muid
  try {
    // A missing or unwanted user code spreads to no field at all. params come last, so a usercode
    // of their own would win.
    tdTracker.onEvent(name, '', { ...(usercode && { usercode }), ...params })
  } catch (error) {
    console.warn('trackOrderListEvent', error)
  }
}

interface Tracked {
  orderId: string
  tabType: number
  renderItemIndex: number
  status?: number
}

export const cardSpot = ({ orderId, tabType, renderItemIndex }: Tracked) => ({
  id: orderId,
  positionId: `orderlist_card_${kxMap[tabType]}_${renderItemIndex}`,
})

export const buttonSpot = (orderId: string, type: number, name?: string) => ({
  id: orderId,
  positionId: `orderlist_btn_${kxMap[type]}`,
  ext: { name },
})

export function trackOpening(order: Tracked) {
  trackOrderListEvent('myorder_orderdetail_click', { orderid: order.orderId, occasion: tdMap[order.tabType] })
  tracker.adClickedWithObject(cardSpot(order))
}

/** `type` is the order's or the tab's. */
export function trackButton(
  order: Tracked,
  type: number,
  name?: string,
  spot = buttonSpot(order.orderId, type, name),
) {
  trackOrderListEvent('myorder_button_click', {
    message: name,
    orderstatus: order.status,
    occasion: tdMap[type],
  })
  tracker.adClickedWithObject(spot)
}
