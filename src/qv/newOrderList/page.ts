import type { BundlePage } from '@/common/base-core/shell/appConfig'

export const orderListPage: BundlePage = {
  name: '@/qv/newOrderList/home',
  oldNames: ['qvNewOrderListHome'],
  config: { navigationStyle: 'custom', disableScroll: true },
  load: () => import('./home'),
}

/** The content file with the app's five tabs and their buttons. */
export const ORDER_LIST_KEY = 'qvapp'
