import { baseAuth } from '@/common/auth/baseAuth'
import { apiGeneral } from '@/common/network/apiGeneral'
import type { GroupRecord, SiteRecord, StoreParams } from './wire'

/** Only for members, and never in the customer's way: no mask, and no word of a failure. */
async function ask<Data>(type: 'GET' | 'POST', url: string, params: object): Promise<Data | undefined> {
  const token = (await baseAuth.getUser())?.token
  if (!token) return
  const request = { type, url, params: { token, ...params }, domainCode: 'appcommon' }
  return (await apiGeneral.exec<{ data?: Data }>(request, undefined, false, true)).data
}

export const Api = {
  getConfigByKey: (pointKeys: string) => ask<SiteRecord[]>('GET', '/common/multi/send', { pointKeys }),
  getQyData: ({ storeId, orderType, channelId }: StoreParams) =>
    ask<GroupRecord>('POST', '/qywx/afterOrder', { brand: 'QV', storeId, orderType, channelId, channel: 0 }),
}
