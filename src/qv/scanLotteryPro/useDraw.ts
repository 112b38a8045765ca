import { useRef } from 'react'
import { drawMessage } from '@/common/marketing/lottery/drawMessages'
import { isLost } from '@/common/marketing/lottery/isLost'
import { DRAW_CODE, type DrawnPrize, type DrawType } from '@/common/marketing/lottery/wire'
import type { ApiError } from '@/common/network/types'
import { riskCodes } from './constants'
import { scanLotteryApi } from './ScanLotteryApi'

export type Outcome =
  | { kind: 'prize'; prize: DrawnPrize }
  /** The draw was used, without luck. */
  | { kind: 'nothing'; canDrawCount: number }
  | { kind: 'noChance' }
  | { kind: 'refused'; message: string; isFinal?: boolean }
  /** The prize may have been drawn. */
  | { kind: 'lost' }
  /** The customer did not want to sign in. */
  | { kind: 'givenUp' }

interface Draw {
  activityId: string
  drawType?: DrawType
  orderId?: string
}

const tries = 2

/** Draws once for each tap. Until an answer has come, every further try is for the same tap. */
export function useDraw(request: Draw) {
  const requestId = useRef<string>(undefined)

  async function ask(): Promise<Outcome> {
    requestId.current ??= crypto.randomUUID()
    const reply = await scanLotteryApi.draw({ ...request, requestId: requestId.current })
    requestId.current = undefined
    if (!reply) return { kind: 'givenUp' }
    const { error, body } = reply
    if (!error && body)
      return body.typeCode === 'None'
        ? { kind: 'nothing', canDrawCount: body.canDrawCount }
        : { kind: 'prize', prize: body }
    if (String(error) === DRAW_CODE.NO_CHANCE) return { kind: 'noChance' }
    const isFinal = String(error) === DRAW_CODE.ACCOUNT
    return { kind: 'refused', message: drawMessage(reply) || '抽奖没有成功，请稍后再试', isFinal }
  }

  return async function draw(): Promise<Outcome> {
    for (let count = 1; ; count++) {
      try {
        return await ask()
      } catch (error) {
        if (!isLost(error)) {
          requestId.current = undefined
          const { code, desc } = error as Partial<ApiError>
          const isFinal = riskCodes.includes(String(code))
          return { kind: 'refused', message: desc || '抽奖没有成功，请稍后再试', isFinal }
        }
        if (count === tries) return { kind: 'lost' }
      }
    }
  }
}
