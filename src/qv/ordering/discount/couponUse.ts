/** Putting a coupon on the cart and taking it off, and where the customer is led afterwards. */
import type { Thunk } from '@/common/base-core/store/store'
import { md5 } from '@/common/network/crypto'
import { ORDERING_PAGES, SCREEN, type Screen } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { orderingApi } from '@/qv/ordering/core/orderingApi'
import { dataOf } from '@/qv/ordering/core/replyData'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import { changeCart, confirmCart } from '@/qv/ordering/state/cart/changeCart'
import { cartState } from '@/qv/ordering/state/cart/slice'
import type { ParamsOf } from '@/qv/ordering/wire/calls'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

export interface CouponAction {
  couponCode: string
  /** Nothing for the menu's banners and for links. */
  screen?: Screen
  /** "general": the customer is told that it worked. */
  certificate_type?: string
  /** "running": what the coupon put into the cart flashes. */
  animation_play_state?: string
  /** Is awaited between the server's yes and the new cart, for an animation. */
  beforeShown?(): unknown
}

/** Links and banners may carry a code's digest in place of the code, and so may the cart. */
const isSameCode = (one = '', other = '') =>
  one === other || one === md5(other).toUpperCase() || other === md5(one).toUpperCase()

export function findCartCoupon(code?: string) {
  const { coupons, bankCoupons, redPacketCoupons } = cartState().couponInfo
  return code
    ? [...coupons, ...bankCoupons, ...redPacketCoupons].find(({ couponCode }) => isSameCode(couponCode, code))
    : undefined
}

/** The coupon may be gone, and with it what it did to the cart. */
function afterRefusal(): undefined {
  void confirmCart({}, { loading: false, tell: () => true }).then(() => getCouponListAndPrime(false))
}

type UseParams = Pick<ParamsOf<'/api/v2/coupon/use'>, 'items' | 'preUse'>

export async function sendCouponUse({ couponCode, screen, beforeShown }: CouponAction, more?: UseParams) {
  const scene = screen === SCREEN.SETTLEMENT ? 2 : 1
  const params = { couponKey: couponCode, scene, useRedEnvelopeCouponFlag: true, ...more } as const
  return dataOf(await changeCart(orderingApi.useCouponCode, params, { beforeShown })) ?? afterRefusal()
}

export async function sendCouponCancel({ couponCode, beforeShown }: CouponAction) {
  const params = { couponKey: couponCode }
  return dataOf(await changeCart(orderingApi.cancelCoupon, params, { beforeShown })) ?? afterRefusal()
}

function refreshAround(screen?: Screen, couponParams?: { sort: boolean }) {
  const settles = screen === SCREEN.SETTLEMENT
  const ofSettlement = { isGetOnSalePrimes: settles, isGetSmartOrderYellowTips: settles, isGetVGold: settles }
  return getCouponListAndPrime(true, { couponParams, screen, ...ofSettlement })
}

export const applyCouponByKey =
  (couponKey: string, screen?: Screen): Thunk<Promise<boolean>> =>
  async () => {
    if (!(await sendCouponUse({ couponCode: couponKey, screen }))?.cart) return false
    await refreshAround(screen)
    return true
  }

export async function handleCouponResult(outcome: CouponAction & { result: boolean; cancel?: boolean }) {
  const { result, cancel, screen, couponCode } = outcome
  if (result) {
    await refreshAround(screen, { sort: true })
    if (outcome.certificate_type === 'general') toastInMiddle(cancel ? '券已取消使用' : '券已加入购物车')
  }
  const {
    foodInfo: { foodList },
    cartInfo,
  } = cartState()
  const isApplied = cartInfo?.usedCouponDetails.some((used) => isSameCode(used.couponCode, couponCode))
  const showsInCart = isApplied && foodList.length > 0
  if (screen === SCREEN.SETTLEMENT) {
    if (foodList.length === 0) void DataControl.navigateBackToPage(ORDERING_PAGES.MENU)
  } else if (screen) {
    if (showsInCart) DataControl.openShopCartLayer(screen)
  } else if (result && !cancel && showsInCart) {
    const codes = foodList.flatMap((line) =>
      line.couponCode && isSameCode(line.couponCode, couponCode) ? line.couponCode : [],
    )
    const couponCodes = outcome.animation_play_state === 'running' && codes
    DataControl.getLayer('shoppingCartSelectedLayer')?.openAction({ couponCodes })
  }
  return result
}
