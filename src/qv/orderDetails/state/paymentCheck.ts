import { eventCenter } from '@/platform/events'
import { ORDER_EVENTS } from '@/qv/orderDetails/model/constants'
import { isUnpaid } from '@/qv/orderDetails/model/status/keys'
import { thisVisit } from './DataControl'
import { learn } from './learning'
import { loadOrderDetail } from './loading'
import { orderDetail } from './slice'

const step = 3000
const limit = 30_000

let stopRunningCheck: (() => void) | undefined

/**
 * The order may hear of a payment later than the customer does. Until it has, it is shown as being paid and
 * asked for again. Resolves after the first answer.
 */
export async function dispatchCashierSuccess() {
  const isSameVisit = thisVisit()
  if (!isUnpaid(await loadOrderDetail({ silent: true })) || !isSameVisit()) return

  stopRunningCheck?.()
  let isStopped = false
  let next = setTimeout(askAgain, step)
  const end = setTimeout(giveUp, limit)
  function stop() {
    isStopped = true
    clearTimeout(next)
    clearTimeout(end)
    eventCenter.off(ORDER_EVENTS.WILL_UNMOUNT, stop)
  }
  async function askAgain() {
    const key = await loadOrderDetail({ silent: true })
    // After a failure nothing more is asked until the limit.
    if (isStopped || !key) return
    if (isUnpaid(key)) next = setTimeout(askAgain, step)
    else stop()
  }
  function giveUp() {
    stop()
    learn({ payingUntil: undefined })
    loadOrderDetail()
  }
  stopRunningCheck = stop
  eventCenter.on(ORDER_EVENTS.WILL_UNMOUNT, stop)
  learn({ payingUntil: orderDetail().nowTime + limit })
}
