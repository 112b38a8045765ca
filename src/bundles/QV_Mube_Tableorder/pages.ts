import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage, systemErrorPage } from '@/common/base-core/shell/commonPages'
import { cashierPages } from '@/common/cashier/pages'
import { placePages } from '@/qv/address/addressPages'
import { orderListPage } from '@/qv/newOrderList/page'
import { orderDetailPages } from '@/qv/orderDetails/pages'
import { doublePizzaPage } from '@/qv/product-detail/halves/page'
import { mealPage } from '@/qv/product-detail/meal/page'
import { cityPage } from '@/qv/selection/page'
import { tableHomePages, tableMenuPages } from '@/tableordering/ExtraWarehouse/TableorderingHome/pages'
import { tableOrderPages } from '@/tableordering/ExtraWarehouse/TableorderingOrder/pages'
import { showcasePage } from '@/tableordering/showcase/page'
import { webViewPage } from '@/tableordering/webView/page'

const ownPages: BundlePage[] = [
  ...tableHomePages,
  ...tableMenuPages,
  ...tableOrderPages,
  mealPage,
  doublePizzaPage,
  ...cashierPages,
  orderListPage,
  ...orderDetailPages,
  ...placePages,
  cityPage,
  webViewPage,
  showcasePage,
]

/** Pages come with the table's state. */
const withFlow = (page: BundlePage): BundlePage => ({
  ...page,
  load: async () => (await Promise.all([page.load(), import('./flow')]))[0],
})

export const pages: BundlePage[] = [startPage, systemErrorPage, ...ownPages.map(withFlow)]

export const defaultPage = '@/tableordering/ExtraWarehouse/TableorderingHome/welcome'
