import { assetIds, type PointsAsset } from '@/common/cashier/points/wire'
import type { Chain } from '../model/chain'
import { Refusal } from '../model/Refusal'
import type { ApiFamily } from './family'

/** The benefits platform, which knows a customer by the id that came with an order of theirs. */
export function pointsApi({ orders, payments }: Chain): ApiFamily {
  return {
    bases: ['login/api'],
    failure: ({ code, message }) => ({ errCode: code, errMsg: message }),
    routes: {
      'POST /wlm/gat/queryAssets': ({ params }) => {
        const order = orders.all().find(({ benefitsId }) => benefitsId && benefitsId === params.thirdId)
        if (!order) throw new Refusal('700101', '未找到积分账户')
        const { points, flexiblePoints } = payments.wallet(order.member)
        const flexible = Math.min(points, flexiblePoints)
        const { ChiHuoAssetId, LinHuoAssetId } = assetIds.test
        const assetsList: PointsAsset[] = [
          {
            assetOpenId: ChiHuoAssetId,
            balance: (points - flexible) / 100,
            combinableAssets: [ChiHuoAssetId, LinHuoAssetId],
          },
          { assetOpenId: LinHuoAssetId, balance: flexible / 100 },
        ]
        return { data: { assetsList } }
      },
    },
  }
}
