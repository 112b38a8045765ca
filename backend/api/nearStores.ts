/*
 * Finds the nearest fitting store for a position or a city, pages through a store's reviews and
 * hands out the chat codes of stores. The two groups of routes differ in how they report a
 * failure. `storePictureSite` is separate and needs no chain: it draws a store's code from the
 * path alone.
 */
import type { ReviewPage } from '@/common/storeEvaluationHistory/wire'
import { type LatLng, metresBetween, toLatLng } from '@/platform/geo'
import type { ChatCodeReply, NearStoreRecord, NearStoreReply } from '@/qv/nearByStore/wire'
import { json, type Site } from '../http'
import type { Chain } from '../model/chain'
import { findCity } from '../model/cities'
import { Refusal } from '../model/Refusal'
import { reviewsOf, scoreOf } from '../model/reviews'
import { isAllDay, nearestStores } from '../model/storeRules'
import type { Store } from '../model/stores'
import { codeOf } from '../pictures/codes'
import type { ApiFamily } from './family'
import { storeTypes } from './storeRecords'
import { knownStore } from './stores'

const pageSize = 6

/** The campaign on the posters, and the stores that have codes of their own for it. */
const chatCampaign = { id: 'WELCOME', stores: ['SHA001', 'SHA002', 'HGH001'] }

/**
 * `from` is where the customer stands; without it the record has no distance. A store open all day
 * gets the same time for start and end.
 */
function nearRecord(chain: Chain, store: Store, from?: LatLng): NearStoreRecord {
  // Folded reviews count neither towards the score nor towards the number of reviews.
  const { usual } = reviewsOf(chain, store)
  return {
    storeCode: store.code,
    storeName: store.name,
    address: store.address,
    phone: store.phone,
    gbCityCode: store.gbCityCode,
    cityName: findCity(store.gbCityCode)?.name,
    lat: store.latitude,
    lng: store.longitude,
    // A new store has had no photographer yet.
    path: store.news === 'new' ? undefined : `/pictures/store/${store.code}-0.svg`,
    starttime: store.opens,
    endtime: isAllDay(store) ? store.opens : store.closes,
    distance: from && Math.round(metresBetween(store, from)),
    score: scoreOf(usual),
    reviewCount: usual.length,
  }
}

export function nearStoresApi(chain: Chain): ApiFamily[] {
  // Parameters may come as text, so the type is compared as a string. A missing type means an
  // ordinary store, and closed stores never fit.
  const fits = (storeType: unknown) => (store: Store) =>
    store.state !== 'closed' && storeTypes[store.format] === String(storeType ?? storeTypes.ordinary)

  return [
    {
      bases: ['appcommon/api'],
      failure: ({ code, message }) => ({ errCode: code, errMsg: message }),
      routes: {
        'GET /emap/getNearestStore': ({ params }): NearStoreReply => {
          const here = toLatLng(params.lat, params.lon)
          // If no position could be read, or no store fits, `data` stays undefined and the call
          // still succeeds.
          const store = here && nearestStores(chain, here).find(fits(params.storeType))
          return { data: store && nearRecord(chain, store, here) }
        },
        'GET /emap/getByCityName': ({ params }): NearStoreReply => {
          const city = findCity(params.cityName)
          // Stores are ranked by their distance from the city's own position. Those of other
          // cities are filtered out, since a neighbouring city's store may lie nearer.
          const store =
            city &&
            nearestStores(chain, city)
              .filter(({ gbCityCode }) => gbCityCode === city.gbCode)
              .find(fits(params.storeType))
          return { data: store && nearRecord(chain, store) }
        },
        'GET /store/evaluation/list': ({ params }): { data: ReviewPage } => {
          const { usual, folded } = reviewsOf(chain, knownStore(chain, params.storeCode))
          const all = params.folded ? folded : usual
          // Pages count from 1: page 3 starts at (3 - 1) * 6 = 12. A missing, zero, negative or
          // unreadable page is taken as 1, and one past the end gives an empty list. With 14
          // reviews `pageCount` is 3.
          const from = (Math.max(1, Number(params.page) || 1) - 1) * pageSize
          return {
            data: {
              list: all.slice(from, from + pageSize),
              pageCount: Math.ceil(all.length / pageSize),
              score: scoreOf(usual),
              hasFolded: folded.length > 0,
            },
          }
        },
      },
    },
    {
      bases: ['qy'],
      failure: ({ code, message }) => ({ error: code, error_description: message }),
      routes: {
        'POST /appkids/qywx/getStoreQrCode': ({ params }): ChatCodeReply => {
          if (params.activityId !== chatCampaign.id) throw new Refusal('400404', '活动不存在')
          const storeId = String(params.storeId)
          // A store without a campaign code is no error: the empty body tells the caller so. Only
          // an unknown campaign is refused.
          if (!chatCampaign.stores.includes(storeId)) return { error: 0, body: {} }
          const page = `pages/group/join?storeCode=${storeId}&activity=${chatCampaign.id}`
          return { error: 0, body: { body: { qrCode: codeOf(page) } } }
        },
      },
    },
  ]
}

/** What lies on the static host: each store's usual chat code, and a picture for stores without one. */
export const storePictureSite: Site = ({ path }) => {
  if (/^\/hosts\/static\/(uatFile\/)?qvapp\/jsonConfig\/storeHeadImg\.json$/.test(path))
    return json({ default: '/pictures/store/new-0.svg' })
  const store = /^\/hosts\/static\/ocms\/online\/\d+\/([\w%]+)\.jpg$/.exec(path)?.[1]
  if (!store) return
  // Splitting with a captured rest cuts at the first comma only, so commas inside the drawing
  // survive; the `s` flag lets the rest span line breaks. What follows the comma is
  // percent-encoded and has to be decoded before it is served as SVG.
  const [, drawn] = codeOf(`pages/group/join?storeCode=${store}`).split(/,(.*)/s)
  return { status: 200, type: 'image/svg+xml', body: decodeURIComponent(drawn) }
}
