/*
 * Chooses at each call between the host's service for several brands and its single user, and runs
 * logins, sign-outs and token checks through the one chosen. The choice rests on two things:
 * whether the host offers the service, and a switch file whose last reading is kept in the
 * instance. Most calls reuse that reading, while a login fetches the file again before it decides.
 * Logins started close together share one promise, and the token checks sign out or remove users
 * whose logins no longer hold.
 */
import { env } from '@/common/base-core/env'
import { unitedUserService, userService } from '@/common/base-core/hostServices'
import { eventTrigger } from '@/common/base-core/lifecycleHub'
import { BaseApi } from '@/common/network/BaseApi'
import { showLoadingIfLate } from '@/platform/feedback'
import { codeOf, HostAuth, halfScreenLogin, hostLogin, pageAtRest } from './HostAuth'
import { checkTokenByBrands, holdsLogin, type TokenCheck } from './tokenCheck'
import {
  ALL_BRANDS,
  asOptions,
  type LoginArgument,
  type LoginOptions,
  mainBrand,
  type SignedInUser,
  type User,
  type UsersByBrand,
} from './users'

const tag = '[base-auth:rn]'
const throughService = '[新SDK]'
const throughBridge = '[旧桥接]'

/** The host's one user cannot be written. */
function skipped(operation: string): false {
  console.log(tag, operation, `${throughBridge} 不可用，跳过`)
  return false
}

/** Logins that are asked for this soon after one another are one login. */
const sameLoginWithin = 2000

/**
 * The login of all the maker's brands. The host's service for several brands answers where it is there
 * and not switched off; otherwise the host's one user does.
 */
export class BaseAuth extends HostAuth {
  /**
   * Starts as true and returns to true when a reading fails, so the bridge is used until a file
   * has been read that allows the service.
   */
  _isUnitedLoginDisabled = true
  /**
   * Holds the latest reading, running or finished, so callers that come during it wait for the
   * same request.
   */
  _cmsConfigPromise: Promise<void> | null = null
  /**
   * The newest login while it runs. It is cleared once that login settles, whether it succeeds or
   * fails.
   */
  _loginPromise?: Promise<SignedInUser | null>
  /**
   * When the newest login started, in milliseconds, not when it ended.
   */
  _loginPromiseTime = 0

  /** Reads the switch; a finished reading counts until a login asks anew. */
  _ensureCmsConfig(force = false): Promise<void> {
    // The kept promise does not reject, because _fetchCmsConfig catches its own errors. A failed
    // reading is therefore kept like a good one, until the next login forces another.
    if (force || !this._cmsConfigPromise) this._cmsConfigPromise = this._fetchCmsConfig()
    return this._cmsConfigPromise
  }

  async _fetchCmsConfig() {
    try {
      // The random query makes each address a new one, so that no cache answers with an earlier
      // copy of the switches.
      const address = `${env.configs.ruleConfigHost}switchConfig/index.json?${Math.random()}`
      // `fetchJSON` would bring all of the app's feedback into the code that every first page waits for.
      const entries = await new BaseApi().exec({ url: address, timeout: 5000 })
      // Thrown into the catch below, so an answer of another shape counts as a failed reading.
      if (!Array.isArray(entries)) throw new Error('The login switches are no list.')
      // With several entries of this key the first one decides; empty entries in the list are
      // passed over.
      const entry = entries.find((each) => each?.key === 'backToOldLogin')
      // No entry leaves the service on, and so does the string 'false'. Any other value switches
      // it off: 'true', but also the boolean false or a missing value.
      this._isUnitedLoginDisabled = entry !== undefined && entry.value !== 'false'
    } catch (error) {
      console.warn(tag, 'The login switches could not be read.', error)
      // This also overrides an earlier good reading: a login that cannot fetch the file moves the
      // calls after it to the bridge.
      this._isUnitedLoginDisabled = true
    }
  }

  /**
   * Works from the last reading without waiting for one, so callers await _ensureCmsConfig first.
   * The host is asked anew each time.
   */
  get isNewLoginEnabled(): boolean {
    const offered = unitedUserService?.isEnabled() ?? false
    const enabled = offered && !this._isUnitedLoginDisabled
    console.log(
      `${tag} isNewLoginEnabled`,
      enabled,
      `(SDK=${offered}, Disabled=${this._isUnitedLoginDisabled})`,
    )
    return enabled
  }

  override async getIsNewLoginEnabled(): Promise<boolean> {
    await this._ensureCmsConfig()
    return this.isNewLoginEnabled
  }

  /** The service for several brands, when it is the one to ask. */
  private async service(operation: string) {
    // Undefined stands for the bridge, so callers need only test the result.
    const service = (await this.getIsNewLoginEnabled()) ? unitedUserService : undefined
    console.log(tag, operation, service ? throughService : throughBridge)
    return service
  }

