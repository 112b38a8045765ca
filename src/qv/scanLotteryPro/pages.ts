/*
 * Lists the lottery's three routes for the app shell. Each entry imports its page's module when
 * its `load` is called, not when this list is read, and all three share one frame config.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

const ownFrame = { navigationStyle: 'custom', disableScroll: true } as const

export const scanLotteryPages: BundlePage[] = [
  {
    name: '@/qv/scanLotteryPro/home',
    path: '/scanLotteryPro/pages/home/index',
    config: ownFrame,
    load: () => import('./home'),
  },
  {
    name: '@/qv/scanLotteryPro/list',
    path: '/scanLotteryPro/pages/list/index',
    config: ownFrame,
    load: () => import('./list'),
  },
  {
    name: '@/qv/scanLotteryPro/rule',
    path: '/scanLotteryPro/pages/rule/index',
    config: ownFrame,
    load: () => import('./rule'),
  },
]
