import type { BundlePage } from '@/common/base-core/shell/appConfig'

const page = (name: string, title: string, load: BundlePage['load']): BundlePage => ({
  name: `@/qv/ordering/core/pages/${name}`,
  config: { navigationBarTitleText: title },
  load,
})

/** Pages that show nothing: they hold a title, or lead old links on. */
export const wrapperPages: BundlePage[] = [
  page('breakfastCart', 'Torvanel早餐车', () => import('./blank')),
  page('takeout', 'Torvanel外带', () => import('./blank')),
  page('redirect', ' ', () => import('./redirect')),
  page('oldHome', ' ', () => import('./redirect')),
  page('oldMenu', ' ', () => import('./oldMenu')),
]
