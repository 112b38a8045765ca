/*
 * Assembles what an order's detail page needs, from after-sales and gifts to points and customer
 * service. Its APIs share one chain, which seedOrders fills with orders. Two of the three sites
 * are fixed, and only the lottery page reads the chain.
 */
import { orderActivitiesApi } from '../api/orderDetails/activities'
import { afterSalesApi } from '../api/orderDetails/afterSales'
import { orderContentApi } from '../api/orderDetails/content'
import { orderGiftsApi } from '../api/orderDetails/gifts'
import { lotterySite } from '../api/orderDetails/lotteryPage'
import { ordersApi } from '../api/orderDetails/orders'
import { partnerOrdersApi } from '../api/orderDetails/partner'
import { orderPointsApi, pointsSite } from '../api/orderDetails/points'
import { customerServiceSite } from '../api/orderDetails/servicePage'
import type { Feature } from '../feature'
import { seedOrders } from '../model/seedOrders'
import { inspectionPictures } from '../pictures/inspection'

const orderDetails: Feature = {
  apis: (chain) => [
    ordersApi(chain),
    afterSalesApi(chain),
    orderActivitiesApi(chain),
    orderGiftsApi(chain),
    orderPointsApi(chain),
    orderContentApi(chain),
    partnerOrdersApi(chain),
  ],
  sites: (chain) => [customerServiceSite, lotterySite(chain), pointsSite],
  contents(origin) {
    // The value is JSON held as a string inside the contents, so a reader has to parse it
    // separately. It lists delivery and takeout, both with this backend's origin.
    const value = JSON.stringify(['delivery', 'takeout'].map((q) => ({ q, a: origin })))
    return { 'CRM/qvad/configuration': { picDomainOrderDetail: { version: '1', scopes: { 0: { value } } } } }
  },
  pictures: inspectionPictures,
  seed: seedOrders,
}

export default orderDetails
