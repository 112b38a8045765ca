import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import { hostOf } from '@/qv/newOrderList/service/hosts'
import { orderListTraits } from '@/qv/newOrderList/traits'
import type { InvoiceStatus } from '@/qv/newOrderList/wire'

export interface InvoiceOrder {
  storeCode?: string
  /** "YYYY-MM-DD". */
  salesDay?: string
  orderNumber?: string
  orderId?: string
  platType?: string[]
  /** Serves when nobody is signed in. */
  userToken?: string
}

class ReceiptApi extends ServiceClient {
  protected host = () => hostOf('receipt')
  protected checkError = (body: Record<string, string | undefined>) =>
    toApiError(
      body.errCode ?? body.error,
      body.errMsg ?? body.error_description,
      body.errData ?? body.error_data,
    )

  /** Whether the order can be invoiced now; nothing for who gives up the login. A failure is the caller's to tell. */
  async invStatus({ storeCode, salesDay, orderNumber, orderId, platType, userToken = '' }: InvoiceOrder) {
    const headers = {
      sysbrand: env.configs.businessName,
      ...(orderListTraits.invoiceScene && { transSceneId: 'SCENEB0007' }),
    }
    const send = (token: string) =>
      this.post<{ body?: InvoiceStatus }>(
        '/order/queryInvStatus',
        { storeCode, salesDay, orderNumber, orderId, token, platType },
        { apiName: '', headers, showError: false },
      )
    return userToken && !(await getToken()) ? send(userToken) : asMember(send)
  }
}

export const receiptApi = new ReceiptApi()
