import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const votePages: BundlePage[] = [
  {
    name: '@/qv/vote/home',
    path: '/vote/pages/home/index',
    config: { navigationStyle: 'custom', disableScroll: true },
    load: () => import('./home'),
  },
]
