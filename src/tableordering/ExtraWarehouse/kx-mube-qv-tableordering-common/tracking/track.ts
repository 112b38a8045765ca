import { diner } from '@table/state/global/slice'
import { paysFirst } from '@table/state/orders/paysFirst'
import { ordersState, tableOrder } from '@table/state/orders/slice'
import { scannedStoreCode } from '@table/state/store'
import { register } from '@/common/base-core/moduleRegistry'
import { STORE_TYPE } from '@/qv/stores/core/constants'

export type TrackParams = Record<string, unknown>

/** How the diners order here, and in what kind of restaurant. */
export function visitKind() {
  const { order, isPreOrdering } = ordersState()
  const now = paysFirst(order) ? 'payFirst' : 'payLater'
  return {
    type: order?.store?.storeTypeCode === STORE_TYPE.ZAP_STORE ? 'ZAP' : 'QV',
    ordertype: isPreOrdering ? 'preOrder' : now,
  }
}

/** What every event at the table tells beside its own: the order, the restaurant and the diner. */
export function disposeTrackParam(params: TrackParams = {}): TrackParams {
  if (typeof params !== 'object') return params
  const order = tableOrder()
  return {
    ...params,
    orderid: order?.orderNo || params.orderid || order?.orderId || '',
    storecode: params.storecode || order?.store?.storeCode || scannedStoreCode(),
    usercode: params.usercode || diner().userCode || '',
    portalsource: '',
    qvBrand: '扫码',
  }
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcommonUtilsTrack', { disposeTrackParam })
