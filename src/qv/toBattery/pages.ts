/*
 * Registers the three pages about power banks with one shared configuration, and loads the code of
 * each through a dynamic import when its load function is called.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

const config = { navigationStyle: 'custom', disableScroll: true } as const

/** Power banks that members borrow in the restaurants. */
export const batteryPages: BundlePage[] = [
  { name: '@/qv/toBattery/home', config, load: () => import('./home') },
  { name: '@/qv/toBattery/center', config, load: () => import('./center') },
  { name: '@/qv/toBattery/orders', config, load: () => import('./orders') },
]
