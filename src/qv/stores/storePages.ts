/*
 * Names the pages of this bundle; the map and search screens are imported only when their `load`
 * is called, and both share one config.
 */
import { pageConfigs } from '@/common/base-core/pageConfigs'
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { cityPage } from '@/qv/selection/page'
import { STORE_PAGES } from './pages/names'

const config = pageConfigs.whiteBar

export const storePages: BundlePage[] = [
  { name: STORE_PAGES.MAP, config, load: () => import('./pages/map') },
  { name: STORE_PAGES.SEARCH, config, load: () => import('./pages/search') },
  cityPage,
]
