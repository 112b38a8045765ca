import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const unionLoginPages: BundlePage[] = [
  {
    name: '@/qv/unionLoginActivity/home',
    path: '/others/pages/unionLoginActivity/home/index',
    config: { navigationStyle: 'custom', disableScroll: true },
    load: () => import('./home'),
  },
]
