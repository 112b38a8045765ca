import type { BundlePage } from '@/common/base-core/shell/appConfig'

/** For the page list of every bundle that opens half-and-half pizzas. */
export const doublePizzaPage: BundlePage = {
  name: '@/qv/product-detail/pages/doublePizza',
  config: { navigationStyle: 'custom', transparentTitle: 'always', disableScroll: true },
  load: () => import('@/qv/product-detail/pages/doublePizza'),
}
