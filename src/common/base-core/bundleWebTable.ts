/*
 * Builds the web addresses of the bundles once, when loaded, for `parseUriSyncH5` to look up.
 */
import { hostAddress } from '@/common/network/deployment'

interface BundleWebEntry {
  id: string
  urls: string | string[]
}

const bundleIds = ['QV_MUBE_MKT_COUPON_GROUP', 'QV_Mube_1', 'QV_Mube_Tableorder', 'qv_mube_newinfra']

function entries(test: boolean): BundleWebEntry[] {
  // The closing slash keeps a prefix match from taking a longer id for this one.
  return bundleIds.map((id) => ({ id, urls: `${hostAddress('web', { test })}${id}/` }))
}

/** Where the bundles are served as web pages too. */
export const bundleWebTable: Record<'uat' | 'prod', BundleWebEntry[]> = {
  uat: entries(true),
  prod: entries(false),
}
