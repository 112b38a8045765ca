import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage, systemErrorPage } from '@/common/base-core/shell/commonPages'
import { cashierPages } from '@/common/cashier/pages'
import { placePages } from '@/qv/address/addressPages'
import { orderListPage } from '@/qv/newOrderList/page'
import { orderDetailPages } from '@/qv/orderDetails/pages'
import { cityPage } from '@/qv/selection/page'
import { showcasePage } from '@/tableordering/showcase/page'
import { webViewPage } from '@/tableordering/webView/page'

export const pages: BundlePage[] = [
  startPage,
  systemErrorPage,
  ...cashierPages,
  orderListPage,
  ...orderDetailPages,
  ...placePages,
  cityPage,
  webViewPage,
  showcasePage,
]

export const defaultPage = '@/tableordering/ExtraWarehouse/TableorderingMain/index'
