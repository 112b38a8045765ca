import type { User } from '@/common/auth/users'
import { lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import { Api } from '@/qv/Interconnection/Api'
import { adApi } from './AdApi'
import type { AdPlace, AdRecord } from './ad'
import type { AdKinds } from './adFiles'
import { type AdSource, type ChoiceOptions, firstToShow, listOf, pickAdList } from './firstToShow'
import { isPopupTypeAllowed } from './popupChoice'

/** What the page knows that has a say in the choice. */
export interface AdWishes extends AdPlace {
  /** The kinds of ads that the page takes. */
  allowedComponentTypes: string[]
  userCode?: string
  unionId?: string
  /** The media campaign from which the customer has come. */
  campaignCode?: string
  isRain?: boolean
  /** For which ways to order the member's coupons count. */
  couponUseTabs?: unknown
  recentStores?: unknown
  sysBrand?: string
  debugIgnoreCheck?: boolean
}

interface ParserInput extends AdWishes, Pick<ChoiceOptions, 'shouldContinue' | 'prepare'> {
  kinds: AdKinds
  userInfo?: User | null
}

/** The one that was chosen for the customer, unless the page does not take its kind. */
export const selectPopupCandidate = (
  candidate: AdRecord | undefined,
  fallback: AdRecord[],
  allowed: string[],
) => (candidate && isPopupTypeAllowed(candidate, allowed) ? [candidate] : fallback)

async function couponAds(kinds: AdKinds, couponUseTabs: unknown): Promise<AdRecord[]> {
  const { cityDef, counDef } = Object(kinds.popAdForCoupon)
  if (listOf(cityDef).length + listOf(counDef).length === 0) return []
  const coupons = (await adApi.userCouonCode(couponUseTabs)).data?.remote?.availableCouponInfos
  const held = new Set(listOf(coupons).map((coupon) => Object(coupon).activityId))
  return listOf(cityDef ?? counDef).filter(({ couponNo }) => held.has(String(couponNo ?? '').trim()))
}

interface MarketingEntry extends AdRecord {
  marketActiFlag?: unknown
  marketActiWay?: string
  marketActiId?: string
}

/** An ad for a coupon or a draw, as long as the member can have it. */
async function marketingAds(kinds: AdKinds): Promise<AdRecord[]> {
  const entry = listOf(kinds.popAdForMkt)[0] as MarketingEntry | undefined
  if (!entry?.marketActiId || entry.marketActiFlag) return []
  const { marketActiWay: way, marketActiId: id } = entry
  if (way === 'coupon') {
    const coupon = await adApi.checkCoupon(id).catch(() => undefined)
    if (coupon?.geted === false && !coupon.isWx) return [{ ...entry, expInfo: { mktCid: id } }]
  }
  if (way === 'draw' && (await lotteryApi.checkLottery(id))?.isAllowed)
    return [{ ...entry, expInfo: { mktAid: id } }]
  return []
}

/** The ad of the group in which the platform has put the customer, or else one for everybody. */
async function commonAds(
  kinds: AdKinds,
  { channel, cityId, isNewCity, allowedComponentTypes }: AdWishes,
): Promise<AdRecord[]> {
  const reply = await adApi
    .fetchAbAd({ businessLine: channel, cityCode: cityId, newCity: isNewCity })
    .catch(() => undefined)
  const { adInfo, abRuleResult } = reply?.data?.commonAd?.popAdForComm_1 ?? {}
  const componentType = adInfo?.componentType === 'default' ? 'image' : adInfo?.componentType
  const chosen = adInfo && { ...adInfo, componentType, abVersion: abRuleResult?.bigData }
  return selectPopupCandidate(chosen, pickAdList(kinds.popAdForComm), allowedComponentTypes)
}

async function aiAds({ channel, cityId, recentStores }: AdWishes): Promise<AdRecord[]> {
  if (!(await Api.fetchSwitchForAI())) {
    console.log('弹屏log: 个性化开关关闭')
    return []
  }
  const { body } = await adApi.fetchAdForAI({ businessLine: channel, cityCode: cityId }, recentStores)
  const ad = body?.list?.[0]?.items?.[0]
  return ad ? [{ ...ad, bucket_id: body.bucketId, unique_id: body.uniqueId }] : []
}

/** From whom an ad may come, the most urgent first. Each is asked only when those before had none to show. */
function sources({ kinds, userInfo, ...wishes }: ParserInput): AdSource[] {
  const { channel, isNewCity, unionId, sysBrand, isRain, campaignCode, couponUseTabs } = wishes
  const isMember = Boolean(userInfo)
  const hasToken = Boolean(userInfo?.token)
  const peopleSwitch = listOf(kinds.popAdForPeopleMPS)[0]
  return [
    () => pickAdList(kinds.popAdForLaw),
    () => (isMember ? [] : pickAdList(kinds.popAdForNotLoggedIn)),
    async () =>
      isMember && peopleSwitch
        ? listOf((await adApi.fetchMpsPersonalAd(channel, peopleSwitch.positionType, sysBrand)).body)
        : [],
    async () =>
      hasToken && listOf(kinds.popAdForPeople).length > 0
        ? listOf(
            // A single one comes without a list.
            [
              (await adApi.appAd5({ businessLine: channel, newCity: isNewCity, unionId })).body
                ?.popAdForPeople,
            ]
              .flat()
              .filter(Boolean),
          )
        : [],
    () => (hasToken ? couponAds(kinds, couponUseTabs) : []),
    () => (isRain ? pickAdList(kinds.popAdForRain) : []),
    () =>
      campaignCode
        ? listOf(Object(kinds.popAdForMedia).mediaDef).filter((ad) => ad.campaignCode === campaignCode)
        : [],
    () => (isMember ? marketingAds(kinds) : []),
    () => commonAds(kinds, wishes),
    () => (hasToken && kinds.popAdForAi ? aiAds(wishes) : []),
  ]
}

/** The one ad that the place shows now, which then counts as shown; null when there is none. */
export const resParser = (input: ParserInput): Promise<AdRecord | null> =>
  firstToShow(sources(input), { ...input, hasCustomer: Boolean(input.userCode || input.userInfo) })
