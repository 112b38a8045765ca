import type {
  DataOf,
  ParamsOf,
  TableCall,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/calls'
import {
  TABLE_PATHS,
  TABLE_PREFIX,
} from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/calls'
import type { TableReply } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/wire/reply'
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

  async sitDown(tableId: string, storeCode = 'SHA001') {
    const joined = await this.get('createOrderInfo', { storeCode, tableId, orderId: undefined })
    this.orderId = joined.order.orderId
    return joined
  }

  signIn(phone: string) {
    this.token = this.backend.model.signIn(phone, this.thirdId).session.token
  }
}
