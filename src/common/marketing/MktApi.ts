import { type Configs, env } from '@/common/base-core/env'
import { oru } from '@/common/base-core/oru'
import { isRecord } from '@/common/base-core/utilities/isRecord'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import { type Failure, readNumberedError } from '@/common/network/replyErrors'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { ApiError, CheckError, RequestOptions } from '@/common/network/types'
import { getUnionIdCached } from '@/common/network/unionId'
import { newestOnly } from '@/platform/newestOnly'
import type { RouterParams } from './routerParams'

/** The service behind the codes of the chat groups; all brands' tests share one host. */
function groupChatService() {
  const { isUat, businessName } = env.configs
  const name = businessName === 'zdk' ? 'zdkqy' : 'qy'
  return isUat
    ? { domain: hostAddress('qy', { test: true }), apiName: name }
    : { domain: hostAddress(name), apiName: 'api' }
}

export interface MktReply<Body> {
  error?: string | number
  /** Services that have nothing to say leave it out. */
  body?: Body
}

/** What a mini-program code opens. */
export interface QrCodeRequest {
  page?: string
  type?: string
  brand?: string
  /** What the page is opened with, as a record or as the text of a query. */
  params?: Record<string, unknown> | string
  width: number
  envVersion: 'trial' | 'release'
}

interface CmsFile {
  baseUrl: keyof Configs
  /** The campaign's number. */
  cid: string
  /** The page can be read meanwhile: nothing covers it. */
  quiet?: boolean
}

/** For a customer who has an old link, or a wrong one. */
const noCampaign: ApiError = { code: 404, desc: '没有找到这个活动，可能已经下线了' }

/** Nothing lies there, or no JSON: trying again changes little. */
const hasNoFile = (error: unknown) => [404, -103].some((code) => (error as Partial<ApiError>)?.code === code)

/** A reply with one of these codes is for the caller to read; with any other code it has failed. */
const lettingThrough =
  (...codes: string[]): CheckError =>
  (body: Failure) => {
    const code = body.error ?? body.errCode
    if (codes.includes(String(code))) return null
    return toApiError(code, body.error_description ?? body.errMsg, body.error_data ?? body.errData)
  }

/** Risk control's four answers, and a login that is over. */
const identityCodes = ['5910060', '5910061', '5910080', '5910100', '521904', '521905']
const addressCodes = ['400701', '400703', '400705', '400706', '400707', '400710', '400712']

/** A campus address and the code that was sent to it. */
interface CampusMail {
  token?: string
  email: string
  validCode: string
}

export interface MailReply {
  /** 0 when it went well. */
  errCode?: string | number
}

/** What the chat app's check of students has handed over. */
interface WxStudentProof {
  /** Of a fresh login. */
  jsCode: string
  token: string
  authCode: string
  isQuickCheck: true
  brand: string
}

interface ZfbStudentProof {
  ac?: string
  bizToken?: string
  md5appid: string
  token?: string
  brand: string
}

/** This one spells the app's id otherwise. */
interface ZfbTeacherProof {
  bizToken: string
  md5appId: string
  token?: string
  brand: string
}

interface WxCouponOrder {
  send_coupon_merchant: string
  send_coupon_params: { stock_id: string; out_request_no: string; create_coupon_merchant?: string }[]
}

/** A city as the common service lists it; the names are the full ones, such as "上海市". */
export type CityRow = [
  gbCityCode: string,
  cityCode: string,
  cityName: string,
  nameEn: string,
  province: string,
]

/** A page that was left while it loaded does not end the waiting of the next one. */
const readings = newestOnly()

const onMarketing = { apiName: 'redpac', isMkt: true }
const onCoupons = { apiName: 'flashcoupon', isMkt: true }
const quietly = { showBusy: false, showError: false }

/** What all campaigns ask of the marketing services, which sign with credentials of their own. */
export class MktApi extends ServiceClient {
  private static instance?: MktApi
  static getInistance(): MktApi {
    MktApi.instance ??= new MktApi()
    return MktApi.instance
  }

  protected host = () => env.configs.mktDomain

  protected checkError = readNumberedError

  /** A campaign's file from the folder that the configuration has under this key; fails when there is none to be had. */
  async readCms<Campaign extends object>({ baseUrl, cid, quiet = false }: CmsFile): Promise<Campaign> {
    const folder = env.configs[baseUrl]
    if (!folder) throw new Error(`The configuration has no ${baseUrl}.`)
    // The number comes from links and scanned codes, and must not name a file elsewhere.
    const address = `${folder}/${encodeURIComponent(cid)}.json?t=${Date.now()}`
    const isNewest = quiet ? undefined : readings.ask()
    if (isNewest) oru.showLoading()
    try {
      const campaign = await fetchJSON<unknown>(address, undefined, undefined, false)
      if (!isRecord(campaign)) throw noCampaign
      return campaign as Campaign
    } catch (error) {
      throw hasNoFile(error) ? noCampaign : error
    } finally {
      if (isNewest?.()) oru.hideLoading()
    }
  }

