import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { readNumberedError } from '@/common/network/replyErrors'
import { ServiceClient } from '@/common/network/ServiceClient'
import type { RequestOptions } from '@/common/network/types'
import type { AdConfigRequest, AdReply, PayAd } from './wire'

type Options = Pick<RequestOptions, 'showBusy' | 'showError' | 'timeout'>
type Place = Partial<Pick<AdConfigRequest, 'storeCode' | 'gbCityCode' | 'token'>>

const platform = 'rn'
const usual = { apiName: 'api', timeout: 3000 }

/** The service for ads and for the settings that the brand changes without a release. */
class PayAdApi extends ServiceClient {
  protected host = () => hostAddress('ad', { test: env.buildEnv !== 'prod' })

  protected checkError = readNumberedError

  getPayAdList = (bizType: string, { gbCityCode = '', storeCode = '' }: Place, options?: Options) =>
    this.post<AdReply<PayAd[]>>(
      '/payad/ad',
      { bizType, platform, gbCityCode, storeCode },
      { ...usual, ...options },
    )

  /** The configuration of the place that `channel` names; nothing when it has none. */
  async getAdConfig<Data>(channel: string, place: Place = {}, options?: Options): Promise<Data | undefined> {
    const { storeCode = '', gbCityCode = '', token } = place
    const brand = env.configs.businessName
    const request: AdConfigRequest = { storeCode, gbCityCode, brand, channel, platform, token }
    const reply = await this.post<AdReply<{ data?: Data }>>('/ordering/ad', request, { ...usual, ...options })
    return reply.body?.data
  }
}

export const payAdApi = new PayAdApi()
