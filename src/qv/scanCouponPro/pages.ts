/*
 * Declares the route of the scan-coupon page for the app's shell.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const scanCouponPages: BundlePage[] = [
  {
    name: '@/qv/scanCouponPro/home',
    path: '/scanCouponPro/pages/scanCouponPro/index',
    config: { navigationStyle: 'custom', disableScroll: true },
    // The dynamic import leaves the page's module unloaded until load is called.
    load: () => import('./home'),
  },
]
