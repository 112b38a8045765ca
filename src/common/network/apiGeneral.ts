/*
 * Turns the calls for login, codes, tokens and member data into posts and gets of `BrandClient`,
 * each with its path, parameters and the options that steer the request. A `domainCode` picks the
 * family of services; calls without one leave the address to the client. Where a method sends
 * `encrypted: true` it also passes `personal`, and the two have to stay together: the first makes
 * the server encrypt fields of the user record, the second lists which of them to decrypt.
 * Importers share the one client exported at the end.
 */
import { env } from '@/common/base-core/env'
import type { HostUser } from '@/platform/host/contract'
import { BrandClient, type BrandReply } from './BrandClient'
import type { ErrorHandler, RequestOptions } from './types'

type Reply<Data = unknown> = Promise<BrandReply<Data>>
type Params = Record<string, any>
type ParserGeetestParams = RequestOptions['parserGeetestParams']

/** The fields of a user record that the server encrypts for who asks with `encrypted`. */
const personal = {
  decodeList: [
    'phone',
    'bPhone',
    'email',
    'su.email',
    'su.phone',
    'su.emailDescription',
    'su.phoneDescription',
  ],
}

/** The brand's login, with its codes and tokens, and a few questions about the member. */
class ApiGeneral extends BrandClient {
  /**
   * Filled by the first call of `getInistance`, which the export below makes as the module loads;
   * later calls get the same client.
   */
  private static instance?: ApiGeneral
  static getInistance(): ApiGeneral {
    ApiGeneral.instance ??= new ApiGeneral()
    return ApiGeneral.instance
  }

  // Signing in

  accountLogin(params: Params, needFingerPrint?: boolean): Reply<HostUser> {
    return this.post('/user/login2', params, { needFingerPrint })
  }
  smsLogin(params: Params, needFingerPrint?: boolean): Reply<HostUser> {
    // `encodeList` names fields of the request, whereas the `decodeList` in `personal` names
    // fields of the reply.
    const options = { needFingerPrint, encodeList: ['phone'], ...personal }
    // Set after the spread, so it wins over a value in `params`, and the caller's record stays as
    // it was.
    return this.post('/user/smsLogin', { ...params, encrypted: true }, options)
  }
  autoRlu(params: Params, needFingerPrint?: boolean): Reply<HostUser> {
    return this.post('/user/rlu', { ...params, encrypted: true }, { needFingerPrint, ...personal })
  }
  /**
   * The service is a parameter here, so a caller can have the code sent by another family; leaving
   * it out means 'authlogin'.
   */
  smscode(params: Params, needFingerPrint?: boolean, domainCode = 'authlogin'): Reply {
    return this.post('/smscode', params, { needFingerPrint, domainCode, encodeList: ['phone'] })
  }
  /** Whoever calls tells of a failure. */
  updatePw(params: Params, needFingerPrint?: boolean): Reply {
    return this.post('/user/smsPwd2', params, { needFingerPrint, showError: false })
  }
  /**
   * Sends either `domain` or `domainCode`, not both: with an address from the caller the code is
   * left out, and with none, or an empty one, 'authlogin' is used.
   */
  startCaptcha(params: Params, domain?: string): Reply {
    return this.get('/svc/startCaptcha', params, {
      ...(domain ? { domain } : { domainCode: 'authlogin' }),
      apiName: 'api',
      showBusy: false,
    })
  }

  // Signing in with the account of another app

