import { partnerSignature } from '@/qv/orderDetails/service/partnerSignature'
import type { Chain } from '../../model/chain'
import { Refusal } from '../../model/Refusal'
import type { ApiFamily } from '../family'
import { unknownOrder } from './family'
import { orderRecord } from './orderRecord'

/** For the partner whose operators order in a customer's name. */
export const partnerOrdersApi = (chain: Chain): ApiFamily => ({
  bases: ['ordering'],
  failure: ({ code, message }) => ({ code: Number(code), msg: message }),
  routes: {
    'POST /api/v2/order/queryOrderDetail': ({ params, session }) => {
      if (params.signature !== partnerSignature(String(params.orderId), String(params.userId ?? '')))
        throw new Refusal(401, '签名无效')
      const order = chain.orders.find(params.orderId)
      if (order?.member !== session.member) throw unknownOrder()
      return { code: 0, data: orderRecord(chain, order), syncTime: chain.now() }
    },
  },
})
