/*
 * Declares the annual bill's page, whose code is imported only when load runs.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const annualBillPages: BundlePage[] = [
  {
    name: '@/qv/annualBill/home',
    config: { navigationStyle: 'custom', disableScroll: true },
    load: () => import('./home'),
  },
]
