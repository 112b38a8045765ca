import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { ServiceClient } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import type { ChatCodeReply } from './wire'

interface Failure {
  error?: ApiError['code'] | null
  error_description?: string
  error_data?: unknown
}

/** The service behind the chat groups of the stores. */
export class StoreQrCodeApi extends ServiceClient {
  private static instance?: StoreQrCodeApi
  static getInstance(): StoreQrCodeApi {
    StoreQrCodeApi.instance ??= new StoreQrCodeApi()
    return StoreQrCodeApi.instance
  }

  protected host = () => hostAddress('qy', { test: env.configs.envName !== 'prod' })
  /** It always says how it went: a reply that does not is none of its own. */
  protected checkError = ({ error, error_description, error_data }: Failure): ApiError | null =>
    error === 0 || error === null
      ? null
      : { code: error as ApiError['code'], desc: error_description, data: error_data }

  getStoreQrCode = (params: { activityId: string; storeId: string; brand: 'QV' }) =>
    this.post<ChatCodeReply>('/appkids/qywx/getStoreQrCode', params, { apiName: '', showError: false })
}

export const storeQrCodeApi = StoreQrCodeApi.getInstance()
