/*
 * Lists the channel's two pages for the shell, pairing each route with a dynamic import, so a
 * page's module is requested when its `load` is called.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const superFanPages: BundlePage[] = [
  {
    name: '@/qv/superFanChannel/index',
    path: '/superFanChannel/pages/index',
    config: { navigationStyle: 'custom', disableScroll: true },
    load: () => import('./index'),
  },
  {
    name: '@/qv/superFanChannel/redirectPage/index',
    path: '/superFanChannel/pages/redirectPage/index',
    config: { navigationStyle: 'custom', disableScroll: true },
    load: () => import('./redirectPage/index'),
  },
]
