import { Api } from '@table/config/api'
import { tableRequest } from '@table/request/tableRequest'
import { env } from '@/common/base-core/env'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'

/** What a table's order brings its diners. The order's page decides whether to ask, and goes without an answer. */

const quiet = { showLoading: false, confirm: false }

export const queryOrderPointProgress = ({ orderId, storeCode, status }: OrderRecord) =>
  tableRequest({
    url: Api.pointProgress,
    param: { orderId, storeCode, status },
    headerStorecode: storeCode,
    ...quiet,
  })

export const queryOrderExclusiveGift = ({ orderId, storeCode, status, channelId = '' }: OrderRecord) =>
  tableRequest({
    url: Api.superBanner,
    param: { orderId, storeCode, status, channelId, appChannel: env.envType },
    headerStorecode: storeCode,
    ...quiet,
  })
