import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { apiGeneral } from '@/common/network/apiGeneral'
import type { GroupRecord, SiteRecord, StoreParams } from './wire'

interface Question {
  /** Of the customer; the phone's login when absent. */
  token?: string
  [param: string]: unknown
}

/** Only for members, and never in the customer's way: no mask, and no word of a failure. */
async function ask<Data>(
  type: 'GET' | 'POST',
  url: string,
  { token, ...params }: Question,
): Promise<Data | undefined> {
  const known = token || (await baseAuth.getUser())?.token
  if (!known) return
  const request = { type, url, params: { token: known, ...params }, domainCode: 'appcommon' }
  return (await apiGeneral.exec<{ data?: Data }>(request, undefined, false, true)).data
}

export const Api = {
  getConfigByKey: (pointKeys: string, token?: string) =>
    ask<SiteRecord[]>('GET', '/common/multi/send', { pointKeys, token }),
  getQyData: ({ storeId, orderType, channelId }: StoreParams, token?: string) =>
    ask<GroupRecord>('POST', '/qywx/afterOrder', {
      token,
      brand: 'QV',
      storeId,
      orderType,
      channelId,
      channel: 0,
    }),
  /** Whether the member lets the app recommend by what it knows of them. Fails when the service does. */
  async fetchSwitchForAI(): Promise<boolean> {
    const tagCode = env.configs.businessName.toUpperCase()
    const tag = await ask<{ tagValue?: string }>('GET', '/vgold/switch/queryDetailByTag', { tagCode })
    return tag?.tagValue === 'True'
  },
}
