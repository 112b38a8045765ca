import { fieldsOf } from '@/common/network/unpacked'
import { sortCartItemsByRelation } from '@/qv/ordering/services/foodRelations'
import type { RewardPromotionInfo } from '@/qv/ordering/state/menu/rewardPromotions'
import type { WireCart } from '@/qv/ordering/wire/cart'
import { ACTIVITY_TYPE, PAYLOAD_TYPE_NO, PROMOTION_TYPE_NO } from '@/qv/ordering/wire/codes'
import { groupDiscountInfoList } from '@/qv/ordering-shared/discountGroups'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { type CartLine, formatCartItem } from './cartLine'

function discountOf(line: CartLine) {
  const { vipLevel, primeTag, AppCoupon } = fieldsOf<Record<string, string>>(line.extValue)
  return {
    promotionCode: line.promotionCode,
    promotionAmount: line.promotionAmount ?? 0,
    nameCN: line.promotionDescCN,
    useCate: line.usecate,
    vipLevel,
    primeTag,
    isAppCoupon: String(AppCoupon).toLowerCase() === 'yes',
  }
}

function kindOfDiscount({ promotionType, activityType, promotionPayload }: CartLine) {
  if (promotionType !== PROMOTION_TYPE_NO.TWO && promotionType !== PROMOTION_TYPE_NO.THREE) return undefined
  if (activityType === ACTIVITY_TYPE.BANK_COUPON) return 'bank'
  if (activityType === ACTIVITY_TYPE.RED_PACKET || activityType === ACTIVITY_TYPE.RED_PACKET_PRE)
    return 'redPacket'
  if (promotionPayload === PAYLOAD_TYPE_NO.COUPON_PROMOTION) return 'coupon'
  return promotionPayload === PAYLOAD_TYPE_NO.FULL_PROMOTION ? 'menu' : undefined
}

/** The discounts on the whole order, as the settlement page has a row for each kind. */
export function formatPromotionItemsInfo(lines: CartLine[]) {
  const ofKind = (kind: ReturnType<typeof kindOfDiscount>) =>
    lines.filter((line) => kindOfDiscount(line) === kind).map(discountOf)
  return {
    menuPromotions: ofKind('menu'),
    couponPromotions: ofKind('coupon'),
    redPacketPromotions: ofKind('redPacket'),
    bankCouponPromotions: ofKind('bank'),
    vGoldPromotions: lines
      .filter(({ promotionType, nameCN }) => promotionType === PROMOTION_TYPE_NO.EIGHT && nameCN === 'VGPAY')
      .map(({ nameEN = '', realPrice }) => ({ vGoldCode: nameEN.split(',')[0], promotionAmount: realPrice })),
  }
}

/** The delivery fee that is left after what promotions take off it. */
function netDeliveryFee(fee: CartLine, reductions: CartLine[]): CartLine {
  const realPrice = Math.max(
    0,
    reductions.reduce((rest, line) => rest + line.realPrice, fee.realPrice),
  )
  return { ...fee, realPrice, showPriceInfo: separatePrice(realPrice) }
}

export interface CartToConvert {
  cart: WireCart
  rewardPromotionInfo?: RewardPromotionInfo
}

/** The service lists dishes, fees and discounts alike as lines; the screens show each in its own place. */
export function convertCart({ cart, rewardPromotionInfo }: CartToConvert) {
  const orderItems = cart.items.map(formatCartItem)
  const ofKind = (kind: CartLine['lineKind']) => orderItems.filter(({ lineKind }) => lineKind === kind)
  const foodList = sortCartItemsByRelation(ofKind('food'))
  const discounts = ofKind('discount')
  const deliveryInfo = ofKind('delivery').at(0)
  const deliveryPromotions = discounts.filter(
    (line) => line.promotionPayload === PAYLOAD_TYPE_NO.DELIVERY_PROMOTION,
  )
  return {
    orderItems,
    foodInfo: {
      foodList,
      deliveryInfo,
      shopCartDeliveryInfo: deliveryInfo && netDeliveryFee(deliveryInfo, deliveryPromotions),
      packageInfo: ofKind('packing').at(0),
      promotionDesc: discounts.map((line) => ({ ...line, isBankCoupon: kindOfDiscount(line) === 'bank' })),
    },
    totalDiscountInfo: groupDiscountInfoList(cart.totalDiscountInfo, foodList),
    showCouponTip: Boolean(cart.usedCouponDetails?.length),
    primeItems: ofKind('card'),
    promotionItemsInfo: formatPromotionItemsInfo(orderItems),
    usedRewardPromotion: rewardPromotionInfo?.rewardPromotions?.find(({ promotionCode }) =>
      foodList.some((line) => line.promotionCode === promotionCode),
    ),
  }
}

export type ConvertedCart = ReturnType<typeof convertCart>
