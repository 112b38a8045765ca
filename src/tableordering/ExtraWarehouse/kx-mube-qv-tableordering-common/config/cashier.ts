import type { ConfigPairs } from '@/common/base-core/env'
import { register } from '@/common/base-core/moduleRegistry'
import { hostAddress } from '@/common/network/deployment'

/** What the cashier reads in this bundle. */
export const cashierConfig: Record<string, ConfigPairs> = {
  cashierApi: [
    ['qv', hostAddress('cashier', { test: true })],
    ['qv.prod', hostAddress('cashier')],
  ],
  bundleId: [
    ['qv', 'QV_Mube_Tableorder'],
    ['qa', 'QV_Mube_Tableorder_QA'],
    ['dev', 'QV_Mube_Tableorder_DEV'],
    ['prod', 'QV_Mube_Tableorder'],
  ],
  returnUrlDomain: [
    ['qv', hostAddress('m')],
    ['qv.uat', hostAddress('m', { test: true })],
  ],
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonConfigCashier', { default: cashierConfig })
