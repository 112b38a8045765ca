import { env } from '@/common/base-core/env'
import { tracker } from '@/common/tracking/tracker'
import { readSlices } from '@/qv/common-components/common/readSlices'

type Params = Record<string, any>

/** Whom and what a record is about, from the state of whichever order, cart and store the bundle holds. */
function baseParams(): Params {
  const state = readSlices()
  const { cart_data, store_data, initial_data, table_store_data, table_initial_data } = state
  const detail = state.order_detail?.data
  const tableOrder = state.orders?.order
  const found = {
    orderid:
      detail?.orderId ||
      cart_data?.cartInfo?.id ||
      detail?.order?.orderNo ||
      tableOrder?.orderId ||
      tableOrder?.orderNo,
    storecode:
      detail?.storeCode ||
      store_data?.currentStore?.storeCode ||
      detail?.order?.storeCode ||
      table_store_data?.currentStore?.storeCode,
    usercode:
      detail?.usercode ||
      store_data?.currentStore?.usercode ||
      initial_data?.userInfo?.userCode ||
      table_initial_data?.userInfo?.userCode,
    portalsource: detail?.portalSource || initial_data?.kxlogger_portalsource,
  }
  const known = Object.entries(found).filter(([, value]) => value)
  return { ...Object.fromEntries(known), branchno: env.gitInfo.branch ?? '' }
}

interface TrackingRecord {
  /** "kxsdk" for the bare parameters of an event. */
  scene?: string
  original_params?: Params
}

/**
 * Completes a tracking record by the parameters that all of them carry: flat for the scene "kxsdk", else in
 * the `ext` of a thing that is shown or tapped, and in the `params` of an event.
 */
export function calculate_base_params({ scene, original_params }: TrackingRecord): Params {
  try {
    const base = baseParams()
    if (scene === 'kxsdk') return { ...original_params, ...base }
    const record = { ...original_params }
    if (record.positionId) record.ext = { ...record.ext, ...base }
    if (record.eventId) record.params = { ...record.params, ...base }
    return record
  } catch (error) {
    console.warn('A tracking record could not be completed:', error)
    return {}
  }
}

export function trackEvent({ eventId, params }: { eventId: string; params?: Params }) {
  tracker.trackEvent(eventId, params)
}

export function flush(record: Params) {
  tracker.flush(calculate_base_params({ original_params: record }))
}

export function adShownWithObject(record: Params) {
  tracker.adShownWithObject(calculate_base_params({ original_params: record }))
}

export function adClickedWithObject(record: Params) {
  tracker.adClickedWithObject(calculate_base_params({ original_params: record }))
}
