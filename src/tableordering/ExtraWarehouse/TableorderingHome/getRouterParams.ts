import { GlobalData } from '@table/globalData'
import { setPendingOrderExclusiveBenefitActivityId } from '@table/location/orderExclusiveBenefit'
import type { TableParams } from '@table/orderStep/orderStep'
import { decoded } from '@/common/base-core/utilities/decoded'

/** Store codes are in capitals. One that was not is kept as it came, for whoever looks into it. */
function storeCodeOf(given: string): string {
  const code = given.toUpperCase()
  if (code !== given) {
    GlobalData.noStoreCode = true
    GlobalData.storeCodeLog.storeCode ||= given
  }
  return code
}

/** What the scanned code or the link says about the table. */
export function getRouterParams(route: Record<string, unknown>): TableParams {
  const params: TableParams = Object.fromEntries(
    Object.entries(route)
      .filter(([, value]) => value !== undefined && value !== null && typeof value !== 'object')
      .map(([name, value]) => [name, String(value)]),
  )
  const scanned = params.qrCode || params.q
  if (scanned) GlobalData.wxParams = decoded(scanned)
  GlobalData.storeCodeLog.param ||= JSON.stringify(params)
  // Coupons write it in their own way.
  setPendingOrderExclusiveBenefitActivityId({ activityId: params.ActivityID }, GlobalData, params)
  const { storecode, storeid } = params
  if (storecode) params.storecode = storeCodeOf(storecode)
  if (storeid) params.storecode = storeCodeOf(storeid)
  return params
}