  override async getUser(): Promise<User | null> {
    const service = await this.service('getUser')
    if (!service) return (await userService?.getUser()) ?? null
    const brand = mainBrand()
    return (await service.getUsersByBrands({ brands: [brand] }))?.[brand] ?? null
  }

  override async getUserByBrands(brands?: string[]): Promise<UsersByBrand | null> {
    const service = await this.service('getUserByBrands')
    // An empty list means the same as none: all brands.
    if (service) return service.getUsersByBrands({ brands: brands?.length ? brands : ALL_BRANDS })
    console.warn('[base-auth] RN getUserByBrands: unitedUserService 不可用，降级为单用户模式')
    // The inherited method calls this.getUser, which is the override above, so the choice is made
    // a second time there. It answers for the main brand only, and with null when the list leaves
    // that brand out.
    return super.getUserByBrands(brands)
  }

  override async login(options?: LoginArgument): Promise<SignedInUser | null> {
    // The customer has just tapped, and sees that something comes of it.
    const hide = showLoadingIfLate({ title: '加载中', mask: true })
    // The login waits for this request, which may take up to its timeout of 5000 ms. Since the
    // reading does not reject, the loading hint is taken away afterwards in any case.
    await this._ensureCmsConfig(true)
    hide()
    // Taken after the reading, so a slow switch file does not use up the two seconds.
    const now = Date.now()
    // A caller 1990 ms after the start joins the running login, and its own options are dropped;
    // one at 2000 ms starts another. No await may come between this test and the assignment below,
    // or two callers could both start a login.
    if (this._loginPromise && now - this._loginPromiseTime < sameLoginWithin) return this._loginPromise
    const running = this._doLogin(asOptions(options)).finally(() => {
      // A login that lasts longer than two seconds may have been followed by a newer one, whose
      // promise must stay when the older one ends.
      if (this._loginPromise === running) this._loginPromise = undefined
    })
    this._loginPromiseTime = now
    this._loginPromise = running
    return running
  }

  private async _doLogin(options: LoginOptions): Promise<SignedInUser | null> {
    const isPopup = options.pageType === 'popup'
    console.log(tag, 'login', isPopup ? '→ 半屏登录' : '→ 全屏登录')
    if (!isPopup) return this._fullLogin(options)
    // The half-screen login decides at once, on the switches that login has just read; the
    // full-screen one decides after its pause.
    return this.isNewLoginEnabled ? this._popupLoginNew(options) : this._popupLoginLegacy(options)
  }

  private async _popupLoginNew({ brand = '', brands, showSkipButton, onSkip }: LoginOptions) {
    // The two names cross over: the option brand goes out as bundleId, while brand in the request
    // is the first of brands and is left out when there is none.
    const request = {
      ...(brands?.[0] && { brand: brands[0] }),
      bundleId: brand,
      showSkipButton: showSkipButton !== false,
    }
    console.log(tag, 'popupLogin', throughService, '入参', request)
    const answer = await unitedUserService?.immediateLoginByBrand(request)
    console.log(tag, 'popupLogin', throughService, '结果', answer?.code)
    const code = codeOf(answer)
    if (code === 1) onSkip?.()
    // Any code but 0 ends here, a missing one too, since it parses to NaN. No full-screen login
    // follows, unlike in HostAuth.
    if (code !== 0) return null
    const user = this._formatLoginResult(answer?.data)
    eventTrigger('_onLoginSuccess', user)
    return user
  }

  private async _popupLoginLegacy(options: LoginOptions): Promise<SignedInUser | null> {
    console.log(tag, 'popupLogin', throughBridge, '入参', options)
    const answer = await halfScreenLogin(options)
    console.log(tag, 'popupLogin', throughBridge, '结果', answer?.code)
    const code = codeOf(answer)
    if (code === 1) options.onSkip?.()
    // The result is handed back without the sign-in event, which the other three ways of logging
    // in do trigger.
    return code === 0 ? (answer?.data ?? null) : null
  }

  private async _fullLogin(options: LoginOptions): Promise<SignedInUser | null> {
    await pageAtRest()
    return this.isNewLoginEnabled ? this._fullLoginNew(options) : this._fullLoginLegacy()
  }

  private async _fullLoginNew({ brands }: LoginOptions): Promise<SignedInUser | null> {
    const request = brands?.[0] ? { brand: brands[0] } : {}
    console.log(tag, 'fullLogin', throughService, '入参', request)
    const answer = await unitedUserService?.loginByBrand(request)
    const user = this._formatLoginResult(answer?.data)
    console.log(tag, 'fullLogin', throughService, '结果', user?.brandList)
    // A login that brought no user is not announced.
    if (user) eventTrigger('_onLoginSuccess', user)
    return user
  }

