/*
 * Bundles table ordering into one feature: its pictures, a content entry, a list of APIs built on
 * the chain they are given, and seed data that starts with a sold-out size.
 */
import { tableBenefitsApi } from '../api/table/benefits'
import { tableCartApi } from '../api/table/carts'
import { dinnerSkins, tableMenuConfig } from '../api/table/content'
import { tableCouponApi } from '../api/table/coupons'
import { tableHistoryApi } from '../api/table/history'
import { tableMenuApi } from '../api/table/menu'
import { tableMiscApi } from '../api/table/misc'
import { tableOrdersApi } from '../api/table/orders'
import { tablePromotionsApi } from '../api/table/promotions'
import type { Feature } from '../feature'
import { seedTables } from '../model/seedTables'
import { soldOutSize } from '../model/tableDishes'
import { tablePictures } from '../pictures/table'

const tables: Feature = {
  seed(chain) {
    // Only the first store is marked, so the same size can be ordered or refused depending on the
    // store. The chain needs at least one store by now, or this line throws.
    chain.stores[0].soldOut.add(soldOutSize)
    seedTables(chain)
  },
  pictures: tablePictures,
  contents: (origin) => ({ 'CRM/qvad/appearance': { tableMenuConfig, dinnerSkinPro: dinnerSkins(origin) } }),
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
