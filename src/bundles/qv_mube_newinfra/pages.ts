import { pageConfigs } from '@/common/base-core/pageConfigs'
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import { startPage, systemErrorPage } from '@/common/base-core/shell/commonPages'
import { cashierPages } from '@/common/cashier/pages'
import type { PageConfig } from '@/platform/navigation/pages'
import { addressPages } from '@/qv/address/addressPages'
import { enterprisePages } from '@/qv/enterprise/pages'
import { orderListPage } from '@/qv/newOrderList/page'
import { orderDetailPages } from '@/qv/orderDetails/pages'
import { wrapperPages } from '@/qv/ordering/core/pages/wrapperPages'
import { doublePizzaPage } from '@/qv/product-detail/halves/page'
import { mealPage } from '@/qv/product-detail/meal/page'
import { storePages } from '@/qv/stores/storePages'
import { webViewPage } from '@/qv/webView/page'

const ownPages: BundlePage[] = [
  ...cashierPages,
  orderListPage,
  ...orderDetailPages,
  webViewPage,
  {
    name: '@/qv/ordering/menu/menu',
    oldNames: ['indexEntry'],
    config: pageConfigs.menu,
    load: () => import('@/qv/ordering/menu/menu'),
  },
  {
    name: '@/qv/ordering/menu/find',
    config: pageConfigs.whiteBar,
    load: () => import('@/qv/ordering/menu/find'),
  },
  {
    name: '@/qv/ordering/menu/disagreePrivacy',
    config: {
      navigationBarTitleText: '温馨提示',
      navigationBarBackgroundColor: '#fff',
      navigationBarTextStyle: 'black',
    },
    load: () => import('@/qv/ordering/menu/disagreePrivacy'),
  },
  {
    name: '@/qv/ordering/ordering/settlement',
    config: pageConfigs.whiteBar,
    load: () => import('@/qv/ordering/ordering/settlement'),
  },
  {
    name: '@/qv/ordering/ordering/remark',
    config: pageConfigs.whiteBar,
    load: () => import('@/qv/ordering/ordering/remark'),
  },
  mealPage,
  doublePizzaPage,
  ...addressPages,
  ...storePages,
  ...wrapperPages,
  ...enterprisePages,
]

const withFlow = (page: BundlePage): BundlePage => ({
  ...page,
  load: async () => (await Promise.all([page.load(), import('./flow')]))[0],
})

export const pages: BundlePage[] = [startPage, systemErrorPage, ...ownPages.map(withFlow)]

export const defaultPage = '@/qv/ordering/menu/menu'

/** For the header of pages that say only their title. */
export const window: PageConfig = { navigationBarBackgroundColor: '#fff', navigationBarTextStyle: 'black' }
