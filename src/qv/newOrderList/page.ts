import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { ORDER_LIST } from './myOrders'

export const orderListPage: BundlePage = {
  name: ORDER_LIST,
  oldNames: ['qvNewOrderListHome'],
  config: { navigationStyle: 'custom', disableScroll: true },
  load: () => import('./home'),
}