  /** The same, with null for any failure. */
  getCms = <Campaign extends object>(file: CmsFile): Promise<Campaign | null> =>
    this.readCms<Campaign>(file).catch((error) => {
      console.warn('The campaign has no file.', file.cid, error)
      return null
    })

  /** The page parameters behind the scene of a scanned code. The service spells it so. */
  getQrCodeParams = (params: { sence: string }, showError = true) =>
    this.get<MktReply<RouterParams>>('/util/qrcode/getQrCodeParams', params, { ...onMarketing, showError })

  /** The same for a code that a chat group has given out. */
  getQYQrcodeParams = (params: { scene?: string } = {}, showError = true) =>
    this.get<MktReply<RouterParams>>('/qrcode/getParms', params, {
      ...groupChatService(),
      isMkt: true,
      showError,
    })

  /** A reply with a body is about a verified student. */
  getStudentIdentity = (params: { token?: string; brand: string }, showBusy = true) =>
    this.post<MktReply<object>>('/student/unified/check', params, { ...onCoupons, showBusy })

  /** The campaign in which members verify who came from this source. */
  parseSource = (params: { source?: string; brand?: string } = {}) =>
    this.get<MktReply<string>>('/coupon/sw/superFan/queryBySource', params, onCoupons)

  /** These three fail never: what went wrong is the answer, for whoever reads its `error`. */
  checkWxStudentStatus = (proof: WxStudentProof) =>
    this.checkIdentity<{ is_student?: boolean }>('/wechat/check/student/v2', proof)
  checkZfbStudentStatus = (proof: ZfbStudentProof) =>
    this.checkIdentity<{ isStudent?: boolean }>('/zfb/checkStudentStatus/v2', proof)
  checkZfbTeacherStatus = (proof: ZfbTeacherProof) =>
    this.checkIdentity<{ isTeacher?: number }>('/zfb/checkTeacherStatus', proof)

  private async checkIdentity<Body>(path: string, proof: object): Promise<MktReply<Body>> {
    try {
      const openid = (await getUnionIdCached())?.openId ?? ''
      return await this.post<MktReply<Body>>(
        path,
        { ...proof },
        {
          ...onCoupons,
          needFingerPrint: true,
          unCheckGeeCode: true,
          checkError: lettingThrough(...identityCodes),
          headers: { openid, rcsbcid: 'rcsbcid', rcsdcid: 'rcsdcid' },
        },
      )
    } catch (failure) {
      return failure as MktReply<Body>
    }
  }

  /** Whether the member may still verify with a campus address. */
  checkEmailAuth = (token?: string) =>
    this.mail('/student/emailAuthVerify', { token, type: 1 }, lettingThrough('400706'))
  sendEmailCode = (params: { token?: string; email: string }) =>
    this.mail('/student/sendValidCode', params, lettingThrough(...addressCodes))
  emailVerify = (params: CampusMail) =>
    this.mail('/student/emailAuth', { ...params }, lettingThrough(...addressCodes, '400704', '400715'))

  private mail = (path: string, params: RequestOptions['params'], checkError: CheckError) =>
    this.post<MailReply>(path, params, { domainCode: 'appcommon', checkError })

  /** The signature with which the chat app puts coupons for paying into the member's wallet there. */
  getWxCouponSign = (params: WxCouponOrder) =>
    this.post<MktReply<{ sign: string }>>('/wechat/coupon/sign', { ...params }, { ...onCoupons, ...quietly })
  uploadWxCouponCache = (params: Record<string, unknown> = {}) =>
    this.get<MktReply<unknown>>('/ld/lotteryDrawNew/wechat/cache', params, {
      ...onMarketing,
      apiName: '',
      ...quietly,
    })
  uploadAliCouponCache = (params: { token?: string; activityId?: string } = {}) =>
    this.post<MktReply<unknown>>('/zfb/sw/coupon/cache', params, { ...onCoupons, ...quietly })

  /** The member's id in the chat app, for a login code of its own; null where no mini-program is set up. */
  async getOpenId(code: string) {
    const md5appid = env.configs.login?.md5appid
    if (!md5appid) return null
    const request = { domainCode: 'authlogin', ...quietly }
    return this.post<MktReply<unknown>>('/wx/lapp/openid', { md5appid, code }, request)
  }

  /** All cities with a store. Fails never. */
  cities = (
    params: Record<string, unknown> = {},
  ): Promise<{ errCode?: number; data?: { cities?: CityRow[] } }> =>
    this.get<{ errCode?: number; data?: { cities?: CityRow[] } }>('/emap/getAllCitys', params, {
      domainCode: 'appcommon',
      apiName: 'api',
      ...quietly,
    }).catch((failure) => failure)

  /** The picture of a mini-program code. Fails never: a reply without `body` has none. */
  getQrCode = (params: QrCodeRequest, showBusy = true): Promise<MktReply<string>> =>
    this.post<MktReply<string>>('/util/qrcode/getQrCode', params, {
      ...onMarketing,
      showBusy,
      showError: false,
    }).catch((failure) => failure)
}

export const mktApi = MktApi.getInistance()
