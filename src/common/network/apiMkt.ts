import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from './ServiceClient'
import type { ApiError, RequestOptions, ShowBusy } from './types'

/** How the marketing services tell of a failure. */
export interface MktFailure {
  error?: string | number | null
  error_description?: string
  error_data?: unknown
}

/** The marketing services, which sign with credentials of their own; the campaigns' clients stand on it. */
export class ApiMkt extends ServiceClient {
  protected host = () => env.configs.mktDomain
  protected checkError = ({ error, error_description, error_data }: MktFailure): ApiError | null =>
    toApiError(error, error_description, error_data)

  override exec<Body = unknown>(
    options: RequestOptions,
    schema?: unknown,
    showBusy?: ShowBusy,
    disableErrTip?: boolean,
  ): Promise<Body> {
    return super.exec<Body>({ ...options, isMkt: true }, schema, showBusy, disableErrTip)
  }
}

export const apiMkt = new ApiMkt()
