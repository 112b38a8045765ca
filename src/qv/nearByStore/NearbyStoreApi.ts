import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import type { NearStoreReply } from './wire'

/** The older replies say "error", the newer ones "errCode". */
interface Failure {
  error?: ApiError['code']
  error_description?: string
  error_data?: unknown
  errCode?: ApiError['code']
  errMsg?: string
  errData?: unknown
}

interface Around {
  lat: number
  lon: number
  gbCityCode?: string
  channelId: string
  /** For one kind of store only. */
  storeType?: string
}

const common = { domainCode: 'appcommon' }

export class NearbyStoreApi extends ServiceClient {
  private static instance?: NearbyStoreApi
  static getInstance(): NearbyStoreApi {
    NearbyStoreApi.instance ??= new NearbyStoreApi()
    return NearbyStoreApi.instance
  }

  protected host = () => env.configs.baseDomain
  protected checkError = ({ error, errCode, ...rest }: Failure) =>
    toApiError(error, rest.error_description, rest.error_data) ??
    toApiError(errCode, rest.errMsg, rest.errData)

  getNearStore = (params: Around) => this.get<NearStoreReply>('/emap/getNearestStore', { ...params }, common)
  getNearShopByCity = (params: { cityName: string; storeType?: string }) =>
    this.get<NearStoreReply>('/emap/getByCityName', params, common)
}

export const nearbyStoreApi = NearbyStoreApi.getInstance()
