import { tryCatch } from '@/common/base-core/utilities/async'
import type { CashierParams } from '@/common/cashier/params'
import { ofCustomer } from '@/platform/customerStorage'
import { getStorageSync, setStorageSync } from '@/platform/storage'
import { getMealRechargeParams, getRiskParams } from './campaignQuery'
import { rechargeApi } from './RechargeApi'
import type { Campaign } from './wire'

const key = 'RECHARGE_SUCCESS_ORDER'
const mostOffers = 4

function getRechargeOrders(): unknown[] {
  const stored: unknown = tryCatch(() => getStorageSync(key), undefined)
  return Array.isArray(stored) ? stored : []
}

export const rechargeService = {
  /** The offers for this order: none for a guest, after a failure, or when it has led to a recharge before. */
  async getMealRecharge(params: CashierParams): Promise<Campaign[]> {
    if (getRechargeOrders().includes(params.orderInfo.orderId)) return []
    try {
      const [token, riskParams] = await Promise.all([rechargeApi.getToken(), getRiskParams()])
      if (!token) return []
      const query = { ...getMealRechargeParams(params), portalType: 'APP', token, riskParams }
      const { errCode, data } = await rechargeApi.getMealRecharge(query)
      const offers = errCode === 0 ? (data?.campaignList ?? []).slice(0, mostOffers) : []
      return offers.filter(({ product }) => product).sort((one, other) => other.priority - one.priority)
    } catch {
      return []
    }
  },

  saveRechargeOrderId(orderId: string) {
    // With a full storage the order is merely offered a recharge again.
    tryCatch(() => setStorageSync(ofCustomer(key), [...getRechargeOrders(), orderId]), undefined)
  },
}
