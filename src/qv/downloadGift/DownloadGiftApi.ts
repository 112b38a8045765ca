import { ApiMkt } from '@/common/network/apiMkt'
import type { GiftState } from './wire'

const service = { apiName: 'map_download_gift', showError: false }

class DownloadGiftApi extends ApiMkt {
  /** What the member has been given in this campaign. */
  given = (gift: { token: string; cid: string }) =>
    this.get<GiftState>('/gift/query', gift, { ...service, showBusy: false })
  receive = (gift: { token: string; cid: string; storeCode: string }) =>
    this.post<GiftState>('/gift/receive', gift, service)
}

export const downloadGiftApi = new DownloadGiftApi()
