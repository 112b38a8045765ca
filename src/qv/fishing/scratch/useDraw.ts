import { useRef, useState } from 'react'
import { asMember } from '@/common/auth/asMember'
import { StoppedByRisk } from '@/common/geetest/StoppedByRisk'
import { drawMessage } from '@/common/marketing/lottery/drawMessages'
import { lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import type { DrawnPrize } from '@/common/marketing/lottery/wire'
import { useUnseenPrize } from '@/qv/fishing/useUnseenPrize'

/** A prize, or none with what there is to say about it. */
export interface Outcome {
  prize?: DrawnPrize
  message?: string
}

/** Nothing when the customer would not sign in anew, or pass a check. Fails while the order may still have its prize. */
async function drawPrize(activityId: string, orderId: string): Promise<Outcome | undefined> {
  try {
    const reply = await asMember(() => lotteryApi.drawPrize({ activityId, orderId }))
    if (!reply) return
    return !reply.error && reply.body ? { prize: reply.body } : { message: drawMessage(reply) }
  } catch (error) {
    if (!(error instanceof StoppedByRisk)) throw error
  }
}

/** The one draw of an order. */
export function useDraw(activityId: string, orderId: string) {
  const [outcome, setOutcome] = useState<Outcome>()
  const [failure, setFailure] = useState<unknown>()
  const [isDrawing, setDrawing] = useState(false)
  const isAsked = useRef(false)
  const tellOfUnseen = useUnseenPrize()

  /** Asks once, and again only when nothing came of that. */
  async function draw() {
    if (isAsked.current) return
    isAsked.current = true
    setDrawing(true)
    try {
      const drawn = await drawPrize(activityId, orderId)
      isAsked.current = Boolean(drawn)
      setOutcome(drawn)
      if (drawn?.prize) tellOfUnseen()
      setFailure(undefined)
    } catch (error) {
      isAsked.current = false
      setFailure(error)
    }
    setDrawing(false)
  }

  return { outcome, failure, isDrawing, draw }
}
