import { useRef, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { StoppedByRisk } from '@/common/geetest/StoppedByRisk'
import { drawMessage } from '@/common/marketing/lottery/drawMessages'
import { lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import type { DrawnPrize } from '@/common/marketing/lottery/wire'
import { isLost } from '@/common/network/sureOf'
import type { ApiError } from '@/common/network/types'

/** A prize, or none with what there is to say about it. */
export interface Outcome {
  prize?: DrawnPrize
  message?: string
}

const refusalText = ({ desc, code = '', data }: Partial<ApiError>) => `${desc ?? ''}(${code} ${data ?? ''})`

/** Nothing without an answer; null when the customer would not sign in anew, or pass a check. */
async function drawPrize(activityId: string, orderId: string): Promise<Outcome | null | undefined> {
  try {
    const reply = await asMember(() => lotteryApi.drawPrize({ activityId, orderId }))
    if (!reply) return null
    return reply.error === null && reply.body ? { prize: reply.body } : { message: drawMessage(reply) }
  } catch (error) {
    if (error instanceof StoppedByRisk) return null
    return isLost(error) ? undefined : { message: refusalText(error as Partial<ApiError>) }
  }
}

/** The one draw of an order. */
export function useDraw(activityId: string, orderId: string) {
  const [outcome, setOutcome] = useState<Outcome>()
  const [hasFailed, setFailed] = useState(false)
  const [isDrawing, setDrawing] = useState(false)
  const isAsked = useRef(false)

  /** Asks once, and again only when nothing came of that. */
  async function draw() {
    if (isAsked.current) return
    isAsked.current = true
    setDrawing(true)
    const answer = await drawPrize(activityId, orderId)
    setDrawing(false)
    isAsked.current = Boolean(answer)
    setFailed(answer === undefined)
    setOutcome(answer ?? undefined)
  }

  return { outcome, hasFailed, isDrawing, draw }
}
