import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { deepClone } from '@/common/base-core/utilities/deepClone'
import type { Failure } from '@/common/network/replyErrors'
import { toApiError } from '@/common/network/ServiceClient'
import type { ApiError, Middleware, ReplyContext, RequestOptions } from '@/common/network/types'
import { ZrsApi } from '@/common/network/ZrsApi'
import { signIn } from './asMember'
import { baseAuth } from './baseAuth'
import type { User } from './users'

// The base of member services for callers outside. The app's own are `ServiceClient`s, which ask through `asMember`.

/** A login was over, and the customer has been asked to sign in anew. */
interface Relogin extends ApiError {
  reLogin: true
  userInfo: User | null
}

type Reply = Pick<ReplyContext, 'response' | 'opt'>

/** How these services say that a login is over, and what the customer reads then. */
export const reloginTerms = () => ({
  overCodes: ['1001', '1002', '121904', '121901', '121905', '121918', '400001', '400009', '521901'],
  alert: {
    title: '提示',
    content: '你的登录已过期，请重新登录',
    btnText: '确定',
    showTop3Dots: env.configs.businessName === 'zdk',
  },
})

/** Hands each reply to the step, which throws where the request is to fail. */
export const relogin = (step: (reply: Reply) => unknown): Middleware => ({
  name: 'relogin',
  fn: () => ({
    async afterExec({ response, opt }, next) {
      await step({ response, opt })
      await next()
    },
  }),
})

/** Calls once more for each new login, with its token, and `calls` times at most. */
async function withNewLogins<Options extends Partial<RequestOptions> | undefined, Result>(
  calls: number,
  options: Options,
  call: (copy: Options) => Promise<Result>,
): Promise<Result> {
  let token: string | undefined
  for (let failures = 1; ; failures++) {
    const copy = deepClone(options)
    if (token && copy?.params?.token) copy.params.token = token
    try {
      return await call(copy)
    } catch (error) {
      const { reLogin, userInfo } = Object(error) as Partial<Relogin>
      if (!reLogin || failures >= calls) throw error
      token = userInfo?.token
    }
  }
}

type Method = (...args: any[]) => Promise<unknown>

/** The same for a method of another class. */
export const retryonCatch =
  <Instance>(callsOf: (instance: Instance) => number) =>
  (_class: object, _name: string, method: TypedPropertyDescriptor<Method>): typeof method => ({
    ...method,
    value(this: Instance, options, ...others) {
      return withNewLogins(callsOf(this), options, (copy) => method.value!.call(this, copy, ...others))
    },
  })

export class BaseApi {
  get retryCount(): number {
    return 3
  }
  get baseUrl(): string {
    return env.configs.baseDomain
  }
  get errorCodeList(): string[] {
    return reloginTerms().overCodes
  }

  zrsApi?: ZrsApi
  /** The customer is being asked. */
  _isOpen = false

  initZrsApi(): ZrsApi {
    if (!this.zrsApi) {
      this.zrsApi = new ZrsApi(this.baseUrl)
      this.zrsApi.use(
        relogin((reply) => this.login(reply)),
        { insertBefore: 'showBusy' },
      )
    }
    return this.zrsApi
  }

  defaultShowBusy(): () => void {
    return layoutService.showLoading()
  }

  checkError({ errCode, errMsg, errData }: Failure): ApiError | null {
    return toApiError(errCode, errMsg, errData)
  }

  beforeSend(options: RequestOptions): RequestOptions {
    return options
  }

  /** One question, however many requests fail meanwhile. It ends the login that is over. */
  async awaitlogin(): Promise<User | null> {
    this._isOpen = true
    try {
      return await signIn(reloginTerms().alert)
    } finally {
      this._isOpen = false
    }
  }

  async login({ response, opt }: Reply): Promise<void> {
    const body: Failure = response.json ?? {}
    if (!this.errorCodeList.some((code) => code === body.errCode)) return
    const sent = opt.params?.token
    const user = await baseAuth.getUser()
    // What was sent with the login before is refused late: the new one holds.
    const userInfo = sent && user?.token && user.token !== sent ? user : await this.awaitlogin()
    throw { ...this.checkError(body), reLogin: true, userInfo }
  }

  exec<Body = unknown>(options: RequestOptions, schema?: unknown, showBusy = false, disableErrTip = false) {
    return withNewLogins(this.retryCount, options, (copy) =>
      this.initZrsApi().execWithGee<Body>(
        this.beforeSend(copy),
        (body) => this.checkError(body),
        schema,
        showBusy && (() => this.defaultShowBusy()),
        disableErrTip,
      ),
    )
  }
}
