import type { BundlePage } from '@/common/base-core/shell/appConfig'

/** For the page list of every bundle that opens set meals. */
export const mealPage: BundlePage = {
  name: '@/qv/product-detail/pages/meal',
  config: { navigationStyle: 'custom', transparentTitle: 'always', disableScroll: true },
  load: () => import('@/qv/product-detail/pages/meal'),
}
