import type { CashierResult } from './params'

declare module '@/platform/events' {
  interface AppEvents {
    cashier_paysuccess: [result: CashierResult]
    cashier_payfailed: [result: CashierResult]
    cashier_paycancel: [result: CashierResult]
    recharge_protocol_agree: []
    recharge_refresh_page: []
  }
}

/** The first three carry the cashier's result, and come just before the caller's callback. */
export const EVENTNAMES = {
  cashier_paysuccess: 'cashier_paysuccess',
  cashier_payfailed: 'cashier_payfailed',
  cashier_paycancel: 'cashier_paycancel',
  recharge_protocol_agree: 'recharge_protocol_agree',
  recharge_refresh_page: 'recharge_refresh_page',
} as const
