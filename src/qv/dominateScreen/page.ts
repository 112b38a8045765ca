/*
 * Describes the greeting page, importing its code only when `load` runs.
 */
import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const dominateScreenPage: BundlePage = {
  name: '@/qv/dominateScreen/index',
  config: { navigationStyle: 'custom', disableScroll: true },
  load: () => import('./index'),
}
