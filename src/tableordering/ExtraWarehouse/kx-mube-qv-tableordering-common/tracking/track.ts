import { register } from '@/common/base-core/moduleRegistry'
import { diner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import { tableOrder } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'
import { scannedStoreCode } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/store'

export type TrackParams = Record<string, unknown>

/** What every event at the table tells beside its own: the order, the restaurant and the diner. */
export function disposeTrackParam(params: TrackParams = {}): TrackParams {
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
