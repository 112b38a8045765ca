import { baseAuth, getToken } from '@/common/auth/baseAuth'
import { getDeviceId, getOs } from '@/common/base-core/deviceIdentity'
import { env } from '@/common/base-core/env'
import { appService, userService } from '@/common/base-core/hostServices'
import { oru } from '@/common/base-core/oru'
import { abTestApi } from '@/common/network/ab/abTestApi'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { AdRecord } from './ad'
import { getHostType } from './adFiles'
import { getSessionId } from './reportAdClick'

declare module '@/common/base-core/env' {
  interface Configs {
    /** By which the analytics service knows the app, where it is no app of its own. */
    tdsdkAppkey?: string
  }
}

/** The marketing services answer in one of two ways. */
interface MktAnswer<Content> {
  body?: Content
  data?: Content
}

export interface AvailableCoupons {
  data?: { remote?: { availableCouponInfos?: { activityId?: string }[] } }
}

export interface PersonalAds {
  body?: { popAdForPeople?: AdRecord[] }
}

export interface AbAnswer {
  data?: { commonAd?: { popAdForComm_1?: { adInfo?: AdRecord; abRuleResult?: { bigData?: string } } } }
}

export interface CouponState {
  /** The member has it already. */
  geted?: boolean
  /** It is to be had in another app. */
  isWx?: boolean
}

export interface AiAds {
  body?: { list?: { items?: AdRecord[] }[]; bucketId?: string; uniqueId?: string }
}

/** Each service tells of it in one of two ways. */
interface Failure {
  errCode?: string | number
  errMsg?: string
  errData?: unknown
  error?: string | number | null
  error_description?: string
  error_data?: unknown
}

interface PlaceOfAd {
  businessLine: string
  cityCode?: string | number | null
  newCity?: boolean
}

const silently = { showBusy: false, showError: false }

/** What the services for recommendations want to know of the customer, the phone and the place. */
async function collectAdFeatures() {
  const [user, device, userAgent, location, city] = await Promise.all([
    baseAuth.getUser(),
    getDeviceInfoCached(),
    appService?.getUserAgent().catch(() => ''),
    oru.getLocation().catch(() => undefined),
    userService?.getCity().catch(() => undefined),
  ])
  const { longitude = '', latitude = '' } = Object(location)
  return {
    phoneNo: user?.phone ?? '',
    tdid: env.configs.tdsdkAppkey ?? '',
    gmtOccur: Date.now(),
    appVersion: device.appVersion ?? '',
    osVersion: device.osVersion ?? '',
    deviceType: device.deviceType ?? '',
    userAgent: userAgent ?? '',
    longitude,
    lattitude: latitude,
    city: city?.[1] ?? '',
    cityCode: city?.[3] ?? '',
  }
}

/** Ads that are chosen for one customer, and whether what an ad promises can still be had. */
class AdApi extends ServiceClient {
  private static instance?: AdApi
  static getInistance(): AdApi {
    return (AdApi.instance ??= new AdApi())
  }

  protected host = () => env.configs.baseDomain
  protected checkError = (body: Failure) =>
    toApiError(body.errCode, body.errMsg, body.errData) ??
    toApiError(body.error, body.error_description, body.error_data)

  /** The coupons that the member can use. */
  userCouonCode = async (couponUseTabs?: unknown) =>
    this.get<AvailableCoupons>(
      '/crm/queryAvailableCoupon',
      { token: await getToken(), couponUseTabs, isCardbag: true, pageSize: 100 },
      { domainCode: 'appcoupon', ...silently },
    )

  async appAd5({ businessLine, newCity, unionId }: PlaceOfAd & { unionId?: string }) {
    const user = await baseAuth.getUser()
    const params = {
      token: user?.token ?? '',
      newCity,
      unionId: unionId || user?.wxlapp?.unionid || '',
      channelType: 'media_pop',
      businessLine,
      platform: getHostType(),
      rawFeatures: {},
    }
    return this.post<PersonalAds>('/appAd5', params, { domainCode: 'dynamicad', ...silently })
  }

  async fetchMpsPersonalAd(businessLine: string, positionType?: string, brand?: string) {
    const params = {
      token: await getToken(),
      businessLine,
      channel: 'media_pop',
      positionTypes: [positionType],
      ...(brand && { brand }),
    }
    const headers = brand ? { sysBrand: brand } : undefined
    return this.post<{ body?: AdRecord[] }>('/mps/rn/personalAd', params, {
      domainCode: 'dynamicad',
      headers,
      ...silently,
    })
  }

  async fetchAbAd(place: PlaceOfAd) {
    const [token, deviceId, os] = await Promise.all([getToken(), getDeviceId(), getOs()])
    const params = {
      channel: 'media_pop',
      ...place,
      newCity: Boolean(place.newCity),
      os: os.toLowerCase(),
      platform: 'app',
      ruleParams: { token, deviceId },
    }
    return this.post<AbAnswer>(`/abtest/${env.configs.businessName}/adRouter`, params, {
      ...abTestApi.address(),
      ...silently,
    })
  }

  async checkCoupon(activityId: string): Promise<CouponState | undefined> {
    const params = { wxcode: activityId, token: await getToken() }
    const reply = await this.get<MktAnswer<CouponState>>('/secondkill/hasGetCoupon', params, {
      domain: env.configs.mktDomain,
      apiName: 'flashcoupon',
      isMkt: true,
      ...silently,
    })
    return reply.body ?? reply.data
  }

  async fetchAdForAI({ businessLine, cityCode }: PlaceOfAd, recentStores?: unknown) {
    const [token, features] = await Promise.all([getToken(), collectAdFeatures()])
    const rawFeatures = {
      ...features,
      token,
      city: cityCode,
      cityCode,
      recentStores,
      sessionid: getSessionId(),
    }
    const context = { isDebug: 'true', experimentId: '' }
    const params = { token, businessLine, platform: 'rn', context, rawFeatures }
    return this.post<AiAds>('/ai/rn/popup', params, { domainCode: 'dynamicad', ...silently })
  }

  /** Gives the member the ad's coupons. */
  async aiSendCoupon({ id, businessLine }: AdRecord) {
    const rawFeatures = {
      adId: id,
      businessLine,
      positionId: 'pop_wx_app',
      requestId: '',
      receiveSource: '',
      storeCode: '',
      signature: '',
      brand: env.configs.businessName.toUpperCase(),
      channelId: env.configs.adopupCouponChannelId,
    }
    const params = {
      token: await getToken(),
      scene: 'unitedPlaceAdidCoupon',
      context: { isDebug: true, experimentId: '' },
      rawFeatures,
    }
    return this.post('/ai/v2/unitedPlaceAdidCoupon', params, { domainCode: 'dynamicad' })
  }
}

export const adApi = AdApi.getInistance()
