import { nav } from '@/common/base-core/nav'
import type { CallbackName, CashierListener, CashierResult, PaySummary, RouteRecord } from './params'

type Callbacks = Partial<Record<CallbackName, CashierListener>>

let listeners: Callbacks = {}
let openCashiers = 0

/** Answers whether the record names a move. */
async function follow({ method, page, params }: RouteRecord, result: CashierResult): Promise<boolean> {
  if (method === 'navigateBack') await nav.navigateBack()
  else if (page) await nav[method ?? 'redirectTo'](page, { ...params, ...result })
  else return false
  return true
}

/** The caller's callbacks, which have no place in the store. */
export const callbackRegistry = {
  increase() {
    openCashiers++
  },
  decrease() {
    openCashiers = Math.max(0, openCashiers - 1)
  },
  /** False when the page is opened by a bare link: what is stored then belongs to an earlier payment. */
  isAwaited: () => openCashiers > 0,

  setEventListener(name: CallbackName, listener: CashierListener | undefined) {
    listeners = { ...listeners, [name]: listener }
  },

  /** The newest caller's. A page that opens keeps them: another cashier may open above it, for another caller. */
  listeners: () => listeners,

  /** Answers whether the caller had anything for this outcome; the fallback runs when it had not. */
  async trigger(
    listener: CashierListener | undefined,
    [result, summary]: [CashierResult, PaySummary],
    fallback: (result: CashierResult) => unknown,
  ): Promise<boolean> {
    if (typeof listener === 'function') await listener(result, summary)
    else if (!listener || !(await follow(listener, result))) {
      await fallback(result)
      return false
    }
    return true
  },
}
