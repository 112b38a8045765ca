import { tdTracker } from '@/common/tracking/tdTracker'
import { orderDetailTracker } from '@/qv/orderDetails/tracking'

/** For the analytics service, which calls most events by their own names. */
export function onEvent(eventId: string, label = eventId, params: Record<string, unknown> = {}) {
  if (eventId) tdTracker.onEvent(eventId, label, params)
}

/** What an offer's popup reports beside the order's own events. */
export const withFishingTrack = (orderId: string) => ({
  handleFishingPopupPageSdk: (activityid: string) =>
    orderDetailTracker.onEvent('fishingpopup_page', {
      eventType: 'onPageEvent',
      params: { orderid: orderId, activityid },
    }),
  handleFishingPopupButtonSdk: (activityid: string) =>
    orderDetailTracker.onEvent('fishingpopup_button', {
      eventType: 'onClickEvent',
      params: { orderid: orderId, activityid },
    }),
})
