import { orderListContentSite } from '../api/orderList/content'
import { invoiceApi } from '../api/orderList/invoices'
import { mallApi, mallPictureSite } from '../api/orderList/mall'
import { orderListApi } from '../api/orderList/orders'
import { questionnaireSite } from '../api/orderList/questionnaires'
import type { Feature } from '../feature'

const orderList: Feature = {
  apis: (chain) => [orderListApi(chain), invoiceApi(chain), mallApi(chain)],
  sites: (chain) => [orderListContentSite, mallPictureSite, questionnaireSite(chain)],
}

export default orderList
