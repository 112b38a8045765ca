import { GlobalData } from '@table/globalData'
import { register } from '@/common/base-core/moduleRegistry'
import { nav } from '@/common/base-core/nav'
import { orderListPage } from '@/qv/newOrderList/page'
import { ORDER_PAGES } from '@/qv/orderDetails/pageNames'

/** Below an order's page, these are not done with: a form of another order may hold what was written in it. */
const lasting: (string | undefined)[] = [orderListPage.name, ...Object.values(ORDER_PAGES)]

/**
 * Leaves the page of an order. The menu and the bill below it are done with: the way leads to the order list, if the
 * visit began there, and else out of the table's pages.
 */
export default function onClickBack() {
  const names = nav.getCurrentPages().map(({ name }) => name)
  if (names.at(-3) === orderListPage.name) return nav.navigateBackToPage(orderListPage.name)
  if (names.at(-2) === orderListPage.name) GlobalData.todayOrderNeedRefresh = true
  return lasting.includes(names.at(-2)) ? nav.navigateBack() : nav.close()
}

register('tableorderingExtraWarehouseSlotsOnClickBack', { default: onClickBack })
