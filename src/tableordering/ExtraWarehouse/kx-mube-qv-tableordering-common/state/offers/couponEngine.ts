import { Api } from '@table/config/api'
import { isOnPage } from '@table/config/pages'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import { getShoppingCart } from '@table/state/orders/cart'
import { changeOrder } from '@table/state/orders/changeOrder'
import { paysFirst } from '@table/state/orders/paysFirst'
import { orderId, tableOrder } from '@table/state/orders/slice'
import { showToast } from '@table/utils/dialogs'
import { oneAtATime } from '@/platform/oneAtATime'
import { type CouponLine, changeCouponInfo, checkCouponNeedSelect, type PreparedCoupon } from './couponFoods'
import { agreesToLoss, agreesToReplace, isForServedDish, rivalOf, withAgreedDishes } from './couponQuestions'
import { type ChosenForCoupon, type CouponKind, couponRequest } from './couponRequest'
import { couponState } from './couponSlice'
import { getCouponList, queryCouponDetail } from './coupons'
import { type CouponView, getUseCoupon } from './couponView'
import { isForServed } from './served'

/**
 * From a tapped coupon to the order that has it, for every page of the table: the server is asked whether the diner
 * still has it, the dishes that it needs are found in the cart or chosen, and the coupon is put on the order.
 */

/** Puts the coupon on the order with these dishes. A refusal has been told. */
export async function chooseFoodCoupon(
  chosen: ChosenForCoupon,
  useType: CouponKind = 1,
  frontPage?: 0 | 1,
): Promise<boolean> {
  const { code } = await changeOrder(Api.usePromotion, couponRequest(chosen, useType, frontPage))
  void getCouponList()
  return code === 0
}

type CouponOutcome =
  | { state: 'used' }
  /** The diner chooses the dishes; `chooseFoodCoupon` goes on with them. */
  | { state: 'choose'; coupon: PreparedCoupon }
  /** It cannot be used, and the diner knows why. */
  | { state: 'refused' }
  /** It is used up, excluded or unavailable; its row says why. */
  | { state: 'idle' }

/** The diner still has the coupon as often as this order would use it then. */
async function isHeldStill({ realCouponCode }: CouponView): Promise<boolean> {
  const used = getUseCoupon(couponState().usedCoupon).map(({ code, userCode, count }) => ({
    couponCode: code,
    userCode,
    validCount: count + Number(code === realCouponCode),
  }))
  const codes = used.some(({ couponCode }) => couponCode === realCouponCode)
    ? used
    : [...used, { couponCode: realCouponCode, userCode: diner().userCode, validCount: 1 }]
  const reply = await tableRequest({
    url: Api.checkUserCoupon,
    param: {
      orderId: orderId(),
      checkUserCouponCodes: codes.map((each, place) => ({ checkSeq: place + 1, ...each })),
    },
  })
  const text = reply.data?.errorMsg || reply.errorMsg || reply.message
  if (reply.code !== 0 && text && !reply.isShowConfirm) showToast(text)
  return reply.code === 0
}

/**
 * The menu only announces what deskmates do: a coupon of theirs, which would make way, may not be known yet. Whether it
 * goes with others stands beside the diner's own.
 */
const hearOfMates = () => Promise.all([getShoppingCart(true), getCouponList({}, { isAwaited: true })])

/** With its dishes as they are sold now. */
async function prepared(coupon: CouponView): Promise<PreparedCoupon | null> {
  const { promotionMarkers = [] } = coupon.promotion ?? {}
  const isProduct = Boolean(
    coupon.promotion?.promotionItems?.length || coupon.promotion?.conditionItems?.length,
  )
  if (!isProduct) {
    const none = { conditionItems: [], items: [], conditionItemsInOrder: [], itemsInOrder: [] }
    return { ...coupon, promotion: { ...(coupon.promotion ?? { code: coupon.activityId ?? '' }), ...none } }
  }
  const detail = await queryCouponDetail({
    couponCode: coupon.couponCode,
    promotionMarkers,
    promotionsCouponType: isOnPage('settlement') ? 2 : 1,
  })
  if (!detail) return null
  const ready = changeCouponInfo(coupon, detail.promotions[0] ?? coupon.promotion)
  if (!ready) showToast('菜品不在售卖时段或已售罄')
  return ready
}

/** A tap on a coupon. */
export const checkCoupon = oneAtATime(
  async (coupon: CouponView, useType: CouponKind = 1): Promise<CouponOutcome> => {
    const { hasMutex, max, count, promotion } = coupon
    const refused: CouponOutcome = { state: 'refused' }
    if (hasMutex || (max !== -1 && count >= max) || !promotion?.available) return { state: 'idle' }
    if (!paysFirst(tableOrder()) && promotion.available === 2 && !(await agreesToLoss())) return refused
    const [isHeld] = await Promise.all([isHeldStill(coupon), hearOfMates()])
    if (!isHeld || !(await agreesToReplace(coupon))) return refused
    const put = async (item: CouponLine[], conditionItem: CouponLine[]): Promise<CouponOutcome> =>
      (await chooseFoodCoupon({ coupon, item, conditionItem }, useType)) ? { state: 'used' } : refused
    // The dishes are there already: the server finds them.
    if (isForServed()) return put([], [])
    const offered = await prepared(coupon)
    if (offered && !paysFirst(tableOrder()) && (await isForServedDish(offered))) return put([], [])
    const ready = offered && (await withAgreedDishes(offered))
    if (!ready) return refused
    const { selectedInfo } = checkCouponNeedSelect(ready)
    if (!selectedInfo) return { state: 'choose', coupon: ready }
    return put(selectedInfo.items, selectedInfo.conditionItems)
  },
)

/** Uses the best god coupon that the diner has, unless a better one is in use, or a deskmate's. Answers it, or nothing. */
export async function applyGodCoupon(): Promise<CouponView | undefined> {
  // It is for dishes that were just chosen, and those are on no bill for later yet.
  const frontPage = paysFirst(tableOrder()) ? 1 : 0
  const [lists] = await Promise.all([
    getCouponList({ promotionsCouponType: -1, frontPage, greatSortPage: 1 }),
    hearOfMates(),
  ])
  const [coupon] = lists?.greatCoupons ?? []
  if (!coupon?.promotion?.approve || !coupon.promotion.available || coupon.used) return
  const rival = rivalOf(coupon)
  if (rival && (rival.isMates || (rival.discountAmount ?? 0) >= (coupon.discountAmount ?? 0))) return
  const isUsed = await chooseFoodCoupon({ coupon, item: [], conditionItem: [] }, 5, frontPage)
  return isUsed ? coupon : undefined
}

/** A coupon that leads to a class of the menu says which. */
export function drainageTarget(text = ''): { classId: string; portalSource: string } {
  const partAfter = (key: string) =>
    text
      .split('&')
      .find((piece) => piece.includes(key))
      ?.split('=')[1] ?? ''
  return { classId: partAfter('classId'), portalSource: partAfter('portalSource') }
}
