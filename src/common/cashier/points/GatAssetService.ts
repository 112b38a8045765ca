import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { readNumberedError } from '@/common/network/replyErrors'
import { ServiceClient } from '@/common/network/ServiceClient'
import type { PointsAsset } from './wire'

/** The benefits platform. It keeps no answer: points belong to the visit that asked for them. */
class GatAssetService extends ServiceClient {
  protected host = () => hostAddress('login', { test: env.configs.isUat })

  protected checkError = readNumberedError

  /** None after a failure, which the request has shown. */
  async getGuanAiTongBalance(thirdId: string | undefined): Promise<PointsAsset[]> {
    const reply = await this.post<{ data?: { assetsList?: PointsAsset[] } }>(
      '/wlm/gat/queryAssets',
      { egsName: 'gat', thirdId },
      { apiName: 'api', headers: { transSceneId: 'SCENEA0001' }, showBusy: false },
    ).catch(() => undefined)
    const assets = reply?.data?.assetsList
    return Array.isArray(assets) ? assets : []
  }
}

export const gatAssetService = new GatAssetService()
