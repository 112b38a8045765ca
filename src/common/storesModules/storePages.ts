/*
 * Lists the store pages as bundle entries, each with a name, the shared navigation config and a
 * loader whose dynamic import leaves the page's module unloaded until called.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { StorePageNames } from '@/common/storesModules/constants'

const config = { navigationStyle: 'custom', disableScroll: true } as const

export const memberStorePages: BundlePage[] = [
  { name: StorePageNames.list, config, load: () => import('./pages/list') },
  { name: StorePageNames.search, config, load: () => import('./pages/search') },
  { name: StorePageNames.cities, config, load: () => import('./pages/cities') },
  { name: StorePageNames.map, config, load: () => import('./pages/map') },
]
