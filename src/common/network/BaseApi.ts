import { traits } from '@/common/base-core/traits'
import { LostCode } from '@/platform/LostCode'
import { request } from '@/platform/request'
import { compose, extractMiddleware, insertMiddleware } from './middlewareChain'
import { commonErrorProcess, commonResProcess } from './requestResult'
import type {
  FailureContext,
  HandlerSet,
  Middleware,
  MiddlewareFn,
  MiddlewareList,
  Place,
  ReplyContext,
  RequestContext,
  RequestOptions,
  RequestResult,
} from './types'

const defaultHeaders = {
  Accept: '*/*',
  'Content-Type': 'application/json',
  'Cache-Control': 'no-cache',
}

/** A copy of plain records and lists all the way down; whatever else they hold is shared. */
function deepCopy<Value>(value: Value): Value {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map(deepCopy) as Value
  if (Object.getPrototypeOf(value) !== Object.prototype) return value
  const copy = { ...value }
  for (const key in copy) copy[key] = deepCopy(copy[key])
  return copy
}

type UseFunction = (list: MiddlewareList) => MiddlewareList

/**
 * The engine under every HTTP call: completes the options, runs the middlewares around one call, and
 * answers with the body of the reply.
 */
export class BaseApi {
  /** Adds the middlewares that every instance runs after its own. */
  static staticUseFunc: UseFunction = (list) => list

  oriMiddleware: MiddlewareList = []
  _middleCache?: [effective: MiddlewareList, madeWith: UseFunction, madeOf: MiddlewareList]

  static use(middleware: Middleware | MiddlewareFn, place?: Place) {
    const previous = BaseApi.staticUseFunc
    BaseApi.staticUseFunc = (list) => insertMiddleware(previous(list), middleware, place)
  }

  use(middleware: Middleware | MiddlewareFn, place?: Place) {
    this.oriMiddleware = insertMiddleware(this.oriMiddleware, middleware, place)
  }

  getMiddlewareWithCache(): MiddlewareList {
    const { staticUseFunc } = BaseApi
    const [effective, madeWith, madeOf] = this._middleCache ?? []
    if (effective && madeWith === staticUseFunc && madeOf === this.oriMiddleware) return effective
    const made = staticUseFunc(this.oriMiddleware)
    this._middleCache = [made, staticUseFunc, this.oriMiddleware]
    return made
  }

  beforeExec(sets: HandlerSet[], context: RequestContext) {
    return compose(extractMiddleware(sets, { key: 'beforeExec' }))(context)
  }

  willExec(options: RequestOptions) {
    options.body ??= options.method === 'POST' ? JSON.stringify(options.params) : null
  }

  afterExec(sets: HandlerSet[], context: ReplyContext) {
    return compose(extractMiddleware(sets, { key: 'afterExec', reverse: true }))(context)
  }

  onError(sets: HandlerSet[], context: FailureContext) {
    const passOn = ({ e }: FailureContext) => {
      throw e
    }
    return compose([...extractMiddleware(sets, { key: 'onError', reverse: true }), passOn])(context)
  }

  commonOptProcess(options: RequestOptions): RequestOptions {
    const completed = traits.requestsChangeCallerOptions ? options : deepCopy(options)
    completed.method = (options.type || options.method || 'GET').toUpperCase()
    completed.headers = withDefaults(options.headers)
    return completed
  }

  /** Sends the request and answers with the body of the reply. */
  async exec<Body = unknown>(options: RequestOptions): Promise<Body> {
    const opt = this.commonOptProcess(options)
    const sets = this.getMiddlewareWithCache().flatMap(
      (each) => (typeof each === 'function' ? each(opt) : each?.fn(opt)) || [],
    )
    let response: RequestResult | undefined
    let isPrepared = false
    try {
      await this.beforeExec(sets, { opt })
      this.willExec(opt)
      isPrepared = true
      let rawResponse = await send(opt)
      if (rawResponse.statusCode === 401 && opt.signAnew?.(rawResponse)) rawResponse = await send(opt)
      response = commonResProcess(rawResponse)
      await this.afterExec(sets, { response, rawResponse, opt })
    } catch (e) {
      // What a middleware refuses beforehand is the caller's to tell; code that did not come is a lost network.
      if (!isPrepared && !(e instanceof LostCode)) throw e
      await this.onError(sets, { e, errorObj: commonErrorProcess(e), opt })
    }
    return response?.json
  }
}

/** A header's name counts in any case: a caller's own must not travel beside the default one. */
function withDefaults(given: Record<string, string> = {}): Record<string, string> {
  const names = Object.keys(given).map((name) => name.toLowerCase())
  const missing = Object.entries(defaultHeaders).filter(([name]) => !names.includes(name.toLowerCase()))
  return { ...Object.fromEntries(missing), ...given }
}

function send({ url, body, headers, method, timeout = 10_000, mode }: RequestOptions) {
  return request({ url, data: body, header: headers, method, timeout, dataType: 'text', mode })
}
