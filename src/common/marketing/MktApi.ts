import { type Configs, env } from '@/common/base-core/env'
import { oru } from '@/common/base-core/oru'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import type { RouterParams } from './routerParams'

/** The service behind the codes of the chat groups; all brands' tests share one host. */
function groupChatService() {
  const { isUat, businessName } = env.configs
  const name = businessName === 'zdk' ? 'zdkqy' : 'qy'
  return isUat
    ? { domain: hostAddress('qy', { test: true }), apiName: name }
    : { domain: hostAddress(name), apiName: 'api' }
}

/** The older services say "error", the newer ones "errorCode" or "errCode". */
interface Failure {
  error?: string | number
  error_description?: string
  error_data?: unknown
  errorCode?: string | number
  errCode?: string | number
  errMsg?: string
  errData?: unknown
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
}

/** For a customer who has an old link, or a wrong one. */
const noCampaign: ApiError = { code: 404, desc: '没有找到这个活动，可能已经下线了' }

/** Nothing lies there, or no JSON: trying again changes little. */
const hasNoFile = (error: unknown) => [404, -103].some((code) => (error as Partial<ApiError>)?.code === code)

const onMarketing = { apiName: 'redpac', isMkt: true }

const isRecord = (value: unknown): value is object =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** What all campaigns ask of the marketing services, which sign with credentials of their own. */
export class MktApi extends ServiceClient {
  private static instance?: MktApi
  static getInistance(): MktApi {
    MktApi.instance ??= new MktApi()
    return MktApi.instance
  }

  protected host = () => env.configs.mktDomain

  protected checkError = (body: Failure): ApiError | null =>
    toApiError(body.error, body.error_description, body.error_data) ??
    toApiError(body.errorCode, body.errMsg, body.errData) ??
    toApiError(body.errCode, body.errMsg, body.errData)

  /** A campaign's file from the folder that the configuration has under this key; fails when there is none to be had. */
  async readCms<Campaign extends object>({ baseUrl, cid }: CmsFile): Promise<Campaign> {
    const folder = env.configs[baseUrl]
    if (!folder) throw new Error(`The configuration has no ${baseUrl}.`)
    // The number comes from links and scanned codes, and must not name a file elsewhere.
    const address = `${folder}/${encodeURIComponent(cid)}.json?t=${Date.now()}`
    oru.showLoading()
    try {
      const campaign = await fetchJSON<unknown>(address, undefined, undefined, false)
      if (!isRecord(campaign)) throw noCampaign
      return campaign as Campaign
    } catch (error) {
      throw hasNoFile(error) ? noCampaign : error
    } finally {
      oru.hideLoading()
    }
  }

  /** The same, with null for any failure. */
  getCms = <Campaign extends object>(file: CmsFile): Promise<Campaign | null> =>
    this.readCms<Campaign>(file).catch((error) => {
      console.warn('The campaign has no file.', file.cid, error)
      return null
    })

  /** The page parameters behind the scene of a scanned code. The service spells it so. */
  getQrCodeParams = (params: { sence: string }) =>
    this.get<MktReply<RouterParams>>('/util/qrcode/getQrCodeParams', params, onMarketing)

  /** The same for a code that a chat group has given out. */
  getQYQrcodeParams = (params: { scene?: string } = {}) =>
    this.get<MktReply<RouterParams>>('/qrcode/getParms', params, { ...groupChatService(), isMkt: true })

  /** A reply with a body is about a verified student. */
  getStudentIdentity = (params: { token?: string; brand: string }, showBusy = true) =>
    this.post<MktReply<object>>('/student/unified/check', params, {
      apiName: 'flashcoupon',
      isMkt: true,
      showBusy,
    })

  /** The picture of a mini-program code. Fails never: a reply without `body` has none. */
  getQrCode = (params: QrCodeRequest, showBusy = true): Promise<MktReply<string>> =>
    this.post<MktReply<string>>('/util/qrcode/getQrCode', params, {
      ...onMarketing,
      showBusy,
      showError: false,
    }).catch((failure) => failure)
}

export const mktApi = MktApi.getInistance()
