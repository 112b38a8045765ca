import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { pageConfigs } from '@/qv/ordering/core/pages/pageConfigs'

export const cityPage: BundlePage = {
  name: '@/qv/selection/pages/cities',
  config: pageConfigs.whiteBar,
  load: () => import('./pages/cities'),
}
