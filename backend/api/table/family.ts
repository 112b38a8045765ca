import { randomUUID } from 'node:crypto'
import { type DataOf, type ParamsOf, TABLE_PATHS, TABLE_PREFIX, type TableCall } from '@table/wire/calls'
import { CODE } from '@table/wire/codes'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import type { Chain } from '../../model/chain'
import type { Caller, Diner } from '../../model/diners'
import { LINE_REFUSALS } from '../../model/dishLines'
import type { Member } from '../../model/members'
import { Refusal } from '../../model/Refusal'
import { dinerOf } from '../../model/seating'
import type { Table } from '../../model/table'
import type { Risk } from '../../trouble'
import type { ApiFamily, Call } from '../family'

export interface TableCallOf<Params> {
  params: Params
  headers: Call['headers']
  /** Who asks: a guest is known by the phone alone. */
  readonly caller: Caller
  /** A call that asks for it fails for a guest. */
  readonly member: Member
  /** The order that the call names, if the caller sits at its table. */
  readonly table: Table
  readonly diner: Diner
}

type Answer<Key extends TableCall> = (call: TableCallOf<ParamsOf<Key>>) => DataOf<Key> | WithNotice
type TableRoutes = { [Key in TableCall]?: Answer<Key> }

/** An answer that says more than its data: what was asked for is done, with a notice. */
export class WithNotice {
  constructor(
    readonly code: number,
    readonly message: string,
    readonly data: unknown,
  ) {}
}

const loginOver = () => new Refusal(CODE.LOGIN_OVER, '登录已过期，请重新登录')
export const refused = (message: string, code: number = CODE.BAD_REQUEST) => new Refusal(code, message)

/** The rules that both ways of ordering share refuse in the words of the delivery. */
const codes: Record<string, number | undefined> = {
  [LINE_REFUSALS.soldOut]: CODE.SOLD_OUT,
  [REFUSAL.CART_TOO_LARGE]: CODE.QUANTITY_LIMIT,
  [REFUSAL.ITEM_REFUSED]: CODE.QUANTITY_LIMIT,
  [REFUSAL.LINE_GONE]: CODE.QUANTITY_LIMIT,
  [REFUSAL.COUPON_REFUSED]: CODE.COUPON_REFUSED,
}

/** Numbers of changes that are kept, so that one that comes again is answered and not made again. */
const remembered = 2000

export class Replies {
  private readonly byRequest = new Map<string, unknown>()

  answer(caller: Caller, requestId: unknown, make: () => unknown) {
    if (!requestId) return make()
    const key = `${caller.thirdId} ${requestId}`
    if (this.byRequest.has(key)) return this.byRequest.get(key)
    // Kept as it was sent: the order goes on changing.
    const reply = structuredClone(make())
    this.byRequest.set(key, reply)
    const [oldest] = this.byRequest.keys()
    if (this.byRequest.size > remembered) this.byRequest.delete(oldest)
    return reply
  }
}

function tableCall<Params>(chain: Chain, key: TableCall, { params, headers }: Call): TableCallOf<Params> {
  return {
    params: params as Params,
    headers,
    get caller() {
      const { token, thirdId } = params
      const session = token ? chain.sessions.find(token) : undefined
      if (token && !session) throw loginOver()
      return { thirdId: String(thirdId ?? ''), member: session?.member }
    },
    get member() {
      const { member } = this.caller
      if (!member) throw loginOver()
      return member
    },
    get table() {
      const table = chain.tables.find(params.orderId)
      const diner = table && dinerOf(table, this.caller)
      // Who chooses a dish is there.
      if (diner && key === 'updateShoppingCart' && table.mayHaveLeft(diner)) diner.seatedAt = chain.now()
      if (!diner || table.mayHaveLeft(diner)) throw refused('订单不存在，请重新扫码', CODE.TABLE_CLEARED)
      return table
    },
    get diner() {
      return dinerOf(this.table, this.caller)!
    },
  }
}

/** The check that the call has asked for, by the number that the app knows it by. */
const checks: Partial<Record<Risk, number>> = { slide: 60, text: 61 }

/** A group of the table service's calls. A route answers with its `data`, or throws a `Refusal`. */
export function tableFamily(chain: Chain, routes: TableRoutes): ApiFamily {
  const replies = new Replies()
  const events = new Set<unknown>()
  const answers = Object.entries(routes) as [TableCall, (call: TableCallOf<never>) => unknown][]
  const reply = (code: number, message: string, data?: unknown) => ({
    code,
    data,
    message,
    errorMsg: message,
    traceId: randomUUID(),
  })
  return {
    bases: ['table'],
    isUnsigned: true,
    loginOver,
    demandCheck(check, { riskValidate, event_id }) {
      if (riskValidate && events.delete(event_id)) return
      const event = randomUUID()
      events.add(event)
      const challenge = { eval_code: checks[check] ?? 100, event_id: event, gt: 'table', challenge: event }
      throw new Refusal(CODE.BAD_REQUEST, '请先完成安全验证', challenge)
    },
    failure: ({ code, message, data }) => reply(codes[code] ?? Number(code), message, data),
    routes: Object.fromEntries(
      answers.map(([key, answer]) => [
        `POST ${TABLE_PREFIX}${TABLE_PATHS[key]}`,
        (asked: Call) => {
          const call = tableCall<never>(chain, key, asked)
          return replies.answer(call.caller, asked.params.requestId, () => {
            const data = answer(call)
            return data instanceof WithNotice ? reply(data.code, data.message, data.data) : reply(0, '', data)
          })
        },
      ]),
    ),
  }
}
