/*
 * Fetches the member's bill together with its configuration and puts both into the store. The two
 * requests run side by side, and nothing is stored unless both succeed.
 */
import { store } from '@/common/base-core/store/store'
import { BrandClient, type BrandReply } from '@/common/network/BrandClient'
import { hostAddress } from '@/common/network/deployment'
import { FetchJSONData } from '@/common/network/versioned-json/FetchJSONData'
import { billActions } from './state'
import type { AnnualBill, BillConfig } from './wire'

class BillApi extends BrandClient {
  /**
   * Asks the client for neither a busy sign nor an error message; a failure passes on to whoever
   * awaits loadBill.
   */
  bill = async (token: string) =>
    (
      await this.post<BrandReply<AnnualBill>>(
        '/member/annualBill',
        { token },
        { domainCode: 'appcommon', showBusy: false, showError: false },
      )
    ).data
}

const api = new BillApi()
const path = 'qvapp/jsonConfig/cmsSetting_qvBill2025.json'

export const billConfig = new FetchJSONData(
  `${hostAddress('res', { test: true })}uatFile/${path}`,
  hostAddress('res') + path,
  'decennialBillJson',
)

/** The member's year; the pages of the bill read it from the store. */
export async function loadBill(token: string): Promise<AnnualBill> {
  const [bill, config] = await Promise.all([api.bill(token), billConfig.getData<BillConfig>()])
  // Missing parts are stored as empty objects, so the pages can read their fields without a check.
  // The returned bill keeps its gaps.
  store.dispatch(billActions.setJsonData(config ?? {}))
  store.dispatch(billActions.setBillData(bill.billData ?? {}))
  store.dispatch(billActions.setUserData(bill.userData ?? {}))
  store.dispatch(billActions.setLevelData(bill.levelData ?? {}))
  return bill
}
