/** What a tap on a coupon does, be it in a list or on a banner, and what a link with a coupon does. */
import { store } from '@/common/base-core/store/store'
import { eventCenter } from '@/platform/events'
import { oneAtATime } from '@/platform/oneAtATime'
import {
  ANIMATION_DELAY,
  NOTIFICATION_TYPES,
  ORDERING_PAGES,
  SCREEN,
  type Screen,
} from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { signIn } from '@/qv/ordering/menu/placeActions'
import { getCouponListAndPrime } from '@/qv/ordering/services/cartOffers'
import type { CartCoupon } from '@/qv/ordering/state/cart/coupons'
import { cartState } from '@/qv/ordering/state/cart/slice'
import { resetMenuList } from '@/qv/ordering/state/menu/listActions'
import { COUPON_TYPE } from '@/qv/ordering/wire/codes'
import {
  CLAIM_GROUP_TYPE,
  getClaimActivityGroup,
  getFirstClaimActivity,
} from '@/qv/ordering-shared/claimActivities'
import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { onCouponExchange } from './couponClaims'
import { chooseCouponProducts } from './couponProducts'
import {
  type CouponAction,
  findCartCoupon,
  handleCouponResult,
  sendCouponCancel,
  sendCouponUse,
} from './couponUse'
import { openReceiveCertificateCenter } from './openReceiveCertificateCenter'

export { applyCouponByKey } from './couponUse'

const centre = () => DataControl.getLayer('promotionCenterLayer')

const showInCentre = (codes: (string | undefined)[]) =>
  centre()?.openAction({ isShowNotice: true, animation_play_state_couponCodes: codes })

/** With `preUse` a coupon for which the cart is too small waits for it. */
async function applyCoupon(action: CouponAction, preUse?: boolean): Promise<boolean> {
  const data = await sendCouponUse(action, { preUse })
  if (data?.choice) await chooseCouponProducts(action, data.choice)
  else if (data?.awaitedFor) toastInMiddle(`${data.awaitedFor}，满足条件后结算时自动用券`)
  else return handleCouponResult({ ...action, result: Boolean(data?.cart) })
  return false
}

export function onDrawingCouponSelect(
  item: { classId?: unknown; portalSource?: unknown },
  eventType?: string,
) {
  const sources = [DataControl.getValue('originPortalSource'), item.portalSource]
  DataControl.setValues('portalSource', sources.filter(Boolean).join('_'))
  store.dispatch(resetMenuList())
  const classId = String(item.classId ?? '')
  const scrollAfter = (delay: number) =>
    setTimeout(() => eventCenter.trigger(NOTIFICATION_TYPES.DRAWING_CLASS_TOP, classId), delay)
  if (eventType === 'click') scrollAfter(500)
  else if (DataControl.getValue('drawingTopClass')) {
    DataControl.setValues('drawingTopClass', null)
    scrollAfter(ANIMATION_DELAY)
  } else DataControl.setValues('drawingTopClass', classId)
  return true
}

async function followDrawingCoupon({ extendValue }: Partial<CartCoupon>, screen?: Screen) {
  centre()?.closeAction?.()
  if (screen === SCREEN.FIND) await DataControl.navigateBackToPage(ORDERING_PAGES.MENU)
  return onDrawingCouponSelect(Object.fromEntries(new URLSearchParams(extendValue?.MenuTargetTA)), 'click')
}

interface CouponSelection extends Omit<CouponAction, 'couponCode'> {
  /** Of a coupon that the lists do not know there is only the `discountCode`. */
  product: Partial<CartCoupon> & { discountCode?: string }
  /** Off: it is cancelled. */
  apply: boolean
  isNeedBlink?: boolean
}

