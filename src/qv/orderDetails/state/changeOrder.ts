import { numbered, seeChanges } from '@/common/network/changeNumbers'
import { isLost } from '@/common/network/sureOf'
import { requestText, TIPS_2 } from '@/common/network/texts'
import { type OrderFailure, tellOfFailure } from '@/qv/orderDetails/service/executors'
import { thisVisit } from './DataControl'
import { loadOrderDetail } from './loading'
import { orderDetail } from './slice'

type Reply = OrderFailure & { data?: { success?: boolean } }

/** For a form that opens: what the page of the order shows is known by now, so the same wish is a new one. */
export const seeOrderChanges = () => seeChanges(orderDetail().orderItemsData?.changesMade)

interface Terms {
  /** For what the order's state shows, whoever has brought it about. Any other change is known by its number. */
  isMade?(): boolean
  /** For a refusal that gives no reason. */
  refusal?: string
  /** Tells the customer in another way why it was not made. */
  tell?(failure: OrderFailure): unknown
}

/**
 * Sends a change and answers whether it was made. Either way the page then shows the order as the server has it, for a
 * refusal mostly means that it has moved on. Where only the answer was lost, the order tells what counted. So the
 * customer is told of a failure once, and truly; and of nothing after giving up the login that it needs.
 */
export async function changeOrder<Params extends object>(
  send: (params: Params & { requestId: string }) => Promise<Reply | undefined>,
  params: Params,
  { isMade, refusal = requestText(TIPS_2), tell = tellOfFailure }: Terms = {},
): Promise<boolean> {
  const isSameVisit = thisVisit()
  const { requestId, keep } = numbered(send, params)
  const hasCounted = isMade ?? (() => Boolean(orderDetail().orderItemsData?.changesMade?.includes(requestId)))

  let failure: OrderFailure | undefined
  let hasAnswer = true
  try {
    const reply = await send({ ...params, requestId })
    if (!reply) {
      keep()
      return false
    }
    if (!reply.data?.success) failure = { ...reply, errMsg: reply.errMsg || refusal }
  } catch (error) {
    failure = error as OrderFailure
    hasAnswer = !isLost(error)
  }
  if (isSameVisit()) await loadOrderDetail({ silent: true, busy: true })
  const isDone = !failure || (!hasAnswer && isSameVisit() && hasCounted())
  if (!hasAnswer && !isDone) keep()
  if (failure && !isDone && isSameVisit()) tell(failure)
  return isDone
}