  lappLogin(code: string): Reply<HostUser> {
    // Shares its path with `wxLappLogin`, but sends the code alone: no app id, no `encrypted`, and
    // so no list of fields to decrypt.
    return this.post('/wx/lapp/login', { code })
  }
  wxLappLogin(
    code: string,
    needFingerPrint?: boolean,
    parserGeetestParams?: ParserGeetestParams,
    errorHandler?: ErrorHandler,
    zriz?: string,
  ): Reply<HostUser> {
    // `md5appid` is undefined when the configuration has no `login`; the request is sent all the
    // same, unlike in `fetchUnionid`.
    const params = { code, md5appid: env.configs.login?.md5appid, encrypted: true }
    // The header is added only for a `zriz` that is not empty.
    return this.post('/wx/lapp/login', params, {
      domainCode: 'authlogin',
      headers: zriz ? { zriz } : undefined,
      needFingerPrint,
      parserGeetestParams,
      errorHandler,
      ...personal,
    })
  }
  async wxLappPhone(token: string, encryptedData: string, iv: string, needFingerPrint?: boolean): Reply {
    const md5appid = env.configs.login?.md5appid
    return this.post('/wx/lapp/phone', { token, iv, encryptedData, md5appid }, { needFingerPrint })
  }
  /** Leaves `encrypted` set in the caller's record. */
  wxLappUserInfoLogin(params: Params = {}): Reply<HostUser> {
    // Written into the record itself and not a copy, so a caller that uses the record again sends
    // the flag there too.
    params.encrypted = true
    return this.post('/wx/lapp/user', params, personal)
  }
  zfbLappLogin(
    ac: string,
    needFingerPrint?: boolean,
    parserGeetestParams?: ParserGeetestParams,
  ): Reply<HostUser> {
    const options = { needFingerPrint, parserGeetestParams, ...personal }
    return this.post('/zfb/lapp/login', { encrypted: true, ac }, options)
  }
  zfbLappPhone(token: string, encryptedData: string, needFingerPrint?: boolean): Reply {
    return this.post('/zfb/lapp/phone', { token, encryptedData }, { needFingerPrint })
  }
  async ttLappLogin(
    code: string,
    needFingerPrint?: boolean,
    parserGeetestParams?: ParserGeetestParams,
  ): Reply<HostUser> {
    const md5appid = env.configs.login?.md5appid
    const options = { needFingerPrint, parserGeetestParams, ...personal }
    return this.post('/thirdParty/douyin/loginByCode', { code, md5appid, encrypted: true }, options)
  }
  async ttLappPhone(token: string, encryptedData: string, iv: string, needFingerPrint?: boolean): Reply {
    const md5appid = env.configs.login?.md5appid
    const params = { token, iv, encryptedData, md5appid }
    return this.post('/thirdParty/douyin/loginByEncryptedData', params, { needFingerPrint })
  }
  /** Nothing when the app has no id at the login services. */
  async fetchUnionid(code: string): Promise<BrandReply | undefined> {
    const md5appid = env.configs.login?.md5appid
    // Returns before any request, so callers must allow for undefined as well as for a reply.
    if (!md5appid) return
    const silently = { showBusy: false, showError: false }
    return this.post('/common/lapp/uid', { code, md5appid }, { domainCode: 'authlogin', ...silently })
  }

  // The signed-in user

  getUserByToken(token: string): Reply<HostUser> {
    return this.get('/user/token', { token, encrypted: true }, { domainCode: 'authlogin', ...personal })
  }
  tokenValid(token: string, errorHandler?: ErrorHandler): Reply {
    // Asks for no busy sign and no error message, so what the user sees of a failure is up to the
    // `errorHandler` or the caller.
    return this.post('/user/token/valid', { token }, { errorHandler, showBusy: false, showError: false })
  }
  /**
   * The options stand before the token, so a caller with a token but no options passes undefined
   * or {} between them. `userLogout(id)` goes to 'authlogin', `userLogout(id, { useMicroService:
   * true })` to 'micro'.
   */
  userLogout(openid: string, { useMicroService = false } = {}, token?: string): Reply {
    return this.post(
      '/user/logout',
      { openid, token },
      { domainCode: useMicroService ? 'micro' : 'authlogin' },
    )
  }
  /** Parts the account from that of another app. */
  unbind3rd(openid: string, { useMicroService = false } = {}, token?: string): Reply {
    return this.post(
      '/user/ub3rd',
      { openid, token },
      { domainCode: useMicroService ? 'micro' : 'authlogin' },
    )
  }

  // The member

  /** A code that names the member at a till, and for how long. */
  membercode(token: string, errorHandler?: ErrorHandler): Reply<{ code: string; validSeconds?: number }> {
    const silently = { showBusy: false, showError: false }
    return this.get('/v2/crm/membercode/dynamic', { token }, { errorHandler, ...silently })
  }
  /**
   * Differs from `membercode` in more than the path: it names the service 'auth' and leaves the
   * busy sign and the error message as the client has them.
   */
  membercodeOld(token: string, errorHandler?: ErrorHandler): Reply {
    return this.get('/crm/membercode/dynamic', { token }, { errorHandler, domainCode: 'auth' })
  }
  getCoupon(token: string): Reply<{ totalCount: number }> {
    // One page of at most 300 entries is asked for and no further page is fetched. The declared
    // reply promises only `totalCount`, so don't take the length of a list for the number of
    // coupons.
    const params = { token, couponStatus: '1', pageNum: 1, pageSize: 300 }
    // Only the busy sign is turned off here; `getKGold` turns off the error message too.
    return this.get('/crm/queryCouponByUserCode', params, { showBusy: false })
  }
  getKGold(token: string): Reply {
    return this.get('/vgold/gold', { token }, { domainCode: 'appcommon', showBusy: false, showError: false })
  }
  /**
   * This and the next two differ only in the last part of the path.
   */
  zfbOrderListWd(token: string): Reply {
    return this.get('/mall/order/zfb/wd', { token })
  }
  zfbOrderListTs(token: string): Reply {
    return this.get('/mall/order/zfb/ts', { token })
  }
  zfbOrderListWs(token: string): Reply {
    return this.get('/mall/order/zfb/ws', { token })
  }

  cities(): Reply {
    return this.get('/common/cities')
  }
}

export const apiGeneral = ApiGeneral.getInistance()