/** Answers true when the cart has changed. A coupon whose dishes are still to be chosen goes on by itself. */
export const onCouponSelect = oneAtATime(
  async ({ product, apply, isNeedBlink, ...rest }: CouponSelection) => {
    const couponCode = product.couponCode ?? product.discountCode ?? ''
    const action = { ...rest, couponCode, ...(isNeedBlink && { animation_play_state: 'running' }) }
    if (!apply)
      return handleCouponResult({ ...action, cancel: true, result: Boolean(await sendCouponCancel(action)) })
    if (product.couponType === COUPON_TYPE.DRAWING) return followDrawingCoupon(product, rest.screen)
    if (!product.disable) return applyCoupon(action)
    toastInMiddle(product.unUseReason || '该券暂不可用')
    return false
  },
)

export async function onClickCouponBanner({ couponCode }: { couponCode?: string }) {
  const coupon = findCartCoupon(couponCode)
  const product = coupon ?? { discountCode: couponCode }
  if (coupon?.usedCount) await onCouponSelect({ product, apply: false })
  else if (coupon?.disable) showInCentre([coupon.couponCode])
  else await onCouponSelect({ product, apply: true, isNeedBlink: true })
}

/** Claims what the menu's banner announces, and shows it. */
export const claimPendingCoupons = oneAtATime(async () => {
  const activity = getFirstClaimActivity(
    getClaimActivityGroup(cartState().claimActivityGroups, CLAIM_GROUP_TYPE.COUPON),
  )
  if (activity)
    await onCouponExchange({ products: activity.pendingItems.map((item) => item.couponViewModel) })
  await openReceiveCertificateCenter()
})

async function applyHeldCoupon(couponCode: string, animation_play_state?: string) {
  const coupon = findCartCoupon(couponCode)
  if (coupon?.couponType === COUPON_TYPE.DRAWING) await followDrawingCoupon(coupon)
  else if (!coupon?.usedCount)
    await applyCoupon({ couponCode, animation_play_state, certificate_type: 'general' }, true)
}

export async function useCouponByCouponCode(couponCode: string, animation_play_state?: string) {
  if (!(await signIn())) return
  await getCouponListAndPrime()
  await applyHeldCoupon(couponCode, animation_play_state)
}

interface CouponsAskedFor {
  /** With commas between them. */
  activityIds?: string
  /** What was bought on another platform. */
  split_flow_coupon_list?: { couponCode: string }[]
  animation_play_state?: string
  couponLayerTitle?: string
}

/** Claims what is free of the activities' coupons. One coupon is used; among several the customer chooses. */
export async function useCouponByActivityIds(asked: CouponsAskedFor) {
  if (!(await signIn())) return
  await getCouponListAndPrime()
  const ids = asked.activityIds?.split(/[,，]/).map((id) => id.trim()) ?? []
  const isAskedFor = ({ activityId = '' }: CartCoupon) => ids.includes(activityId)
  const products = cartState().couponInfo.receiveCertificateList.filter(
    (offer) => isAskedFor(offer) && !offer.issueTime,
  )
  const claim = products.length > 0 ? await onCouponExchange({ products }) : undefined
  if (claim?.successCount === 0) return

  const { coupons, redPacketCoupons } = cartState().couponInfo
  const own = [...coupons, ...redPacketCoupons]
  // Of several alike any will do that no unpaid order holds.
  const wanted = ids.flatMap((id) => {
    const alike = own.filter(({ activityId }) => activityId === id)
    return alike.find(({ availableCount }) => availableCount !== 0) ?? alike.slice(0, 1)
  })
  // While another coupon of the link is put on the cart, the lists may not know the new one yet.
  const held = asked.split_flow_coupon_list ?? (wanted.length > 0 ? wanted : (claim?.issued ?? []))
  const codes = held.flatMap(({ couponCode }) => couponCode ?? [])
  if (codes.length === 0) toastInMiddle('暂无可用的优惠券')
  else if (codes.length === 1) await applyHeldCoupon(codes[0], asked.animation_play_state)
  else centre()?.openAction({ animation_play_state_couponCodes: codes, title: asked.couponLayerTitle })
}
