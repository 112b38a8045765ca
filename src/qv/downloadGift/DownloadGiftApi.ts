import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { GiftState } from './wire'

interface Failure {
  error?: string | number
  error_description?: string
  error_data?: unknown
}

const service = { apiName: 'map_download_gift', isMkt: true, showError: false }

class DownloadGiftApi extends ServiceClient {
  protected host = () => env.configs.mktDomain
  protected checkError = ({ error, error_description, error_data }: Failure) =>
    toApiError(error, error_description, error_data)

  /** What the member has been given in this campaign. */
  given = (gift: { token: string; cid: string }) =>
    this.get<GiftState>('/gift/query', gift, { ...service, showBusy: false })
  receive = (gift: { token: string; cid: string; storeCode: string }) =>
    this.post<GiftState>('/gift/receive', gift, service)
}

export const downloadGiftApi = new DownloadGiftApi()
