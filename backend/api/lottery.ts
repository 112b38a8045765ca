import type { DrawReply } from '@/common/marketing/lottery/lotteryApi'
import type { LotteryCheck } from '@/common/marketing/lottery/wire'
import type { Chain } from '../model/chain'
import { marketingFailure } from './campaigns'
import type { ApiFamily } from './family'

const text = (value: unknown) => (value ? String(value) : undefined)

/** Draws of every kind, on the marketing host. */
export function lotteryApi(chain: Chain): ApiFamily {
  const { lotteries } = chain
  const routes: ApiFamily['routes'] = {
    'POST /ld/lotteryDraw/v2/drawByToken': ({ session: { member }, params }): DrawReply => {
      const { activityId, orderId, requestId, cost } = params
      const wish = {
        orderId: text(orderId),
        requestId: text(requestId),
        cost: cost === undefined ? undefined : Number(cost),
      }
      return { error: null, body: lotteries.draw(member, activityId, wish) }
    },
    'GET /ld/lotteryDraw/v2/checkWithDetail': ({ session: { member }, params }): { body: LotteryCheck } => {
      const lottery = lotteries.find(params.activityId)
      return {
        body: {
          isAllowed: !lotteries.hindrance(member, lottery, text(params.orderId)),
          canDrawCount: lottery ? lotteries.chancesOf(member, lottery, text(params.orderId)) : 0,
          cost: lottery?.cost,
          isShared: lottery && lotteries.sharedToday(member, lottery),
          drawn: lotteries.drawnFor(member, params.activityId, text(params.requestId)),
        },
      }
    },
  }
  return { bases: ['zdkmkt/ld', 'mkt/ld', 'zdkmkt', 'mkt'], failure: marketingFailure, routes }
}
