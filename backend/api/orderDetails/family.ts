import type { DataOf, OrderPath, ParamsOf } from '@/qv/orderDetails/wire/calls'
import { ORDER_REFUSAL } from '@/qv/orderDetails/wire/codes'
import type { Chain } from '../../model/chain'
import type { Caller } from '../../model/diners'
import type { Member } from '../../model/members'
import { concerns, isGuestOf, type Order } from '../../model/orders'
import { Refusal } from '../../model/Refusal'
import type { ApiFamily, Call } from '../family'
import { isPickedUpWith } from './orderRecord'

interface OrderCall<Params> {
  params: Params
  headers: Call['headers']
  /** Of this server, as the caller has reached it. */
  origin: string
  /** A call that asks for the member fails without a valid token. */
  readonly member: Member
  /** The same, where a guest may ask too. */
  readonly customer: Member | undefined
  /** The same as somebody at a table, where a guest is known by the phone. */
  readonly caller: Caller
  /** The one that `orderId` names; a call that asks for it fails for anybody whom it does not concern. */
  readonly order: Order
  /** The same, also for a friend who picks it up. */
  readonly followedOrder: Order
}

type OrderRoutes = { [Path in OrderPath]?: (call: OrderCall<ParamsOf<Path>>) => DataOf<Path> }

const loginOver = () => new Refusal(ORDER_REFUSAL.LOGIN_OVER, '登录已过期，请重新登录')

/** Somebody else's order is as unknown as one that never was. */
export const unknownOrder = () => new Refusal(ORDER_REFUSAL.UNKNOWN, '订单不存在，或不属于当前账号')

/** What was to be paid first is the table's cart again. */
const reopenedOrder = () => new Refusal(ORDER_REFUSAL.REOPENED, '本桌还在点餐，订单尚未支付')

const closedCart = () => new Refusal(ORDER_REFUSAL.UNKNOWN, '本桌订单已关闭，没有支付的餐品不会制作')

export const refused = (message: string) => new Refusal('13103002', message)

/** What a customer has written, which must say something. */
export function wording(text: unknown, whenMissing: string): string {
  if (typeof text !== 'string' || !text.trim()) throw refused(whenMissing)
  return text.trim().slice(0, 200)
}

function orderCall<Params>(chain: Chain, { params, headers }: Call): OrderCall<Params> {
  return {
    params: params as Params,
    headers,
    origin: `http://${headers.host}`,
    get member() {
      if (!this.customer) throw loginOver()
      return this.customer
    },
    get customer() {
      return chain.sessions.find(params.token)?.member
    },
    get caller() {
      return { thirdId: String(params.thirdId ?? ''), member: this.customer }
    },
    get order() {
      const order = chain.orders.find(params.orderId)
      const table = order ? undefined : chain.tables.find(params.orderId)
      if (table) throw table.isChoosing ? reopenedOrder() : closedCart()
      const isGuests = order && !params.token && isGuestOf(order, params.thirdId)
      if (!order || !(isGuests || concerns(order, this.member))) throw unknownOrder()
      order.isKnown = true
      chain.tables.noteSeen(order.id, this.caller)
      return order
    },
    get followedOrder() {
      const order = chain.orders.find(params.orderId)
      return isPickedUpWith(params.friendTakeCode, order) ? order : this.order
    },
  }
}

/** A change has a number of its own, and is made once however often it comes. */
function answerOnce(call: OrderCall<never>, requestId: unknown, answer: (call: OrderCall<never>) => unknown) {
  if (typeof requestId !== 'string') return answer(call)
  const { order } = call
  if (order.changesMade?.includes(requestId)) return { success: true }
  const data = answer(call)
  order.changesMade = [...(order.changesMade ?? []), requestId]
  return data
}

/** A group of the order service's calls. A route answers with its `data`, or throws a `Refusal`. */
export function orderFamily(chain: Chain, routes: OrderRoutes): ApiFamily {
  const answers = Object.entries(routes) as [string, (call: OrderCall<never>) => unknown][]
  return {
    bases: ['apporder', 'ordervip'],
    loginOver,
    failure: ({ code, message }) => ({ code: Number(code), errCode: String(code), errMsg: message }),
    routes: Object.fromEntries(
      answers.map(([path, answer]) => [
        `POST ${path}`,
        (call: Call) => ({
          code: 0,
          errCode: 0,
          data: answerOnce(orderCall(chain, call), call.params.requestId, answer),
          timestamp: chain.now(),
        }),
      ]),
    ),
  }
}
