import { getSingleShowName } from '@table/menu/names'
import { isMatesCoupon } from '@table/state/orders/ownOffer'
import { tableOrder } from '@table/state/orders/slice'
import { agrees } from '@table/utils/dialogs'
import type { TableMenuItem } from '@table/wire/menuItem'
import { yuan } from '@/common/base-core/number'
import { checkCouponNeedSelect, type PreparedCoupon, replacementIn, withReplacement } from './couponFoods'
import { couponState } from './couponSlice'
import type { CouponView } from './couponView'

/** What a diner is asked before a coupon is used. */

const agreesTo = (title: string, mes: string) =>
  agrees({ title, mes }, { text: '取消', color: true }, { text: '确认使用' })

/** Where one pays later, some coupons rule out an amount off the bill. */
export const agreesToLoss = () => agreesTo('使用该优惠券后', '付款时则不能使用满减券')

/** The diner hears of a dish that takes another one's place before the coupon is used. */
export async function withAgreedDishes(ready: PreparedCoupon): Promise<PreparedCoupon | undefined> {
  const replacement = replacementIn(ready.promotion)
  if (!replacement) return ready
  const names = (foods: TableMenuItem[]) => foods.map(getSingleShowName).join('、')
  const text = `${names(replacement.soldOut)}更换为${names(replacement.backup)}`
  return (await agreesTo('券内餐品已售罄', text)) ? withReplacement(ready) : undefined
}

const goesAlone = (code: string) =>
  couponState().usedCoupon.some(
    ({ couponCode, coupon }) => couponCode === code && Number(coupon?.isExcluded) % 10 === 1,
  )

/** An order takes one coupon of a kind off its amount, or one that goes with no other. This one would make way. */
export function rivalOf({ couponCode, promotionMarkers = [], mutex }: CouponView) {
  const rivals = (tableOrder()?.usedPromotions ?? []).filter(
    (used) =>
      used.orderDiscount &&
      used.couponCode &&
      used.couponCode !== couponCode &&
      (mutex === 1 ||
        goesAlone(used.couponCode) ||
        used.promotionMarkers?.join() === promotionMarkers.join()),
  )
  const mates = rivals.find(isMatesCoupon)
  const rival = mates ?? rivals[0]
  return rival && { ...rival, isMates: Boolean(mates) }
}

/** Nobody's coupon makes way for a deskmate's unasked. */
export async function agreesToReplace(coupon: CouponView): Promise<boolean> {
  const rival = rivalOf(coupon)
  if (!rival?.isMates) return true
  const [before, after] = [rival.discountAmount, coupon.discountAmount].map((amount = 0) => yuan(amount))
  return agrees(
    {
      title: `替换同桌的${rival.promotionName}？`,
      mes: `每单限用一张。同桌的券已减¥${before}，换成您的券减¥${after}`,
    },
    { text: '保留同桌的', color: true },
    { text: '确认替换' },
  )
}

/** Where one pays later, the dish may have been served already: nobody is brought a second one unasked. */
export async function isForServedDish(coupon: PreparedCoupon): Promise<boolean> {
  const served = (tableOrder()?.items ?? []).filter(
    (line) => line.isPlacedItem && !line.couponCode && line.realPrice > 0,
  )
  const dishesIn = (pool?: { linkId: string; quantity: number }[]) => {
    const { selectedInfo } = checkCouponNeedSelect(coupon, pool)
    const dishes = selectedInfo ? [...selectedInfo.conditionItems, ...selectedInfo.items] : []
    return dishes.every(({ isMenuItem }) => !isMenuItem) ? dishes : []
  }
  const fits = dishesIn(
    served.map(({ groupId, linkId, quantity }) => ({ linkId: groupId ?? linkId, quantity })),
  )
  if (fits.length === 0 || dishesIn().length > 0) return false
  const names = fits.map(
    (dish) => served.find((line) => (line.groupId ?? line.linkId) === dish.linkId)?.nameCn,
  )
  return agrees(
    { title: `${names.join('、')}已下单`, mes: '券用在已下单的餐品上，还是再加一份？' },
    { text: '再加一份' },
    { text: '用于已下单的', color: true },
  )
}
