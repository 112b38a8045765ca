import { sumOf } from '@/common/base-core/number'
import type { DeliveryAddress } from '@/qv/address/core/wire'
import type {
  AppendInfo,
  CartReply,
  InvalidItem,
  TotalDiscountInfo,
  WireCartLine,
} from '@/qv/ordering/wire/cart'
import { LIGHT_TAKE_TYPE, PAYLOAD_TYPE_NO, PROMOTION_TYPE_NO, SALE_MODE } from '@/qv/ordering/wire/codes'
import { SPECIAL_PRODUCT_FLAG } from '@/qv/ordering-shared/productCodes'
import { type Cart, type CartLine, wishOf } from '../../model/carts'
import type { Chain } from '../../model/chain'
import { kindOf } from '../../model/makeup'
import type { Member } from '../../model/members'
import { checkedOffers } from '../../model/offers/checkedOffers'
import { countOf } from '../../model/offers/coupons'
import { deliveryCard, enjoys } from '../../model/offers/membershipCards'
import { isTradeUp, tradeUp } from '../../model/offers/tradeUps'
import type { Order } from '../../model/orders'
import { promisedMinutes } from '../../model/orders'
import { type Bill, type Fee, priceCart, type Reduction, terms } from '../../model/pricing'
import {
  isDeliveredAlone,
  isSpiceLevel,
  needsSpiceLevel,
  quantityLimits,
  spiceClass,
} from '../../model/saleRules'
import type { Visit } from '../../model/visits'
import { storeRecord } from '../storeRecords'
import { cardLine, cardStanding, tradeUpRecords } from './offerRecords'

const asTradeUp = {
  promotionCode: tradeUp.code,
  promotionDescCN: tradeUp.name,
  promotionExtraInfo: JSON.stringify({ payload: PAYLOAD_TYPE_NO.TRADE_UP_PROMOTION }),
  maxQty: tradeUp.mostOfOne,
}

function foodLine(line: CartLine): WireCartLine {
  const { id, made, quantity, productGroupId, couponCode, isMain } = line
  const { product, listPrice, unitPrice } = made
  const kind = kindOf(product)
  const reduced = unitPrice < listPrice
  return {
    ...made.choices,
    id,
    lineKind: 'food',
    linkId: product.linkId,
    productGroupId,
    couponCode,
    isMain,
    nameCN: product.name,
    imageName: product.picture,
    quantity,
    price: listPrice,
    realPrice: unitPrice,
    ...kind,
    mealFlag: kind.menuFlag === 'M',
    ...quantityLimits(product),
    specialProductFlag: isSpiceLevel(product) ? SPECIAL_PRODUCT_FLAG.PEPPERY : undefined,
    promotionType: reduced ? PROMOTION_TYPE_NO.ONE : PROMOTION_TYPE_NO.NONE,
    promotionAmount: (listPrice - unitPrice) * quantity,
    ...(isTradeUp(line) && asTradeUp),
  }
}

const feeLine = ({ kind, name, listPrice, price }: Fee): WireCartLine => ({
  id: kind,
  lineKind: kind,
  linkId: kind,
  nameCN: name,
  quantity: 1,
  price: listPrice,
  realPrice: price,
  promotionType: PROMOTION_TYPE_NO.NONE,
})

const reductionLine = ({
  code,
  name,
  amount,
  payload,
  activityType,
  coupon,
  vGold,
}: Reduction): WireCartLine => ({
  id: code,
  lineKind: 'discount',
  linkId: code,
  nameCN: name,
  quantity: 1,
  price: 0,
  realPrice: -amount,
  promotionType: PROMOTION_TYPE_NO.TWO,
  promotionCode: code,
  promotionAmount: amount,
  promotionDescCN: name,
  promotionExtraInfo: JSON.stringify({ payload, couponActivityId: coupon?.activityId }),
  activityType,
  couponCode: coupon?.code,
  ...(vGold && { promotionType: PROMOTION_TYPE_NO.EIGHT, nameCN: 'VGPAY', nameEN: `${code},${vGold.cost}` }),
})

/** Dishes, fees and discounts as one list, whose `realPrice`s times their quantities make the total. */
export const billLines = ({ lines, cards, fees, reductions }: Bill): WireCartLine[] => [
  ...lines.map(foodLine),
  ...cards.map(cardLine),
  ...fees.map(feeLine),
  ...reductions.map(reductionLine),
]

export const discountSummary = ({ discounts, originTotal, total }: Bill): TotalDiscountInfo => ({
  totalDiscountAmount: originTotal - total,
  discountInfoList: discounts,
})

const productsOf = (cart: Cart) => cart.lines.map(({ made }) => made.product)

export const lacksSpiceLevel = (cart: Cart) =>
  productsOf(cart).some(needsSpiceLevel) && !productsOf(cart).some(isSpiceLevel)

