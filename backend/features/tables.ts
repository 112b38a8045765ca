import { tableBenefitsApi } from '../api/table/benefits'
import { tableCartApi } from '../api/table/carts'
import { tableCouponApi } from '../api/table/coupons'
import { tableHistoryApi } from '../api/table/history'
import { tableMenuApi } from '../api/table/menu'
import { tableMiscApi } from '../api/table/misc'
import { tableOrdersApi } from '../api/table/orders'
import { tablePromotionsApi } from '../api/table/promotions'
import type { Feature } from '../feature'

const tables: Feature = {
  apis: (chain) => [
    tableOrdersApi(chain),
    tableCartApi(chain),
    tableMenuApi(chain),
    tableMiscApi(chain),
    tablePromotionsApi(chain),
    tableCouponApi(chain),
    tableBenefitsApi(chain),
    tableHistoryApi(chain),
  ],
}

export default tables
