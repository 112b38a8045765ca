import { BrandClient } from '@/common/network/BrandClient'
import { readEitherError } from '@/common/network/replyErrors'
import type { NearStoreReply } from './wire'

interface Around {
  lat: number
  lon: number
  gbCityCode?: string
  channelId: string
  /** For one kind of store only. */
  storeType?: string
}

const common = { domainCode: 'appcommon' }

export class NearbyStoreApi extends BrandClient {
  private static instance?: NearbyStoreApi
  static getInstance(): NearbyStoreApi {
    NearbyStoreApi.instance ??= new NearbyStoreApi()
    return NearbyStoreApi.instance
  }

  protected override checkError = readEitherError

  getNearStore = (params: Around) => this.get<NearStoreReply>('/emap/getNearestStore', { ...params }, common)
  getNearShopByCity = (params: { cityName: string; storeType?: string }) =>
    this.get<NearStoreReply>('/emap/getByCityName', params, common)
  messageNotify = (params: object) => this.post('/common/messageNotify', params, common)
}

export const nearbyStoreApi = NearbyStoreApi.getInstance()
