import { nav } from '@/common/base-core/nav'
import { preparePage } from '@/common/base-core/preparePage'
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

const resultOf = ({ opener = '' }: CashierParams, outcome: Outcome): CashierResult => ({
  opener,
  paystatus: outcomes[outcome].paystatus,
})

const orderDetail = 'qvOrderDetailDetail'

export const prepareOrderDetail = () => preparePage(orderDetail)

/** The order's page takes the cashier's place. */
export function openOrderDetail(params: CashierParams, outcome: Outcome) {
  const { orderId, storeCode, businessApp } = params.orderInfo
  const type = businessLine(businessApp).detailType
  return nav.redirectTo(orderDetail, { orderId, storeCode, type, ...resultOf(params, outcome) })
}

/** Fires the outcome's event, and answers with the function that tells the caller. */
export function announce(params: CashierParams, outcome: Outcome, summary: PaySummary) {
  const { event, callback } = outcomes[outcome]
  const result = resultOf(params, outcome)
  eventCenter.trigger(event, result)
  return () =>
    callbackRegistry
      .trigger(params[callback], [result, summary], () => openOrderDetail(params, outcome))
      .then((isHandled) => isHandled || console.log(`cashier ${callback}路由配置不对或不存在`))
      .catch((error) => console.error(`cashier ${callback}`, error))
}
