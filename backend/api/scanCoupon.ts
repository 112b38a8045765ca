import { toLatLng } from '@/platform/geo'
import type { PlaceReply, ReceivedCoupon, ReceiveReply, StatusReply } from '@/qv/scanCouponPro/wire'
import type { Chain } from '../model/chain'
import type { Coupon } from '../model/offers/couponCatalogue'
import { placeOf, receive, statusOf, type Wish } from '../model/offers/scanCampaigns'
import { marketingFailure } from './campaigns'
import type { ApiFamily, Call } from './family'

const recordOf = ({ code, activityId, name }: Coupon): ReceivedCoupon => ({
  couponCode: code,
  activityId,
  title: name,
})

const wishOf = ({ storeCode, lat, lng, phrase }: Call['params']): Wish => ({
  storeCode,
  position: toLatLng(lat, lng),
  phrase,
})

/** Coupons behind scanned codes. */
export const scanCouponApi = (chain: Chain): ApiFamily => ({
  bases: ['zdkmkt/flashcoupon', 'mkt/flashcoupon'],
  failure: marketingFailure,
  routes: {
    'POST /scan/coupon/status': ({ session: { member }, params }): StatusReply => {
      const { received, coupons, noStockType, place } = statusOf(
        chain,
        member,
        params.activityId,
        wishOf(params),
      )
      return {
        error: '0',
        body: {
          received,
          continueReceive: !received && !noStockType,
          noStockType,
          uName: place,
          coupons: coupons.map(recordOf),
        },
      }
    },
    'POST /scan/coupon/lbsName': ({ params }): PlaceReply => ({
      error: '0',
      body: placeOf(chain, params.activityId, wishOf(params)),
    }),
    'POST /scan/coupon/receive': ({ session: { member }, params }): ReceiveReply => ({
      error: '0',
      body: { coupons: receive(chain, member, params.activityId, wishOf(params)).map(recordOf) },
    }),
  },
})
