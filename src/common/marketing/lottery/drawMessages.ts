import { env } from '@/common/base-core/env'
import type { MktFailure } from '@/common/network/apiMkt'
import { DRAW_CODE } from './wire'

/** By the code of the refusal. */
export const errInfoList: Record<string, string | undefined> = {
  [DRAW_CODE.NO_CHANCE]: '抽奖次数超出上限~',
  [DRAW_CODE.NOT_BEGUN]: '抽奖活动未开始~',
  [DRAW_CODE.OVER]: '抽奖活动已结束~',
  [DRAW_CODE.UNKNOWN]: '抽奖活动不存在',
  [DRAW_CODE.PRIZES_GONE]: '所有奖品已发放完了~',
  [DRAW_CODE.ALREADY_WON]: '您已领取过了~',
  [DRAW_CODE.ACCOUNT]: '账户异常，请联系客服',
  [DRAW_CODE.COST_CHANGED]: '抽奖消耗的V金有变化，确认后再抽一次吧',
}

/** What the customer reads of a draw that was refused; nothing for a code without words. */
export function drawMessage({ error, error_description = '' }: MktFailure): string | undefined {
  const code = String(error ?? '')
  if (code === DRAW_CODE.TOLD) return error_description
  if (code === DRAW_CODE.ACCOUNT) return `${errInfoList[code]}${env.configs.serviceHotline ?? ''}`
  return errInfoList[code]
}
