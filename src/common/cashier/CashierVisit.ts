import { CashierService } from './api/CashierService'
import { payTypesJsonMgmt } from './api/payTypesJsonMgmt'
import { readDeadline } from './deadline'
import type { CashierParams } from './params'
import { type CashierState, initState } from './state'

/** One visit to the cashier: what the caller gave, and the state that the page draws. */
export class CashierVisit {
  readonly service: CashierService
  state: CashierState
  private readonly watchers = new Set<() => void>()

  constructor(readonly params: CashierParams) {
    this.service = new CashierService(params.orderInfo.businessApp)
    this.state = initState(params.orderInfo, payTypesJsonMgmt.knownSortList())
  }

  /** Until when the order can be paid. */
  get deadline(): number | undefined {
    return readDeadline(this.params.orderInfo.orderExpireTime)
  }

  set(change: Partial<CashierState>) {
    this.state = { ...this.state, ...change }
    for (const watcher of this.watchers) watcher()
  }

  subscribe = (watcher: () => void) => {
    this.watchers.add(watcher)
    return () => void this.watchers.delete(watcher)
  }
}
