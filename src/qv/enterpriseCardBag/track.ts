/*
 * Builds the wallet's event ids and sends each as both arguments that `onEvent` takes before the
 * data.
 */
import { tdTracker } from '@/common/tracking/tdTracker'

type Data = Record<string, unknown>

/** Reports events whose names begin and end alike. */
export const makeTrackEvent =
  (prefix: string, isLoad = false) =>
  (name = '', data: Data = {}) => {
    // For the tab key 'delivery' this gives `mube_coupon_delivery_tab_click`.
    const id = `${prefix}_${name}_${isLoad ? 'load' : 'click'}`
    tdTracker.onEvent(id, id, data)
  }

const tapped = makeTrackEvent('mube')
const loaded = makeTrackEvent('mube', true)

/**
 * Shares the name 'coupon' with `gotoDetailClick`; only the ending tells them apart.
 */
export const packageLoad = () => loaded('coupon')
export const couponTabClick = (key: string) => tapped(`coupon_${key}_tab`)
export const usenowClick = (data: Data) => tapped('coupon_gotouse', data)
export const gotoDetailClick = (data: Data) => tapped('coupon', data)
export const tdBackClick = () => tapped('back')
