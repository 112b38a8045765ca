/*
 * Backs the order list with orders, invoices, mall goods and questionnaires, and marks one
 * finished meal for review.
 */
import { orderListContentSite } from '../api/orderList/content'
import { invoiceApi } from '../api/orderList/invoices'
import { mallApi, mallPictureSite } from '../api/orderList/mall'
import { orderListApi } from '../api/orderList/orders'
import { questionnaireSite } from '../api/orderList/questionnaires'
import type { Feature } from '../feature'

const orderList: Feature = {
  apis: (chain) => [orderListApi(chain), invoiceApi(chain), mallApi(chain)],
  sites: (chain) => [orderListContentSite, mallPictureSite, questionnaireSite(chain)],
  seed({ orders }) {
    // As printed on the bill of a meal that is over.
    const meal = orders.all().find((order) => orders.stage(order) === 'done')
    // Orders must be seeded before this runs: with no order at stage 'done', find gives undefined
    // and no review is set.
    if (meal) meal.review = { code: 'BILL2688' }
  },
}

export default orderList
