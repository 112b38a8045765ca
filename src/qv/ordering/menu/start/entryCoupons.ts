import { DataControl } from '@/qv/ordering/core/DataControl'
import type { FlowValues } from '@/qv/ordering/core/flowValues'
import { isSignedIn, signInToOrder } from '@/qv/ordering/core/orderingLogin'
import { couponFlows } from '@/qv/ordering/menu/couponFlows'
import { loginCallback } from '@/qv/ordering/services/start/initService'

const keys = [
  'couponCodeFromParams',
  'split_flow_coupon_list',
  'activityIdFromParams',
  'couponParams',
  'couponCodeFromApp',
  'drawingCouponParams',
] as const

/** Hands a value over, and forgets it so that it is handed over once. */
function consume<Key extends (typeof keys)[number]>(
  key: Key,
  take: (value: FlowValues[Key] & {}) => unknown,
) {
  const value = DataControl.getValue(key)
  if (!value) return false
  DataControl.setValues(key, undefined)
  void take(value)
  return true
}

/** Applies the coupons that a link, the host or another page has handed in. None waits for another. */
export async function applyCouponsFromParams() {
  if (!keys.some((key) => DataControl.getValue(key))) return
  if (DataControl.getValue('activityIdFromParams') && !isSignedIn()) {
    // Who has given up the login is not asked again by the coupon service.
    if (await signInToOrder()) await loginCallback()
    else DataControl.setValues('activityIdFromParams', null)
  }
  const coupons = await couponFlows()
  const { useCouponByCouponCode: byCode, useCouponByActivityIds: byActivity } = coupons
  const animation_play_state = DataControl.getValue('url_includes_animation') ?? undefined

  if (consume('couponCodeFromParams', (code) => byCode(code, animation_play_state))) return
  consume('split_flow_coupon_list', (list) =>
    byActivity({ split_flow_coupon_list: list, animation_play_state }),
  )
  consume('activityIdFromParams', (activityIds) => byActivity({ activityIds, animation_play_state }))
  const { couponCode, activityId } = DataControl.getValue('couponParams') ?? {}
  if (couponCode) void byCode(String(couponCode), animation_play_state)
  else if (activityId) void byActivity({ activityIds: String(activityId), animation_play_state })
  consume('couponCodeFromApp', (activityIds) => byActivity({ activityIds }))
  consume('drawingCouponParams', coupons.onDrawingCouponSelect)
}
