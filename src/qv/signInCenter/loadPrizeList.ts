import { asMember } from '@/common/auth/asMember'
import { oru } from '@/common/base-core/oru'
import { StoppedByRisk } from '@/common/geetest/StoppedByRisk'
import { sureOf } from '@/common/network/sureOf'
import {
  type HistoryContext,
  mapDrawHistory,
  type PrizeItem,
  prizesOf,
  type Reward,
  toPrizeItem,
} from './rewards'
import { signService } from './signService'

export interface PrizeList {
  prizes: PrizeItem[]
  /** Where the file lies that is shown before the prizes. */
  jumpFile?: string
}

interface PrizeContext extends HistoryContext {
  /** Of the tap that draws; asked again with the same one, the prize is the same. */
  requestId?: string
}

async function drawnNow({ activityId, jumpFile }: Reward, requestId: string): Promise<PrizeList | undefined> {
  const draw = () => asMember(() => signService.signDraw({ activityId, requestId }))
  const reply = await sureOf(draw, draw)
  if (!reply) return
  const { body } = reply
  if (body) return { prizes: [toPrizeItem(body)], jumpFile }
  oru.showToast('未查询到中奖信息')
  return { prizes: [] }
}

async function drawnBefore({ activityId }: Reward, context: HistoryContext): Promise<PrizeList | undefined> {
  const history = await asMember((token) => signService.signHistoryDraw({ token, activityId, brand: 'QV' }))
  return history && { prizes: mapDrawHistory(history.body?.dataList ?? [], context) }
}

/**
 * What the rewards bring: a draw's prize or its earlier ones, or else the rewards themselves. Nothing when the service
 * gave no answer, which the customer has been told, and when the customer would not sign in or pass a check.
 */
export async function loadPrizeList(
  rewards: Reward[],
  isDrawing: boolean,
  context: PrizeContext = {},
): Promise<PrizeList | undefined> {
  const [first] = rewards
  if (first?.kind !== 'Draw') return { prizes: prizesOf(rewards) }
  try {
    return await (isDrawing ? drawnNow(first, context.requestId ?? '') : drawnBefore(first, context))
  } catch (error) {
    console.warn('loadPrizeList', error)
    if (error instanceof StoppedByRisk) return
    oru.showToast(isDrawing ? '没有收到抽奖结果，请再点一次查看' : '奖品没有加载出来，请稍后再试')
  }
}
