import type { BundlePage } from '@/common/base-core/shell/appConfig'

const config = { navigationStyle: 'custom', disableScroll: true } as const

export const walletPages: BundlePage[] = [
  { name: '@/qv/cardBag/home', oldNames: ['qvCardbagHome'], config, load: () => import('./home') },
  { name: '@/qv/cardBag/codepage', config, load: () => import('./codepage') },
  { name: '@/qv/cardBag/exchange', config, load: () => import('./exchange') },
  { name: '@/qv/cardBag/history', config, load: () => import('./history') },
]
