import type { AbAnswer, AiAds, AvailableCoupons, CouponState, PersonalAds } from '@/common/ad-popup/AdApi'
import type { AdRecord } from '@/common/ad-popup/ad'
import { json, type Site } from '../http'
import type { Chain } from '../model/chain'
import { heldCoupons } from '../model/offers/coupons'
import { marketingFailure } from './campaigns'
import type { ApiFamily } from './family'

/** The files of the ads and of the app's own pops, whose places are told apart by their names. */
export const popupAdFiles =
  ({ popupAds }: Chain): Site =>
  ({ path }) => {
    const folder = /\/hosts\/(?:test)?res\/CRM\/qvad\/(?:media_pop|apppop)\/(\w+)\/rn\/(\w+)\.json$/
    const [, place, name] = folder.exec(path) ?? []
    if (!place) return
    if (name === 'index') return json(popupAds.index(place))
    const [version, ...scope] = name
      .slice(place.length + 1)
      .split('_')
      .reverse()
    const file = popupAds.file(place, scope.reverse().join('_'), version)
    return file && json(file)
  }

/** What the app asks before it shows an ad that is not for everybody. */
export function popupAdsApi(chain: Chain): ApiFamily[] {
  const { chosen } = chain.popupAds
  return [
    {
      bases: ['dynamicad/api'],
      failure: marketingFailure,
      routes: {
        'POST /mps/rn/personalAd': ({ session: _member }): { body: AdRecord[] } => ({
          body: chosen.people ?? [],
        }),
        'POST /appAd5': ({ session: _member }): PersonalAds => ({
          body: { popAdForPeople: chosen.members ?? [] },
        }),
        'POST /ai/rn/popup': ({ session: _member }): AiAds => ({
          body: {
            list: chosen.recommended ? [{ items: [chosen.recommended] }] : [],
            bucketId: 'taste_2',
            uniqueId: 'taste',
          },
        }),
      },
    },
    {
      bases: ['abtest/abtestplatform/api', 'zdkplatform/abtestplatform/api'],
      failure: ({ code, message }) => ({ code, msg: message }),
      routes: {
        'POST /abtest/qv/adRouter': ({ params: { businessLine, cityCode } }): AbAnswer => {
          const adInfo = chosen.experiments[`${businessLine} ${cityCode}`]
          return {
            data: { commonAd: adInfo && { popAdForComm_1: { adInfo, abRuleResult: { bigData: 'ad_2' } } } },
          }
        },
      },
    },
    {
      bases: ['appcoupon/api'],
      failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
      routes: {
        'GET /crm/queryAvailableCoupon': ({ session: { member } }): AvailableCoupons => ({
          data: {
            remote: {
              availableCouponInfos: heldCoupons(chain, member)
                .filter(({ validFrom }) => validFrom <= chain.now())
                .map(({ activityId }) => ({ activityId })),
            },
          },
        }),
      },
    },
    {
      bases: ['mkt/flashcoupon', 'zdkmkt/flashcoupon'],
      failure: marketingFailure,
      routes: {
        'GET /secondkill/hasGetCoupon': ({ session: { member }, params }): { body: CouponState } => ({
          body: { geted: member.coupons.some((coupon) => coupon.activityId === params.wxcode), isWx: false },
        }),
      },
    },
  ]
}
