import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from './ServiceClient'
import type { RequestOptions, ShowBusy } from './types'

/** The marketing services, which sign with credentials of their own. */
class ApiMkt extends ServiceClient {
  private static instance?: ApiMkt
  static getInistance(): ApiMkt {
    ApiMkt.instance ??= new ApiMkt()
    return ApiMkt.instance
  }

  protected host = () => env.configs.mktDomain
  protected checkError = (body: any) => toApiError(body.error, body.error_description, body.error_data)

  override exec<Body = unknown>(
    options: RequestOptions,
    schema?: unknown,
    showBusy?: ShowBusy,
    disableErrTip?: boolean,
  ): Promise<Body> {
    return super.exec<Body>({ ...options, isMkt: true }, schema, showBusy, disableErrTip)
  }
}

export const apiMkt = ApiMkt.getInistance()
