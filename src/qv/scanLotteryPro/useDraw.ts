import { useRef } from 'react'
import { StoppedByRisk } from '@/common/geetest/StoppedByRisk'
import { drawMessage } from '@/common/marketing/lottery/drawMessages'
import { lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import { DRAW_CODE, type DrawnPrize, type DrawType } from '@/common/marketing/lottery/wire'
import { isLost } from '@/common/network/sureOf'
import type { ApiError } from '@/common/network/types'
import { riskCodes } from './constants'
import { scanLotteryApi } from './ScanLotteryApi'

export type Outcome =
  | { kind: 'prize'; prize: DrawnPrize }
  /** The draw was used, without luck. */
  | { kind: 'nothing'; canDrawCount: number }
  | { kind: 'noChance' }
  /** Nothing was drawn: it costs something else than the customer was told. */
  | { kind: 'costChanged'; message: string }
  | { kind: 'refused'; message: string; isFinal?: boolean }
  /** The prize may have been drawn. */
  | { kind: 'lost' }
  /** The customer did not want to sign in, or to pass a check. */
  | { kind: 'givenUp' }

interface Draw {
  activityId: string
  drawType?: DrawType
  orderId?: string
}

const tries = 2

const outcomeOf = (drawn: DrawnPrize): Outcome =>
  drawn.typeCode === 'None'
    ? { kind: 'nothing', canDrawCount: drawn.canDrawCount }
    : { kind: 'prize', prize: drawn }

/** Draws once for each tap. Until an answer has come, every further try is for the same tap. */
export function useDraw(request: Draw) {
  /** The tap that nobody has answered; none while it is being asked for. */
  const unanswered = useRef<string>(undefined)

  async function ask(cost: number, requestId: string): Promise<Outcome> {
    const reply = await scanLotteryApi.draw({ ...request, cost, requestId })
    if (!reply) return { kind: 'givenUp' }
    const { error, body } = reply
    if (!error && body) return outcomeOf(body)
    if (String(error) === DRAW_CODE.NO_CHANCE) return { kind: 'noChance' }
    const message = drawMessage(reply) || '抽奖没有成功，请稍后再试'
    if (String(error) === DRAW_CODE.COST_CHANGED) return { kind: 'costChanged', message }
    return { kind: 'refused', message, isFinal: String(error) === DRAW_CODE.ACCOUNT }
  }

  /** What came of the tap; nothing while nobody can tell. */
  async function find(requestId: string): Promise<Outcome | undefined> {
    const known = await lotteryApi.checkLottery(request.activityId, request.orderId, requestId)
    if (!known) return
    if (known.drawn) return outcomeOf(known.drawn)
    return { kind: 'refused', message: '网络开小差了，这次没有抽，请再试一次' }
  }

  /** The same for the tap that nobody has answered; nothing without one. */
  async function look(): Promise<Outcome | undefined> {
    const requestId = unanswered.current
    const found = requestId && (await find(requestId))
    // The customer may have tapped again meanwhile, and hears of it then.
    if (!found || requestId !== unanswered.current) return
    if (found.kind !== 'refused') unanswered.current = undefined
    return found
  }

  /** `cost` is what the customer was told. */
  async function draw(cost = 0): Promise<Outcome> {
    const requestId = unanswered.current ?? crypto.randomUUID()
    unanswered.current = undefined
    for (let count = 1; ; count++) {
      try {
        return await ask(cost, requestId)
      } catch (error) {
        if (error instanceof StoppedByRisk) return { kind: 'givenUp' }
        if (!isLost(error)) {
          const { code, desc } = error as Partial<ApiError>
          const isFinal = riskCodes.includes(String(code))
          return { kind: 'refused', message: desc || '抽奖没有成功，请稍后再试', isFinal }
        }
        if (count < tries) continue
        const found = await find(requestId)
        if (!found || found.kind === 'refused') unanswered.current = requestId
        return found ?? { kind: 'lost' }
      }
    }
  }

  return { draw, look }
}
