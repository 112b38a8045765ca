import { tdTracker } from '@/common/tracking/tdTracker'

/** What is counted on the channel, each under a name that the analytics service knows. */
const TD_KEYS = {
  pageLoad: 'superFan_pageLoad',
  verifyClick: 'superFan_verifyClick',
  verifyResult: 'superFan_verifyResult',
  verifyCouponClick: 'superFan_verifyCouponClick',
  verifyCouponClickToUse: 'superFan_verifyCouponClickToUse',
  normalCouponClick: 'superFan_normalCouponClick',
  normalCouponToUse: 'superFan_normalCouponToUse',
  bannerSwiperClick: 'superFan_bannerSwiperClick',
  productListClick: 'superFan_productListClick',
  graphicClick: 'superFan_graphicClick',
}

export type TdKey = keyof typeof TD_KEYS

export const onTdEvent = (key: TdKey, properties: Record<string, unknown>) =>
  tdTracker.onEvent(TD_KEYS[key], undefined, properties)
