import type { BundlePage } from '@/common/base-core/shell/appConfig'

const config = { navigationStyle: 'custom', disableScroll: true } as const

/** At the store: what its code opens, the way there, and what guests say. */
export const storePortalPages: BundlePage[] = [
  { name: '@/qv/storePortal/index', config, load: () => import('./index') },
  {
    name: '@/qv/zapStorePortal/home/index',
    config,
    load: () => import('@/qv/zapStorePortal/home/index'),
  },
  { name: '@/qv/nearByStore/index', config, load: () => import('@/qv/nearByStore/index') },
  { name: '@/qv/nearByStore/storeQrCode', config, load: () => import('@/qv/nearByStore/storeQrCode') },
  {
    name: '@/common/storeEvaluationHistory/index',
    config,
    load: () => import('@/common/storeEvaluationHistory/index'),
  },
]
