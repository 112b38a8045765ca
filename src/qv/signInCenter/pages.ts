import type { BundlePage } from '@/common/base-core/shell/appConfig'

const config = { navigationStyle: 'custom', disableScroll: true } as const

/** The daily sign-in and the one at a store. Links from two generations of the centre lead here. */
export const signInPages: BundlePage[] = [
  {
    name: '@/qv/signInCenter/home',
    oldNames: ['@/qv/signInCenter/newHome'],
    config,
    load: () => import('./home'),
  },
  {
    name: '@/qv/signInCenter/sign',
    oldNames: ['@/qv/signInCenter/newSign'],
    config,
    load: () => import('./sign'),
  },
]
