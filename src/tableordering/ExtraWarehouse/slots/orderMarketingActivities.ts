import { Api } from '@table/config/api'
import { tableRequest } from '@table/request/tableRequest'
import type { ParamsOf } from '@table/wire/calls'
import { env } from '@/common/base-core/env'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { getOrderKey } from '@/qv/orderDetails/model/status/keys'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'

/** What a table's order brings its diners. Whoever shows it decides whether to ask, and goes without an answer. */

const quiet = { showLoading: false, confirm: false }

/** How both questions name the order of an order's page. */
export const marketingParamsOf = ({ orderId, storeCode, status }: OrderRecord) => ({
  orderId,
  storeCode,
  storecode: storeCode,
  key: getOrderKey(status, ORDER_TYPE.TABLE),
  status,
})

export const askForPointProgress = (param: ParamsOf<'pointProgress'>) =>
  tableRequest({ url: Api.pointProgress, param, headerStorecode: param.storecode, ...quiet })

export const askForGifts = (param: ParamsOf<'superBanner'>) =>
  tableRequest({
    url: Api.superBanner,
    param: { ...param, appChannel: env.envType },
    headerStorecode: param.storecode,
    ...quiet,
  })
