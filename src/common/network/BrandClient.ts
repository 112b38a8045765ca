import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from './ServiceClient'
import type { ApiError } from './types'

export interface BrandReply<Data = unknown> {
  /** Absent, empty or 0 in every reply that reaches a caller. */
  errCode?: string | number
  errMsg?: string
  errData?: unknown
  data: Data
}

/** What the clients of the brand's own services have in common: one host, and one way to tell of a failure. */
export abstract class BrandClient extends ServiceClient {
  protected host = () => env.configs.baseDomain
  protected checkError = ({ errCode, errMsg, errData }: Partial<BrandReply>): ApiError | null =>
    toApiError(errCode, errMsg, errData)
}
