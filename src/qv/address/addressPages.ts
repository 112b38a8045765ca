import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { ADDRESS_PAGES } from './services/pageNames'

const config = { navigationStyle: 'custom', disableScroll: true } as const

/** These two need nothing of an order, so that any bundle can have a place found. */
export const placePages: BundlePage[] = [
  { name: ADDRESS_PAGES.CONFIRM, config, load: () => import('./pages/confirm') },
  { name: ADDRESS_PAGES.SEARCH, config, load: () => import('./pages/search') },
]

export const addressPages: BundlePage[] = [
  { name: ADDRESS_PAGES.LIST, config, load: () => import('./pages/list') },
  { name: ADDRESS_PAGES.EDIT, config, load: () => import('./pages/edit') },
  ...placePages,
]