  private async _fullLoginLegacy(): Promise<SignedInUser | null> {
    console.log(tag, 'fullLogin', throughBridge, '入参', {})
    // hostLogin triggers the sign-in event itself; doing it here as well would announce the login
    // twice.
    const user = await hostLogin()
    console.log(tag, 'fullLogin', throughBridge, '结果', Boolean(user))
    return user
  }

  /** The main brand's user, with every brand's own record under its code. */
  _formatLoginResult(users?: UsersByBrand | null): SignedInUser | null {
    if (!users || typeof users !== 'object') return null
    const brand = mainBrand()
    // Only a warning: the other brands' records are still returned, but then no token or user
    // fields lie at the top.
    if (!users[brand]) console.warn(`${tag} _formatLoginResult: 主品牌用户信息不存在`, brand)
    // Users { QV: a, ZDK: b } with main brand QV become a's fields, then QV and ZDK with their
    // records, and brandList ['QV', 'ZDK']. The records are spread last, so a field of a named
    // like a brand gives way. Brands without a record are left out of brandList.
    return { ...users[brand], ...users, brandList: Object.keys(users).filter((each) => users[each]) }
  }

  override async logout(): Promise<unknown> {
    const service = await this.service('logout')
    // Announced before the host is asked, so listeners hear of the sign-out even if the host's
    // part then fails.
    eventTrigger('_onLoginout')
    return service ? service.logout({}) : userService?.logout()
  }

  override async setUser(user?: User | null): Promise<unknown> {
    // No user means nothing is written and the answer is false; it does not sign anybody out.
    return user ? this.store('setUser', mainBrand(), user) : false
  }

  async updateUserByBrand(brand?: string, user?: User | null): Promise<unknown> {
    // Stricter than setUser: the record must also carry a token.
    return brand && user?.token ? this.store('updateUserByBrand', brand, user) : false
  }

  private async store(operation: string, brand: string, user: User): Promise<unknown> {
    const service = await this.service(operation)
    return service ? service.setUserByBrand({ brand, user }) : skipped(operation)
  }

  override async removeUserBySubBrand({ brand }: { brand: string }): Promise<unknown> {
    const service = await this.service('removeUserBySubBrand')
    return service ? service.removeUserBySubBrand({ brand }) : skipped('removeUserBySubBrand')
  }

  checkTokenByBrands(tokens: Record<string, string>): Promise<TokenCheck> {
    console.log(tag, 'checkTokenByBrands', throughService)
    // The bare name is the imported function, not this method, so this does not call itself.
    return checkTokenByBrands(tokens)
  }

  async checkToken(): Promise<boolean> {
    // The callback lets the check end a login that does not hold; it goes through this class's
    // logout, which announces it.
    return holdsLogin(await this.getUser(), () => this.logout())
  }

  async getUserWithCheck(): Promise<User | null> {
    // The user is read again after the check, so the answer is whoever the host has by then.
    return (await this.checkToken()) ? this.getUser() : null
  }

  /** The users whose logins still hold; without the main brand's, nobody is signed in. */
  async getUserByBrandsWithCheck(brands?: string[]): Promise<UsersByBrand | null> {
    try {
      const users = await this.getUserByBrands(brands)
      // Users without a token are not sent to the check. If none has a token, the answer is null
      // and nothing is sent.
      const tokens = Object.entries(users ?? {}).flatMap(([brand, user]) =>
        user?.token ? [[brand, user.token] as const] : [],
      )
      if (tokens.length === 0) return null
      const check = await this.checkTokenByBrands(Object.fromEntries(tokens))
      const main = mainBrand()
      // A main brand that the check does not mention counts as still signed in; only an entry that
      // is not valid signs everybody out.
      if (main in check && !check[main]?.valid) {
        await this.logout()
        return null
      }
      // Taken from the check and not from the users, so a brand it says nothing of stays. For {
      // QV: valid, ZDK: not valid } only ZDK is removed.
      const expired = Object.keys(check).filter((brand) => !check[brand]?.valid)
      await Promise.all(expired.map((brand) => this.removeUserBySubBrand({ brand })))
      // Built from the users read at the start, without asking the host again after the removals.
      return Object.fromEntries(Object.entries(users ?? {}).filter(([brand]) => !expired.includes(brand)))
    } catch (error) {
      // A removal or sign-out that fails ends here as well. The caller gets null, yet this branch
      // signs nobody out.
      console.error('[getUserByBrandsWithCheck] 校验失败:', error)
      return null
    }
  }

  override directLogin(): false {
    return false
  }
}
