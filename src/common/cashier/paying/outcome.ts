import { nav } from '@/common/base-core/nav'
import { businessLine } from '@/common/cashier/businessLines'
import { callbackRegistry } from '@/common/cashier/callbackRegistry'
import { EVENTNAMES } from '@/common/cashier/events'
import type { CashierParams, CashierResult, PaySummary } from '@/common/cashier/params'
import { eventCenter } from '@/platform/events'

const outcomes = {
  paid: { paystatus: 1, event: EVENTNAMES.cashier_paysuccess, callback: 'onSuccess' },
  failed: { paystatus: 0, event: EVENTNAMES.cashier_payfailed, callback: 'onFailed' },
  givenUp: { paystatus: -1, event: EVENTNAMES.cashier_paycancel, callback: 'onCancel' },
} as const

export type Outcome = keyof typeof outcomes

/** Fires the outcome's event, and answers with the function that tells the caller. */
export function announce({ opener = '', orderInfo }: CashierParams, outcome: Outcome, summary: PaySummary) {
  const { paystatus, event, callback } = outcomes[outcome]
  const result: CashierResult = { opener, paystatus }
  eventCenter.trigger(event, result)

  const { orderId, storeCode, businessApp } = orderInfo
  const openOrderDetail = () =>
    nav.redirectTo('qvOrderDetailDetail', {
      orderId,
      storeCode,
      type: businessLine(businessApp).detailType,
      ...result,
    })
  return () =>
    callbackRegistry
      .trigger(callback, [result, summary], openOrderDetail)
      .catch((error) => console.error(`cashier ${callback}`, error))
}
