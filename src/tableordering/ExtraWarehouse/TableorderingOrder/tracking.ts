import { isOnPage } from '@table/config/pages'
import { paysFirst } from '@table/state/orders/paysFirst'
import { tableOrder } from '@table/state/orders/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import type { TrackParams } from '@table/tracking/track'

/** Where one pays first, the settlement page's events have names of their own. */
const prefix = () => (paysFirst(tableOrder()) ? 'payfirstsettlement' : 'settlement')

/** A tap on the bill, as the page that it stands on calls it. */
export const trackTap = (name: string, params: TrackParams = {}, id = '') =>
  trackAs(`${isOnPage('confirmOrder') ? 'confirmorder' : prefix()}_${name}`, params, id)

/** A tap on the bill that has one name on every page. */
export function trackAs(event: string, params: TrackParams = {}, id = '') {
  const { orderNo, orderId } = tableOrder() ?? {}
  newOnEvent(event, { orderid: orderNo, ...params }, 'onClickEvent', {
    id: `${event}_${id || orderNo || orderId}`,
  })
}
