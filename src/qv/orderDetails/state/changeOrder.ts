import { isLost } from '@/common/network/sureOf'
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
): Promise<boolean> {
  const isSameVisit = thisVisit()
  const failure = await request.then(
    (reply) => (reply.data?.success ? undefined : reply),
    (error: OrderFailure) => error,
  )
  if (isSameVisit()) await loadOrderDetail({ silent: true })
  if (!failure) return true
  if (!isSameVisit()) return false
  if (isLost(failure) && (await isMade())) return true
  tellOfFailure(failure)
  return false
}
