import type { BundlePage } from '@/common/base-core/shell/appConfig'

const config = { navigationStyle: 'custom', disableScroll: true } as const

export const storePortalPages: BundlePage[] = [
  { name: '@/qv/storePortal/index', config, load: () => import('./index') },
]
