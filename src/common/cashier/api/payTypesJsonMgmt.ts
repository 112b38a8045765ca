import { payAdApi } from '@/common/ads/PayAdApi'
import type { PayAd } from '@/common/ads/wire'
import { listOf } from '@/common/base-core/utilities/listOf'
import { ALLPAYTYPES, type PayTypeSortEntry } from '@/common/cashier/channels'
import type { OrderInfo } from '@/common/cashier/params'
import type { CashierConfig, PriorityPayConfig, PriorityPayRule } from './wire'

const builtInRule: PriorityPayRule = { priorityPayType: 'alipay', priorityType: 'applyCache' }

const quiet = { showBusy: false, showError: false }

let sortList = ALLPAYTYPES

/** The order of the pay types and the one to propose, as the brand has set them. Nothing here fails. */
export const payTypesJsonMgmt = {
  /** As far as it is known without asking. */
  knownSortList: () => sortList,

  async getPayTypeSortList({ gbCityCode, storeCode }: OrderInfo): Promise<PayTypeSortEntry[]> {
    const config = await payAdApi
      .getAdConfig<CashierConfig>('cashierConfig', { gbCityCode, storeCode }, quiet)
      .catch(() => undefined)
    const remote = listOf(config?.paymentChannelSort)
    sortList = sortList.map((entry) => ({ ...entry, ...remote.find(({ code }) => code === entry.code) }))
    return sortList
  },

  async getRule(businessApp: string): Promise<PriorityPayRule | undefined> {
    const config = await payAdApi
      .getAdConfig<PriorityPayConfig>('cashierPriorityPayConfig', {}, quiet)
      .catch(() => undefined)
    const rules = listOf(config?.priorityPayList).filter((rule) => rule.businessApp === businessApp)
    return rules.length > 0 ? rules.find(({ payChannel }) => !payChannel || payChannel === 'rn') : builtInRule
  },
}

/** By pay type. Ads are ornaments: nobody waits for them or hears of their failure. */
export async function getAd4Api({
  businessApp,
  gbCityCode,
  storeCode,
}: OrderInfo): Promise<Record<string, PayAd>> {
  const reply = await payAdApi
    .getPayAdList(businessApp, { gbCityCode, storeCode }, quiet)
    .catch(() => undefined)
  return Object.fromEntries(listOf(reply?.body).map((ad) => [ad.payType, ad]))
}
