import type { PaymentChannel } from './api/wire'
import { businessLine, isBFH } from './businessLines'
import type { CashierVisit } from './CashierVisit'
import { gatBalance } from './points/assets'
import { gatAssetService } from './points/GatAssetService'
import { type CashierState, primaryOf } from './state'

/** What the customer's stored values hold now, and which of them comes first. */
export async function loadBalances(
  { service, state }: CashierVisit,
  channels: PaymentChannel[] | Promise<PaymentChannel[]> = state.payments,
): Promise<Pick<CashierState, 'balances' | 'primary' | 'totalAssets'>> {
  const { businessApp, openId } = state.orderInfo
  const primary = primaryOf(state.orderInfo)
  const isForEmployees = businessLine(businessApp).balanceChannel === 'CBPAY'
  const [account, cbpay, totalAssets, offered] = await Promise.all([
    service.getBalance(),
    isForEmployees || primary === 'cbpay' ? service.getMealAllowance() : 0,
    isBFH(businessApp) ? gatAssetService.getGuanAiTongBalance(openId) : [],
    channels,
  ])
  // Not every order of an employee can be paid with the allowance.
  const paysAllowance = cbpay > 0 && offered.some(({ channel }) => channel === 'CBPAY')
  return {
    balances: {
      balance: account?.balance,
      orucard: account?.oruBalance,
      cbpay,
      gatpay: gatBalance(totalAssets),
    },
    totalAssets,
    primary: paysAllowance ? 'cbpay' : primary,
  }
}
