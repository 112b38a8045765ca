import { businessLine, isBFH } from './businessLines'
import type { CashierVisit } from './CashierVisit'
import { gatBalance } from './points/assets'
import { gatAssetService } from './points/GatAssetService'
import { type CashierState, primaryOf } from './state'

/** What the customer's stored values hold now, and which of them comes first. */
export async function loadBalances({
  service,
  state,
}: CashierVisit): Promise<Pick<CashierState, 'balances' | 'primary' | 'totalAssets'>> {
  const { businessApp, openId } = state.orderInfo
  const primary = primaryOf(state.orderInfo)
  const isForEmployees = businessLine(businessApp).balanceChannel === 'CBPAY'
  const [account, cbpay, totalAssets] = await Promise.all([
    service.getBalance(),
    isForEmployees || primary === 'cbpay' ? service.getMealAllowance() : 0,
    isBFH(businessApp) ? gatAssetService.getGuanAiTongBalance(openId) : [],
  ])
  return {
    balances: {
      balance: account?.balance,
      orucard: account?.oruBalance,
      cbpay,
      gatpay: gatBalance(totalAssets),
    },
    totalAssets,
    primary: cbpay > 0 ? 'cbpay' : primary,
  }
}
