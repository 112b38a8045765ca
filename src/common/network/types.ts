import type { GeetestConfig } from '@/common/geetest/types'
import type { HttpReply } from '@/platform/request'

/** A failure in the words of the server. */
export interface ApiError {
  code: string | number
  desc?: string
  data?: unknown
  /** The whole reply. */
  _origin?: unknown
  /** The failure is shown, and then the request resolves with this record. */
  disableThrowError?: boolean
  disableToast?: boolean
  [field: string]: unknown
}

/** What one reply, or one failure, comes to. */
export interface RequestResult {
  /** -1 success; else the HTTP status, -100 time-out, -101 other failure, -102 no network, -103 no JSON. */
  code: number | string
  message: string
  /** 0 silent, 1 shown to the customer. */
  action: { type: number }
  /** What the customer reads. */
  content: string
  /** The short cause beside the code; "-1" for none. */
  flag: string
  json: any
  isRuleError: boolean
  errorCode?: unknown
}

/** Reads a reply body; a record means that the call failed. */
export type CheckError = (body: any, result: RequestResult) => ApiError | false | null | undefined
/** Answers true for a failure that the caller deals with itself. */
export type ErrorHandler = (error: ApiError, url: string, result: RequestResult) => unknown
/** True shows the common mask; a function shows a view of its own and returns what hides it. */
export type ShowBusy = boolean | ((options: RequestOptions) => () => void)

export type AutoParamKey = 'tdid' | 'token' | 'unionid' | 'openid'
export interface AutoParam {
  key: AutoParamKey
  /** The parameter's name, when it is not the key. */
  mapping?: string
  /** The request is not sent without the value. */
  block?: boolean
}

/** One request: what the caller wants, and what is added on the way. */
export interface RequestOptions {
  /** For the brand client the path after host and API name, else the whole address. */
  url: string
  type?: string
  params?: Record<string, any>
  headers?: Record<string, string>
  body?: string | null
  /** 10 seconds when absent. */
  timeout?: number
  mode?: string

  /** The family of services that answers; its host and API name go before `domain` and `apiName`. */
  domainCode?: string
  domain?: string
  apiName?: string
  /** Signed with the credentials of the marketing services. */
  isMkt?: boolean
  customZrcts?: number

  /** Dotted paths of the reply's `data` that arrive encrypted. */
  decodeList?: string[]
  /** Dotted paths of the parameters that travel encrypted. */
  encodeList?: string[]
  autoParams?: (AutoParamKey | AutoParam)[]
  needTalkingDataId?: boolean

  checkError?: CheckError
  errorHandler?: ErrorHandler
  showError?: boolean
  showBusy?: ShowBusy
  disableToast?: boolean
  /** False leaves out the toast's second line. */
  showToastDescribe?: boolean
  /** The toast to show instead; nothing for none. */
  buildToastOption?(record: Partial<RequestResult>): Record<string, any> | undefined
  onErrorToast?(context: ReplyContext): void
  mockId?: string

  /** Sent with the phone's fingerprint, and through the risk check when the server asks for one. */
  needFingerPrint?: boolean
  geetestConfig?: GeetestConfig
  /** Risk codes are ordinary errors of this request. */
  unCheckGeeCode?: boolean
  /** Last changes to the request that is sent again after a passed check. */
  parserGeetestParams?(options: RequestOptions): RequestOptions | Promise<RequestOptions>

  /** Set by the engine: `type` in upper case. */
  method?: string
  /** Set by the brand client: `url` as the caller gave it. */
  path?: string
  /** Set by whoever signs: answers whether a refused request can be sent again with a better signature. */
  signAnew?(refusal: ReplyContext['rawResponse']): boolean
  /** Carried for callers that pass one; nothing reads it. */
  schemas?: unknown
}

export interface RequestContext {
  opt: RequestOptions
}
export interface ReplyContext extends RequestContext {
  response: RequestResult
  rawResponse: Pick<HttpReply, 'statusCode' | 'data' | 'header'>
}
export interface FailureContext extends RequestContext {
  e: any
  errorObj: RequestResult
}

/** Does its work and awaits `next`; one that returns without it ends the chain. */
export type Handler<Context> = (context: Context, next: () => Promise<void>) => Promise<void> | void

export interface HandlerSet {
  beforeExec?: Handler<RequestContext>
  /** Runs in reverse order of the list, as does `onError`. */
  afterExec?: Handler<ReplyContext>
  onError?: Handler<FailureContext>
}

/** Called anew for each request, so what it keeps belongs to that request. */
export type MiddlewareFn = (options: RequestOptions) => HandlerSet | undefined | null | false
export interface Middleware {
  name: string
  fn: MiddlewareFn
}
export type MiddlewareList = readonly (Middleware | MiddlewareFn | null | undefined)[]

/** Names the neighbour in the list; without one the middleware goes to the end. */
export interface Place {
  insertAfter?: string
  insertBefore?: string
}
