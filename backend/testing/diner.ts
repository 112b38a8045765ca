import type { DataOf, ParamsOf, TableCall } from '@table/wire/calls'
import { TABLE_PATHS, TABLE_PREFIX } from '@table/wire/calls'
import { CODE } from '@table/wire/codes'
import type { JoinParams, JoinReply } from '@table/wire/orderCalls'
import type { TableReply } from '@table/wire/reply'
import type { Backend } from '../server'
import { askRoute } from './askRoute'

/** A phone at a table, as far as the backend can tell. */
export class DinerPhone {
  orderId = ''
  token = ''

  constructor(
    readonly backend: Backend,
    readonly thirdId: string,
  ) {}

  async ask<Key extends TableCall>(
    key: Key,
    params: Partial<ParamsOf<Key>> = {},
  ): Promise<TableReply<DataOf<Key>>> {
    const { orderId, token, thirdId } = this
    const path = `/hosts/table${TABLE_PREFIX}${TABLE_PATHS[key]}`
    return askRoute(this.backend, path, { orderId, token, thirdId, ...params })
  }

  /** The answer's data; a refusal fails the test. */
  async get<Key extends TableCall>(key: Key, params: Partial<ParamsOf<Key>> = {}): Promise<DataOf<Key>> {
    const { code, data, message } = await this.ask(key, params)
    if (code !== 0) throw new Error(`${key}: ${code} ${message}`)
    return data as DataOf<Key>
  }

  /**
   * Scans the table's code. As in the app, it may first lead to an order that has ended, and then it is scanned again;
   * dishes that were left there are a stranger's unless it is said.
   */
  async sitDown(
    tableId: string,
    storeCode = 'SHA001',
    { joinsMates = false, ...more }: Partial<JoinParams> = {},
  ): Promise<JoinReply> {
    const place = { storeCode, tableId, orderId: undefined, ...more }
    const { code, data } = await this.ask('createOrderInfo', place)
    if (code === CODE.ORDER_PAID && data) {
      await this.learnEnd(data.order.orderId)
      return this.sitDown(tableId, storeCode, { joinsMates })
    }
    const answer = code === CODE.DISHES_LEFT && { joinsMates }
    const joined = code === 0 && data ? data : await this.get('createOrderInfo', { ...place, ...answer })
    this.orderId = joined.order.orderId
    return joined
  }

  /** What became of an order, as its diner is told. */
  async learnEnd(orderId = this.orderId) {
    return (await this.get('getOrderStatus', { orderId })).ending
  }

  signIn(phone: string) {
    this.token = this.backend.model.signIn(phone, this.thirdId).session.token
  }
}
