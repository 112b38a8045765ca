import { BRAND_ID, FILTER_TAGS, MAIN_SUB_BRAND } from '@/qv/cardBag/constants'
import type {
  AvailableCoupons,
  BrandInfo,
  Channel,
  CouponCount,
  CouponRecord,
  TabConfigEntry,
} from '@/qv/cardBag/wire'
import { COUPON_STATUS } from '@/qv/cardBag/wire'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { couponOf } from '../../model/offers/couponCatalogue'
import { endOf } from '../../model/offers/coupons'
import { Refusal } from '../../model/Refusal'
import type { ApiFamily, Call } from '../family'
import { offerRecord } from '../ordering/couponRecords'
import { cardsOf, walletRecord } from './couponRecord'
import { siblingCoupons } from './siblingCoupons'

const tabs: TabConfigEntry[] = [
  {
    id: 'T1',
    title: 'Torvanel',
    couponBrand: BRAND_ID.QVHS,
    couponSubBrand: MAIN_SUB_BRAND,
    brand: 'QV',
    brandColor: '#d22333',
  },
  {
    id: 'T2',
    title: 'Zedoka',
    couponBrand: BRAND_ID.ZDK,
    couponSubBrand: 'ZDK',
    brand: 'ZDK',
    brandColor: '#e4002b',
    popTag: '新',
    alwaysShow: true,
  },
]

const filters: [tagKey: string, tagName: string, channel: Channel][] = [
  [FILTER_TAGS.DELIVERY, '外送', 'Delivery'],
  [FILTER_TAGS.CARRY_OUT, '外带', 'CarryOut'],
  [FILTER_TAGS.PRE_ORDER, '堂食', 'PreOrder'],
]

const filterTags = [
  { tagKey: FILTER_TAGS.ALL, tagName: '全部' },
  ...filters.map(([tagKey, tagName]) => ({ tagKey, tagName })),
]

const countOf = (records: CouponRecord[]) => records.reduce((sum, { amount = 1 }) => sum + amount, 0)

/** The coupons of all the maker's brands, as the wallet lists them. */
export function walletApi(chain: Chain): ApiFamily {
  const answer = (data: (call: Call) => unknown) => (call: Call) => ({ errCode: 0, data: data(call) })

  const recordsOf = (member: Member, subBrandId: unknown): CouponRecord[] => {
    if (subBrandId === 'ZDK') return siblingCoupons(chain.now())
    if (subBrandId !== MAIN_SUB_BRAND) return []
    return cardsOf(chain, member).map((same) => walletRecord(chain, member, same))
  }

  function brandInfo(member: Member, { couponBrand, couponSubBrand, title }: TabConfigEntry): BrandInfo {
    return {
      brandId: couponBrand,
      subBrandId: couponSubBrand,
      brandName: title,
      subBrandName: title,
      couponCount: countOf(recordsOf(member, couponSubBrand)),
      filterTags: couponBrand === BRAND_ID.QVHS ? filterTags : [],
    }
  }

  function queryAvailableCouponv2({ session: { member }, params }: Call): AvailableCoupons {
    const { subBrandId, filterTag, activityId } = params
    const channel = filters.find(([tagKey]) => tagKey === filterTag)?.[2]
    const records = recordsOf(member, subBrandId)
      .filter(({ couponUsedChannelsList = [] }) => !channel || couponUsedChannelsList.includes(channel))
      .sort((one, other) => Number(other.isAvailable) - Number(one.isAvailable))
    const isAskedFor = (record: CouponRecord) => record.activityId === activityId
    const tab = tabs.find(({ couponSubBrand }) => couponSubBrand === subBrandId)
    return {
      availableCoupons: activityId
        ? [...records.filter(isAskedFor), ...records.filter((record) => !isAskedFor(record))]
        : records,
      brandInfos: tab ? [brandInfo(member, tab)] : [],
    }
  }

  /** Each brand's own login tells whose coupons are counted. */
  function queryAvailableCouponSummary({ params }: Call): CouponCount[] {
    const tokens = (params.tokens ?? {}) as Record<string, unknown>
    return tabs.flatMap((tab) => {
      const session = chain.sessions.find(tokens[tab.brand])
      return session ? brandInfo(session.member, tab) : []
    })
  }

  function queryHistoryCouponV2({ session: { member }, params }: Call) {
    if (params.subBrandId !== MAIN_SUB_BRAND) return { historyCoupons: [] }
    const end = params.couponStatus === COUPON_STATUS.USED ? 'used' : 'expired'
    const wanted = member.coupons.filter(
      (coupon) => !coupon.isRecalled?.() && endOf(chain, member, coupon) === end,
    )
    return { historyCoupons: wanted.reverse().map((coupon) => walletRecord(chain, member, [coupon])) }
  }

  const offered = (activityId: unknown) => {
    try {
      return couponOf(String(activityId), chain.now())
    } catch {
      return undefined
    }
  }

  return {
    bases: ['coupon/api'],
    failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
    routes: {
      'POST /wallet/queryTabConfig': answer(() => tabs),
      'POST /wallet/queryAvailableCouponSummary': answer(queryAvailableCouponSummary),
      'POST /wallet/queryAvailableCouponv2': answer(queryAvailableCouponv2),
      'POST /wallet/queryHistoryCouponV2': answer(queryHistoryCouponV2),
      'POST /wallet/queryActivitySubBrand': answer(({ params: { activityId } }) => {
        const ofSibling = siblingCoupons(chain.now()).some((coupon) => coupon.activityId === activityId)
        if (ofSibling) return { subBrandId: 'ZDK' }
        return { subBrandId: offered(activityId) && MAIN_SUB_BRAND }
      }),
      'POST /wallet/queryActivityDesc': answer(({ params: { activityId } }) => {
        const coupon = offered(activityId)
        if (coupon) return { activityDesc: offerRecord(chain, coupon).activityDesc }
        const sibling = siblingCoupons(chain.now()).find((each) => each.activityId === activityId)
        return { activityDesc: sibling?.LimitationDesc }
      }),
      'POST /wallet/subscribeCoupon': answer(({ session: { member }, params }) => {
        const { activityId, recentAvaliableTime, subscribeStatus } = params
        const coupons = member.coupons.filter(
          (coupon) => coupon.activityId === activityId && coupon.validFrom === recentAvaliableTime,
        )
        if (coupons.length === 0) throw new Refusal('620001', '没有找到这张优惠券')
        for (const coupon of coupons) coupon.isReminded = subscribeStatus === 1
        return {}
      }),
    },
  }
}
