/** What the cart box makes of a cart; nothing here needs a screen. */

import type { CartLine } from '@/qv/ordering/state/cart/cartLine'
import type { DiscountTip, WireCart } from '@/qv/ordering/wire/cart'
import { COLLECT_TYPE, COUPON_TYPE, SALE_MODE } from '@/qv/ordering/wire/codes'
import type { InitialContent } from '@/qv/ordering/wire/content'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'

interface Hindrance {
  kind: 'empty' | 'required' | 'notAlone' | 'belowMinimum'
  /** What the checkout button says, and what a tap on it is answered with. */
  label: string
  message?: string
}

type Checked = Pick<
  WireCart,
  'orderType' | 'foodTotal' | 'minOrderAmount' | 'allowOrderAlone' | 'requiredClassId'
>

/** Why the cart cannot be settled as it is; nothing when it can. */
export function checkoutHindrance(cart: Checked | null, count: number): Hindrance | undefined {
  const delivers = cart?.orderType === SALE_MODE.DELIVERY
  const minimum = delivers ? cart.minOrderAmount : 0
  if (!cart || count <= 0)
    return { kind: 'empty', label: minimum ? `¥${separateLightPrice(minimum)}起送` : '去结算' }
  if (cart.requiredClassId) return { kind: 'required', label: '选必选品', message: '请选择必选品哦～' }
  if (cart.allowOrderAlone === '0')
    return { kind: 'notAlone', label: '单点不送', message: '单点不送商品需与普通商品一起加购下单' }
  if (!(cart.foodTotal < minimum)) return undefined
  const missing = separateLightPrice(minimum - cart.foodTotal)
  return { kind: 'belowMinimum', label: `差¥${missing}起送`, message: `还差${missing}元起送，再选点什么吧` }
}

/** What a wish to change a line's count comes to: less than the minimum purchase is none, and the limit holds. */
export function allowedChange(
  { quantity, minQty = 1, maxQty }: Pick<CartLine, 'quantity' | 'minQty' | 'maxQty'>,
  wanted: number,
): number {
  if (wanted < 0) return quantity + wanted < minQty ? -quantity : wanted
  return maxQty ? Math.max(0, Math.min(wanted, maxQty - quantity)) : wanted
}

export const countCoupons = (coupons: { couponType?: string }[] = []) =>
  coupons.filter(({ couponType }) => couponType !== COUPON_TYPE.DRAWING).length

/** Whether the order raises the member's tier or keeps it; `isOffered` for a member in the experiment. */
export function getLevelRemindInfo(tips: DiscountTip[] | null | undefined, isOffered: boolean) {
  const tip = isOffered
    ? tips?.find(({ collectType }) => collectType === COLLECT_TYPE.LEVEL_REMIND)
    : undefined
  return { hasLevelRemind: tip !== undefined, isUpgrade: tip?.levelRemindFlag === 1 }
}

export const packingFeeDescOf = (
  { packingFeeConfigByStoreType: byType }: InitialContent,
  storeType: string | number = '',
) => (byType?.[storeType] ?? byType?.default)?.packingFeeDesc ?? ''

/** The lines that another flow has just put into the cart. */
export interface Selection {
  couponCodes?: string[] | false
  linkIds?: string[]
}

export function isSelected(
  { linkId, productGroupId, couponCode }: CartLine,
  { couponCodes, linkIds = [] }: Selection = {},
): boolean {
  return (
    (couponCodes || []).some((code) => code === couponCode) ||
    linkIds.some((id) => id === linkId || id === productGroupId)
  )
}