export function cannotGoAlone(cart: Cart): boolean {
  const standsAlone = cart.saleMode === SALE_MODE.DELIVERY && !cart.appendTo
  return (
    cart.lines.length > 0 &&
    productsOf(cart).every(standsAlone ? (each) => !isDeliveredAlone(each) : isSpiceLevel)
  )
}

/** Up to this many pieces a carry-out order is promised quickly. */
const quickPieces = 8

export function lightTakeType(cart: Pick<Cart, 'saleMode' | 'bookingDate' | 'lines'>): string | undefined {
  if (cart.saleMode !== SALE_MODE.TAKEOUT || cart.bookingDate) return
  const pieces = sumOf(cart.lines, ({ quantity }) => quantity)
  return pieces > quickPieces ? LIGHT_TAKE_TYPE.BO_UN_LT : LIGHT_TAKE_TYPE.LT_REWARD
}

/** So many of the latest changes does a cart name. */
const namedChanges = 20

/** What the customer gets and what it spends, whatever it costs. */
export const contentOf = ({ lines, coupons, vGoldCode }: Cart) =>
  JSON.stringify([lines.map((line) => ({ ...wishOf(line), realPrice: undefined })), coupons, vGoldCode])

/** Makes the cart the session's own, and tells the app of it. */
export function keepAndReply(
  chain: Chain,
  visit: Visit,
  changed: { cart: Cart; invalidItems?: InvalidItem[] },
  customer?: Member,
): CartReply {
  const { cart, invalidItems: lostOffers } = checkedOffers({ chain, cart: changed.cart, member: customer })
  const revision = visit.sent.push(contentOf(cart))
  const { seen } = visit
  const earlier = seen === undefined ? [] : visit.untold.filter((each) => each.revision > seen)
  const named = [...(changed.invalidItems ?? []), ...lostOffers].map((item) => ({ revision, item }))
  const invalidItems = [...earlier, ...named].map(({ item }) => item)
  visit.untold = [...(seen === undefined ? visit.untold : earlier), ...named]
  visit.cart = cart
  const bill = priceCart(chain, cart, customer)
  const { appendTo, bookingDate } = cart
  const { address } = appendTo ?? cart
  const position = address && { latitude: Number(address.latitude), longitude: Number(address.longitude) }
  const prepareMinutes = promisedMinutes(cart)
  const paysDelivery = bill.minimumOrder > 0 && !enjoys(deliveryCard, cart, customer, chain.now())
  return {
    cart: {
      id: cart.id,
      revision,
      changes: [...visit.changes.keys()].slice(-namedChanges),
      orderType: cart.saleMode,
      store: storeRecord(cart.store, chain, position),
      address: address as DeliveryAddress | undefined,
      time: {
        bookingDate,
        prepareMinutes,
        promiseTime: bookingDate || chain.now() + prepareMinutes * 60_000,
      },
      packType: cart.packType,
      items: billLines(bill),
      total: bill.total,
      originTotal: bill.originTotal,
      foodTotal: bill.foodTotal,
      minOrderAmount: bill.minimumOrder,
      allowOrderAlone: cannotGoAlone(cart) ? '0' : '1',
      requiredClassId: lacksSpiceLevel(cart) ? spiceClass.id : '',
      totalDiscountInfo: discountSummary(bill),
      discountTipList: bill.tips,
      settleDiscountTipList: bill.tips,
      emptyCartFreeDeliveryThreshold: paysDelivery && !cart.lines.length ? terms.freeDeliveryFrom : undefined,
      usedCouponDetails: [...new Set(bill.coupons)].map((coupon) => ({
        couponCode: coupon.code,
        activityId: coupon.activityId,
        count: countOf(bill.coupons, coupon),
      })),
      discountItemStr: [cart.coupons, cart.vGoldCode ?? []].flat().join(),
      prime: cardStanding({ chain, cart, member: customer }),
      orderExtraInfo: { lightTakeType: lightTakeType(cart) },
    },
    ...tradeUpRecords({ chain, cart, member: customer }, bill),
    cartAmount: bill.total,
    invalidItems,
    tableware: { title: '餐具', price: 0, desc: '按餐量提供' },
    thermosBag: { title: '保温袋', price: terms.thermalBag, desc: '锁温保热，口感更佳' },
    appendInfo: appendTo && appendRecord(chain, appendTo, true),
  }
}

/** An order counts as placed once it is paid. */
export function appendRecord(chain: Chain, order: Order | undefined, isAppending: boolean): AppendInfo {
  const appendingEndTime = order && chain.orders.appendableUntil(order)
  return {
    isAppend: appendingEndTime !== undefined,
    isAppending,
    orderId: order?.id,
    storeCode: order?.store.code,
    orderDate: order?.paidAt,
    bookingDate: order?.bookingDate,
    appendingEndTime,
  }
}
