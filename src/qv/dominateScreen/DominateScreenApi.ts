import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { RemainingReply, Takeover, TakeoverReply } from './wire'

interface Failure {
  error?: string | number
  error_description?: string
  error_data?: unknown
}

const service = { apiName: 'map_dominate_screen', isMkt: true, showError: false }

class DominateScreenApi extends ServiceClient {
  protected host = () => env.configs.mktDomain
  protected checkError = ({ error, error_description, error_data }: Failure) =>
    toApiError(error, error_description, error_data)

  /** How often the member may still greet somebody. */
  remaining = (visit: { token: string; cid: string }) =>
    this.get<RemainingReply>('/screen/remain', visit, { ...service, showBusy: false })
  takeOver = (greeting: Takeover & { token: string }) =>
    this.post<TakeoverReply>('/screen/take', { ...greeting }, service)
}

export const dominateScreenApi = new DominateScreenApi()
