import { oru } from '@/common/base-core/oru'
import { isLost } from '@/common/network/sureOf'
import { requestText, TIPS_2 } from '@/common/network/texts'
import { type OrderFailure, tellOfFailure } from '@/qv/orderDetails/service/executors'
import { thisVisit } from './DataControl'
import { loadOrderDetail } from './loading'

/**
 * Waits for a change of the order and answers whether it was made. Either way the page then shows the order as the
 * server has it, for a refusal mostly means that it has moved on. Where only the answer was lost, `isMade` finds out
 * there what counted. So the customer is told of a failure once, and truly.
 */
export async function changeOrder(
  request: Promise<OrderFailure & { data?: { success?: boolean } }>,
  isMade: () => boolean | Promise<boolean>,
  /** For a refusal that gives no reason. */
  refusal = requestText(TIPS_2),
): Promise<boolean> {
  const isSameVisit = thisVisit()
  let isAnswered = true
  const failure = await request.then(
    (reply) => (reply.data?.success ? undefined : reply),
    (error: OrderFailure) => {
      isAnswered = false
      return error
    },
  )
  if (isSameVisit()) await loadOrderDetail({ silent: true })
  if (!failure) return true
  if (!isSameVisit()) return false
  if (!isAnswered && isLost(failure) && (await isMade())) return true
  if (isAnswered) oru.showToast(failure.errMsg || refusal)
  else tellOfFailure(failure)
  return false
}
