import { diner } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/global/slice'
import { getCouponList } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/coupons'
import { loadVGoldRules } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/vgold'
import { getShoppingCart } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/cart'
import { handleClickLoginButton } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/utils/login'

/** A guest signs in on one of the order's pages, and then sees what a member can take off. */
export async function signInHere() {
  await handleClickLoginButton()
  if (!diner().token) return
  await Promise.all([getShoppingCart(true), loadVGoldRules(), getCouponList({}, { isAwaited: true })])
}
