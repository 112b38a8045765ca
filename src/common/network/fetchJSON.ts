import { BaseApi } from './BaseApi'
import { decodeDataMiddleware, encodeDataMiddleware } from './middlewares/encodeData'
import { errorCheck } from './middlewares/errorCheck'
import { showBusy as showBusyMiddleware } from './middlewares/showBusy'
import type { CheckError, ErrorHandler, RequestOptions, ShowBusy } from './types'

const client = new BaseApi()
// The busy view is the first to hear of a reply: an error that the caller handles ends the chain.
for (const each of [encodeDataMiddleware, decodeDataMiddleware, errorCheck, showBusyMiddleware])
  client.use(each)

/** One call to an address as it is given: without signature, domain code or parameters added. */
export function fetchWithErrCode<Body = unknown>(
  url: string,
  options: Partial<RequestOptions> = {},
  timeout?: number,
  checkError?: CheckError,
  schemas?: unknown,
  showError?: boolean,
  showBusy?: ShowBusy,
  errorHandler?: ErrorHandler,
): Promise<Body> {
  return client.exec<Body>({
    ...options,
    url,
    timeout,
    checkError,
    schemas,
    showError,
    showBusy,
    errorHandler,
  })
}

const asJson: Partial<RequestOptions> = {
  method: 'GET',
  headers: { Accept: '*/*', 'Content-Type': 'application/json;charset=UTF-8' },
}

/** Reads a JSON file, such as a configuration on the resource host. */
export function fetchJSON<Content = unknown>(
  url: string,
  options: Partial<RequestOptions> = asJson,
  timeout = 5000,
  showError = true,
): Promise<Content> {
  return fetchWithErrCode<Content>(url, options, timeout, undefined, undefined, showError)
}
