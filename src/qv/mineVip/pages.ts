/*
 * Lists the member pages for the app's shell. Each module is imported only when its `load` is
 * called, and all entries share one config object.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

const config = { navigationStyle: 'custom', disableScroll: true } as const

export const memberLevelPages: BundlePage[] = [
  { name: '@/qv/mineVip/home', config, load: () => import('./home') },
  { name: '@/qv/mineVip/level', config, load: () => import('./level') },
  { name: '@/qv/mineVip/equity', config, load: () => import('./equity') },
  { name: '@/qv/mineVip/equityRule', config, load: () => import('./equityRule') },
  { name: '@/qv/mineVip/grandVgold', config, load: () => import('./grandVgold') },
]
