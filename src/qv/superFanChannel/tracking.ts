import { tdTracker } from '@/common/tracking/tdTracker'

/** What can be counted on the channel. The analytics service has no name for any of it yet, so nothing is sent. */
const TD_KEYS = {
  pageLoad: '',
  verifyClick: '',
  verifyResult: '',
  verifyCouponClick: '',
  verifyCouponClickToUse: '',
  normalCouponClick: '',
  normalCouponToUse: '',
  bannerSwiperClick: '',
  productListClick: '',
  graphicClick: '',
}

export type TdKey = keyof typeof TD_KEYS

export function onTdEvent(key: TdKey, properties: Record<string, unknown>) {
  if (TD_KEYS[key]) tdTracker.onEvent(TD_KEYS[key], undefined, properties)
}
