import { eventTrigger } from '@/common/base-core/lifecycleHub'
import type { ErrorHandler, RequestOptions } from '@/common/network/types'
import { hideLoading } from '@/platform/feedback'
import { geetestVerify } from './geetestVerify'
import { StoppedByRisk } from './StoppedByRisk'
import type { CheckResult, CodeMap, GeetestConfig, RiskFailure } from './types'

/** 60 slide captcha, 61 text captcha, 80 SMS; 99, 100 and 101 are refusals. */
const defaultCodeMap: CodeMap = {
  60: '5910060',
  61: '5910061',
  80: '5910080',
  99: '5910099',
  100: '5910100',
  101: '5910101',
}

/** Where a request goes again after its check; an SMS code is checked by the service itself. */
function pathAfterCheck(codeMap: CodeMap) {
  return (path: string, code: string | number) =>
    String(code) === String(codeMap[80]) ? path : `/svc/to${path}`
}

function phoneOf(options: RequestOptions, eventId: unknown): string {
  return options.params?.phone || (typeof eventId === 'string' && /_(1\d{11})$/.exec(eventId)?.[1]) || ''
}

/**
 * Sends a request that risk control may stop. When it does, the customer is put to the check that it asks
 * for, and the request is sent once more with the result. Without a result it fails with `StoppedByRisk`.
 */
export async function geetestExec<Options extends RequestOptions, Rest extends unknown[], Body>(
  options: Options,
  rest: [...Rest],
  fingerprint: string,
  containerVersion: string,
  send: (options: Options, ...rest: Rest) => Promise<Body>,
  config: GeetestConfig = {},
): Promise<Body> {
  const {
    codeMap = defaultCodeMap,
    customFirstHeaders = (headers) => headers,
    customSecondtHeaders = (headers) => headers,
    customGeeParams = (result) => result,
    customUrl = pathAfterCheck(codeMap),
    getErrorCode = (error) => error?.code,
    getEventId = (error) => error?.data?.data,
  } = config
  eventTrigger('_geetestOnStart', options, rest, fingerprint, containerVersion, send, config)

  const headers = () => ({ ...options.headers, rcsdcid: fingerprint, rcsav: containerVersion })
  const codes = new Set(Object.values(codeMap).map(String))
  const isRisk = (error: unknown) => !options.unCheckGeeCode && codes.has(String(getErrorCode(error)))
  /** A risk error is neither shown nor given to the caller: the check comes first. */
  const guard: ErrorHandler = (error, ...more) => {
    if (!isRisk(error)) return options.errorHandler?.(error, ...more)
    error.disableToast = true
    throw error
  }

  async function sendAgain(code: string | number, result: CheckResult): Promise<Body> {
    const checked: Options = {
      ...options,
      url: customUrl(options.url, code),
      params: { ...options.params, ...customGeeParams(result) },
      headers: customSecondtHeaders(headers()),
    }
    const last = options.parserGeetestParams ? await options.parserGeetestParams(checked) : checked
    return send(last as Options, ...rest)
  }

  try {
    return await send({ ...options, headers: customFirstHeaders(headers()), errorHandler: guard }, ...rest)
  } catch (error) {
    if (!isRisk(error)) throw error
    const code = getErrorCode(error) as string | number
    const eventId = getEventId(error as RiskFailure | undefined)
    return new Promise<Body>((resolve, reject) => {
      geetestVerify({
        code,
        codeMap,
        resData: error,
        eventId,
        phone: phoneOf(options, eventId),
        config,
        async resultCallback(result = {}, onSuccess, onFail) {
          if (result.errorMsg) {
            hideLoading()
            eventTrigger('_geetestOnError', result.errorMsg)
            reject(new StoppedByRisk(result.errorMsg, code))
            return
          }
          try {
            const reply = await sendAgain(code, result)
            onSuccess?.(reply)
            eventTrigger('_geetestOnSuccess')
            resolve(reply)
          } catch (failure) {
            onFail?.(failure)
            eventTrigger('_geetestOnError', failure)
            reject(failure)
          }
        },
      }).catch(reject)
    })
  }
}
