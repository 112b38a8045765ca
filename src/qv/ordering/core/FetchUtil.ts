import { layoutService } from '@/common/base-core/layoutService'
import { hostAddress } from '@/common/network/deployment'
import { commonErrorProcess } from '@/common/network/requestResult'
import { TIPS_1 } from '@/common/network/texts'
import type { RequestOptions, RequestResult } from '@/common/network/types'
import { ZrsApi } from '@/common/network/ZrsApi'
import type { OrderingCalls, OrderingReply } from '@/qv/ordering/wire/calls'
import type { WireCart } from '@/qv/ordering/wire/cart'
import { LOADING_TYPE } from './constants'
import { DataControl } from './DataControl'
import { createShowBusy } from './loading/loadingService'
import { currentAsker, learnCustomer, renewLogin } from './orderingLogin'
import { isRiskCode, RiskControl } from './RiskControl'
import { isLoginFailure, REQUEST_FAILED, TIME_OUT } from './replyCodes'
import { toRuleError } from './ruleError'

type AnyReply = OrderingReply<unknown>

export interface CallOptions {
  /** The customer waits behind the ordering loading. */
  loading?: boolean
  /** Answers true for a failure that the caller deals with itself; no tip is shown for it. */
  errorHandler?: (reply: AnyReply) => boolean
  hideTip?: boolean
  /** Dotted paths of the parameters that travel encrypted. */
  encodeList?: string[]
  isNeedPortalSource?: boolean
  notNeedCommonParams?: boolean
  /** Sent with the phone's fingerprint from the first try. */
  needFingerPrint?: boolean
  /** The number of a change, which is made once however often it is sent. */
  requestId?: string
  /** A login that is over is the caller's to deal with. */
  checkLogin?: boolean
}

export interface Request extends CallOptions {
  type: 'GET' | 'POST'
  url: string
  params?: object
  /** The host to ask, if not that of the ordering service. */
  domain?: string
}

const client = new ZrsApi()
let hearReply: ((reply: AnyReply) => void) | undefined

const geetestConfig: RequestOptions['geetestConfig'] = {
  codeMap: RiskControl.riskCodeMap,
  getEventId: (reply) => reply?.eventId || reply?.data?.data,
}

/** The engine has codes of its own for a time-out and for no network. */
const networkCodes: Record<string, number | undefined> = { '-100': TIME_OUT, '-102': REQUEST_FAILED }

function failureReply(error: unknown): AnyReply {
  const isResult = typeof error === 'object' && error !== null && 'isRuleError' in error
  const { code, content } = isResult ? (error as RequestResult) : commonErrorProcess(error)
  return { code: networkCodes[code] ?? Number(code), msg: content }
}

const UNREADABLE = -103

/** A cart that does not say which it is, where and when would take the place of a good one. */
function hasBrokenCart(data: unknown): boolean {
  const cart = (data as { cart?: Partial<WireCart> } | null | undefined)?.cart
  return Boolean(cart && !(cart.id && cart.store && cart.time))
}

function asReply(body: Partial<AnyReply> | null): AnyReply {
  if (hasBrokenCart(body?.data)) return { code: UNREADABLE, msg: TIPS_1 }
  return body?.code === undefined
    ? { ...body, code: body?.data ? 0 : UNREADABLE, msg: TIPS_1 }
    : { ...body, code: Number(body.code) }
}

/** One try, with the risk check that the server may ask for. */
async function send(request: Request): Promise<AnyReply> {
  const { type, url, domain = hostAddress('ordering'), encodeList, needFingerPrint, requestId } = request
  let stopped: AnyReply | undefined
  const stopAtRisk = (body: AnyReply) => {
    stopped = isRiskCode(body.code) ? body : undefined
    return stopped && { ...stopped }
  }
  try {
    await DataControl.loadDeviceId()
    const common = request.notNeedCommonParams
      ? {}
      : DataControl.apiCommonParams({ portalSource: request.isNeedPortalSource, portalType: true })
    const params = { ...common, ...request.params, ...(requestId && { requestId }) }
    const options = { type, url, domain, params, encodeList, needFingerPrint, geetestConfig }
    const showBusy = createShowBusy(request.loading && LOADING_TYPE)
    return asReply(await client.execWithGee(options, stopAtRisk, undefined, showBusy, true))
  } catch (error) {
    if (!stopped) return failureReply(error)
    if (!needFingerPrint) return send({ ...request, needFingerPrint: true })
    // The try after a passed check may fail on its way like any other; else the check was not passed.
    const gotNoAnswer = typeof error === 'object' && error !== null && 'errMsg' in error
    return gotNoAnswer ? failureReply(error) : asReply(stopped)
  }
}

/** Tells the customer of a failure in the server's words, unless the risk check has done so itself. */
export function tellFailure(reply: AnyReply) {
  const error = toRuleError(reply)
  if (error && 'flag' in error)
    layoutService.toast({ message: error.content || TIPS_1, describe: error.flag, position: 'middle' })
}

function showTip(reply: AnyReply, { errorHandler, hideTip, checkLogin }: Request) {
  if (reply.code === 0 || hideTip || errorHandler?.(reply) === true) return
  if (!checkLogin || !isLoginFailure(reply.code)) tellFailure(reply)
}

/**
 * The way to the ordering service. A call never fails: a refusal, a time-out and a lost connection are replies
 * whose `code` is not 0, of which the customer has been told unless the caller said that it would.
 */
export const FetchUtil = {
  async exec<Data>(request: Request): Promise<OrderingReply<Data>> {
    await learnCustomer()
    const asker = currentAsker()
    let reply = await send(request)
    let isGivenUp = false
    if (isLoginFailure(reply.code) && !request.checkLogin) {
      const renewed = await renewLogin(reply.code, asker).catch((error) =>
        console.error('The login was not renewed.', error),
      )
      if (renewed) reply = await send(request)
      isGivenUp = Boolean(asker.token) && !currentAsker().token
    }
    hearReply?.(reply)
    // Whoever has just closed the login knows.
    if (!isGivenUp) showTip(reply, request)
    return reply as OrderingReply<Data>
  },

  post<Path extends keyof OrderingCalls>(
    url: Path,
    params: OrderingCalls[Path]['params'],
    options?: CallOptions,
  ) {
    return FetchUtil.exec<OrderingCalls[Path]['reply']>({ type: 'POST', url, params, ...options })
  },

  /** For the one who keeps the server's clock and environment. */
  onReply(listener: (reply: AnyReply) => void) {
    hearReply = listener
  },
}
