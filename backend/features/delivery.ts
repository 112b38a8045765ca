/*
 * Gathers the ordering APIs, from start and menu through cart and offers to submit and reminders,
 * with ads beside them. All but adsApi are built from the chain, so they work on the same state.
 * It also serves the texts of the tableware question.
 */
import { adsApi } from '../api/ads'
import { cartApi } from '../api/ordering/carts'
import { couponApi } from '../api/ordering/coupons'
import { cubeApi } from '../api/ordering/cube'
import { menuApi } from '../api/ordering/menu'
import { offerApi } from '../api/ordering/offers'
import { productApi } from '../api/ordering/products'
import { reminderApi } from '../api/ordering/reminders'
import { startApi } from '../api/ordering/start'
import { submitApi } from '../api/ordering/submit'
import type { Feature } from '../feature'

const delivery: Feature = {
  apis: (chain) => [
    startApi(chain),
    menuApi(chain),
    productApi(chain),
    cartApi(chain),
    offerApi(chain),
    cubeApi(chain),
    couponApi(chain),
    submitApi(chain),
    reminderApi(chain),
    adsApi,
  ],
  // The version '1' in index.json is also the number at the end of the second file's name, so
  // raise both together.
  files: () => ({
    'CRM/zdkad/custom/Preorder_Tableware/index.json': { version: '1' },
    'CRM/zdkad/custom/Preorder_Tableware/mc_Preorder_Tableware_1.json': {
      title: '是否需要餐具',
      need: '需要餐具',
      needless: '无需餐具，一起环保',
    },
  }),
}

export default delivery
