import { env } from '@/common/base-core/env'
import type { ApiError, RequestOptions, ShowBusy } from './types'
import { ZrsApi } from './ZrsApi'

type Params = RequestOptions['params']
/** Unless `showBusy` and `showError` are off, the customer waits behind a mask and reads of a failure. */
type CallOptions = Partial<RequestOptions>

/**
 * What the clients of the services have in common. A client names its host and how its replies tell of a
 * failure, and then has one method for each thing that can be asked of the server:
 *
 *     near = (place: Position) => this.get<Stores>('/stores/near', place, { domainCode: 'store' })
 */
export abstract class ServiceClient {
  private client?: ZrsApi

  /** Asked when the first request is sent. */
  protected abstract host(): string
  /** A failed reply as an error; null for any other. */
  protected abstract checkError(body: any): ApiError | null

  exec<Body = unknown>(
    options: RequestOptions,
    schema?: unknown,
    showBusy?: ShowBusy,
    disableErrTip?: boolean,
  ): Promise<Body> {
    this.client ??= new ZrsApi(this.host())
    const request = { ...options, apiName: options.apiName ?? env.configs.defaultApiName }
    const checkError = options.checkError ?? ((body: unknown) => this.checkError(body))
    return this.client.execWithGee<Body>(request, checkError, schema, showBusy, disableErrTip)
  }

  protected get<Body = unknown>(url: string, params?: Params, options?: CallOptions): Promise<Body> {
    return this.ask({ type: 'GET', url, params, ...options })
  }
  protected post<Body = unknown>(url: string, params?: Params, options?: CallOptions): Promise<Body> {
    return this.ask({ type: 'POST', url, params, ...options })
  }

  private ask<Body>({ showBusy = true, showError = true, ...options }: RequestOptions): Promise<Body> {
    return this.exec<Body>(options, undefined, showBusy, !showError)
  }
}

/** The failure that a body speaks of in these three fields; services that are well say nothing, or 0. */
export function toApiError(code: unknown, desc?: string, data?: unknown): ApiError | null {
  const fine = code === undefined || code === null || code === '' || Number(code) === 0
  return fine ? null : { code: code as ApiError['code'], desc, data }
}
