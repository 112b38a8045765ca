import { diner } from '@table/state/global/slice'
import { getCouponList } from '@table/state/offers/coupons'
import { loadVGoldRules } from '@table/state/offers/vgold'
import { getShoppingCart } from '@table/state/orders/cart'
import { handleClickLoginButton } from '@table/utils/login'

/** A guest signs in on one of the order's pages, and then sees what a member can take off. */
export async function signInHere() {
  await handleClickLoginButton()
  if (!diner().token) return
  await Promise.all([getShoppingCart(true), loadVGoldRules(), getCouponList({}, { isAwaited: true })])
}
