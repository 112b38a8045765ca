import { randomUUID } from 'node:crypto'
import type { DataOf, OrderingPath, ParamsOf } from '@/qv/ordering/wire/calls'
import type { CartReply } from '@/qv/ordering/wire/cart'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { Refusal } from '../../model/Refusal'
import type { Visit } from '../../model/visits'
import type { ApiFamily, Call } from '../family'
import { keepAndReply } from './cartRecords'

export interface OrderingCall<Params> {
  params: Params
  /** The number of a change, which is made once however often it comes. */
  requestId?: string
  /** The ordering session with its cart; a call that asks for it fails without one. */
  readonly visit: Visit
  /** The ordering session, for calls that can do without one. */
  readonly knownVisit: Visit | undefined
  /** Nobody for a guest; a token that is over is refused. */
  readonly customer: Member | undefined
  /** A call that asks for the member fails for a guest. */
  readonly member: Member
  token?: string
}

export type OrderingRoutes = {
  [Path in OrderingPath]?: (call: OrderingCall<ParamsOf<Path>>) => DataOf<Path>
}

const loginOver = () => new Refusal(REFUSAL.LOGIN_OVER, '登录已过期，请重新登录')

function orderingCall<Params>(chain: Chain, { params }: Call): OrderingCall<Params> {
  const token = typeof params.token === 'string' ? params.token : undefined
  return {
    params: params as Params,
    requestId: typeof params.requestId === 'string' ? params.requestId : undefined,
    token,
    get customer() {
      if (!token) return undefined
      const session = chain.sessions.find(token)
      if (!session) throw loginOver()
      return session.member
    },
    get member() {
      const { customer } = this
      if (!customer) throw new Refusal(REFUSAL.LOGIN_OVER, '请先登录')
      return customer
    },
    get knownVisit() {
      const visit = chain.visits.resume(params.sessionId, this.customer)
      if (visit) visit.seen = typeof params.revision === 'number' ? params.revision : undefined
      return visit
    },
    get visit() {
      const { knownVisit } = this
      if (!knownVisit) throw new Refusal(REFUSAL.SESSION_OVER, '页面已过期，请重新进入')
      return knownVisit
    },
  }
}

/** A change that comes again is not made again: it is told what it has brought, and the cart as it is now. */
function answerOnce(chain: Chain, call: OrderingCall<never>, answer: (call: OrderingCall<never>) => unknown) {
  const { requestId } = call
  const visit = requestId && call.knownVisit
  if (!visit) return answer(call)
  const made = visit.changes.get(requestId)
  if (made && visit.cart && !chain.orders.find(visit.cart.id)) {
    const now = keepAndReply(chain, visit, { cart: visit.cart }, call.customer)
    return { ...made, ...now }
  }
  const reply = answer(call) as CartReply
  if (reply.cart) visit.changes.set(requestId, reply)
  return reply
}

/** A group of the ordering service's calls. A route answers with its `data`, or throws a `Refusal`. */
export function orderingFamily(chain: Chain, routes: OrderingRoutes): ApiFamily {
  const envelope = () => ({ syncTime: chain.now(), env: 'dev', traceId: randomUUID().slice(0, 8) })
  const answers = Object.entries(routes) as [string, (call: OrderingCall<never>) => unknown][]
  return {
    bases: ['ordering'],
    loginOver,
    failure: ({ code, message, data }) => ({ code: Number(code), msg: message, data, ...envelope() }),
    routes: Object.fromEntries(
      answers.map(([path, answer]) => [
        `POST ${path}`,
        (asked: Call) => {
          const call = orderingCall<never>(chain, asked)
          return { code: 0, msg: 'ok', data: answerOnce(chain, call, answer), ...envelope() }
        },
      ]),
    ),
  }
}
