import type { Chain } from '../../model/chain'
import { Refusal } from '../../model/Refusal'
import { findStore } from '../../model/storeRules'
import { orderingFamily } from './family'

/** This chain sends no notifications; it checks that the wish is one it could fulfil. */
export const reminderApi = (chain: Chain) =>
  orderingFamily(chain, {
    '/api/v2/reserve/arrivalReminder': ({ params, customer }) => {
      if (!customer) throw new Refusal(100400401, '请先登录')
      return { isSuccess: Boolean(findStore(chain, params.storeCode) && params.linkId && params.subscribeId) }
    },
  })
