import { pageConfigs } from '@/common/base-core/pageConfigs'
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const cityPage: BundlePage = {
  name: '@/qv/selection/pages/cities',
  config: pageConfigs.whiteBar,
  load: () => import('./pages/cities'),
}
