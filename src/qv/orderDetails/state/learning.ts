import { eventCenter } from '@/platform/events'
import { ORDER_EVENTS } from '@/qv/orderDetails/model/constants'
import { formatOrder } from '@/qv/orderDetails/model/formatOrder'
import { DataControl, thisVisit } from './DataControl'
import { doUpdateOrderDetailData, type OrderDetailState, orderDetail } from './slice'

declare module '@/platform/events' {
  interface AppEvents {
    [ORDER_EVENTS.DATA_CHANGE]: [view: Pick<OrderDetailState, 'orderInfo' | 'orderStatus'>]
  }
}

type Facts = Partial<OrderDetailState>

/** Keeps what has become known, and formats the order anew with it. Facts may come in any order. */
export function learn(facts: Facts) {
  const known = { ...orderDetail(), ...facts }
  const view = known.data && formatOrder(known.data, { ...known, currentType: DataControl.getCurrentType() })
  doUpdateOrderDetailData({ ...facts, ...view })
  if (view)
    eventCenter.trigger(ORDER_EVENTS.DATA_CHANGE, {
      orderInfo: view.orderInfo,
      orderStatus: view.orderStatus,
    })
}

/** Asks for something around the order. When that fails, the page goes on without it. */
export async function quietly(ask: () => Promise<Facts | undefined>, keep = doUpdateOrderDetailData) {
  const isSameVisit = thisVisit()
  try {
    const facts = await ask()
    if (facts && isSameVisit()) keep(facts)
  } catch (error) {
    console.warn('orderDetail', error)
  }
}
