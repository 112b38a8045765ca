import { store, type Thunk } from '@/common/base-core/store/store'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { FetchUtil } from '@/qv/ordering/core/FetchUtil'
import { showCartChangeTip } from '@/qv/ordering/services/cartChangeTip'
import { doBuyAgain } from '@/qv/ordering/state/cart/actions'
import { doGetOpenId } from '@/qv/ordering/state/initial/session'
import { initialData } from '@/qv/ordering/state/initial/slice'
import type { Call, DataOf } from '@/qv/ordering/wire/calls'
import type { CartReply } from '@/qv/ordering/wire/cart'

/** What the customer came for, besides the menu. */

declare module '@/qv/ordering/wire/calls' {
  interface OrderingCalls {
    '/api/v2/coupon/splitFlow': Call<
      { thirdOrderId: string },
      { type?: string; couponList?: { couponCode: string; activityId?: string }[] }
    >
  }
}

declare module '@/qv/ordering/core/flowValues' {
  interface FlowValues {
    /** The earlier order's dishes are put into the cart once a visit. */
    buyAgainOutcome: Promise<CartReply | undefined>
    /** The menu opened over another one: the cart was not left, the customer only went for a coupon. */
    isCartOpen: boolean
  }
}

const couponIntents = [
  'couponCodeFromParams',
  'activityIdFromParams',
  'split_flow_coupon_list',
  'couponParams',
  'couponCodeFromApp',
] as const
const dishIntents = ['orderHistoryId', 'appendOrderParams', 'url_includes_linkId'] as const

/** Who comes for a coupon, a product or an earlier order does not find the last visit's cart. */
export function getCanRememberShopCartProduct(): boolean {
  if (DataControl.isEnterprise() && DataControl.getValue('enterpriseBuyAgain')) return false
  if (dishIntents.some((key) => DataControl.getValue(key))) return false
  return (
    Boolean(DataControl.getValue('isCartOpen')) || !couponIntents.some((key) => DataControl.getValue(key))
  )
}

/** Fetches the coupons that were bought on another platform, under that platform's order id. */
export const doGetCouponSplitFlow =
  (order: { thirdOrderId: string }): Thunk<Promise<DataOf<'/api/v2/coupon/splitFlow'>>> =>
  async (dispatch) => {
    if (!initialData().openId) await dispatch(doGetOpenId())
    const { type, couponList } = (await FetchUtil.post('/api/v2/coupon/splitFlow', order)).data ?? {}
    return { type, couponList }
  }

export async function noteSplitCoupons(thirdOrderId: string) {
  const { couponList } = await store.dispatch(doGetCouponSplitFlow({ thirdOrderId }))
  if (couponList?.length) DataControl.setValues('split_flow_coupon_list', couponList)
}

/** An empty record when nothing of the order could be had, and nothing without an answer; the customer has been told. */
export function buyAgainOnce(orderId: string): Promise<CartReply | undefined> {
  const outcome =
    DataControl.getValue('buyAgainOutcome') ??
    store.dispatch(doBuyAgain({ orderId })).then(({ data, isLost, isClosed }) => {
      // The next try, or the first cart of another store or of a booked time, takes the dishes.
      if (isLost || isClosed) DataControl.setValues('buyAgainOutcome', undefined)
      return isLost ? undefined : (data ?? {})
    })
  DataControl.setValues('buyAgainOutcome', outcome)
  return outcome
}

/** For who came to buy again: sees the earlier order's dishes into the cart, and shows the cart. */
export async function updateOrderByPre() {
  const orderId = DataControl.getValue('orderHistoryId')
  if (!orderId) return
  const outcome = await buyAgainOnce(orderId)
  if (outcome?.cart) showCartChangeTip(outcome)
}
