/*
 * Registers the two order pages, each loaded only when its import is called.
 */
import { tablePages } from '@table/config/pages'
import type { BundlePage } from '@/common/base-core/shell/appConfig'
import type { PageConfig } from '@/platform/navigation/pages'

/**
 * Shared by both pages; the custom style leaves the title bar to the page's own header.
 */
const orderPage: PageConfig = {
  navigationBarTitleText: '确认订单',
  navigationStyle: 'custom',
  navigationBarTextStyle: 'black',
  disableScroll: true,
}

/** From the chosen dishes to the payment. */
export const tableOrderPages: BundlePage[] = [
  { name: tablePages.confirmOrder, config: orderPage, load: () => import('./confirmOrder') },
  { name: tablePages.settlement, config: orderPage, load: () => import('./settlement') },
]
