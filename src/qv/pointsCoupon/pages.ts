/*
 * Registers one campaign page by name and route, and fetches its code through a dynamic import.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const pointsCouponPages: BundlePage[] = [
  {
    name: '@/qv/pointsCoupon/home',
    path: '/scanCouponPro/pages/pointsCoupon/index',
    config: { navigationStyle: 'custom', disableScroll: true },
    load: () => import('./home'),
  },
]
