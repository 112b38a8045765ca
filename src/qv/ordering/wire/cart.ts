import type { DeliveryAddress } from '@/qv/address/core/wire'
import type { ItemChoices } from '@/qv/product-detail/wire'
import type { StoreRecord } from '@/qv/stores/core/wire'
import type { CollectType, SaleMode } from './codes'
import type { WireProduct } from './menu'

/** The cart as the ordering service holds and prices it. All amounts are fen. */

/**
 * One change of the cart. With `id` it changes that line, whatever its choices; without, a positive
 * `quantity` joins the line with the same choices or starts one, and a negative one takes from the product's
 * newest line. The changes of one request hold together or not at all, so an edit is a removal and an addition.
 */
export interface ItemChange extends ItemChoices {
  linkId: string
  quantity: number
  id?: string
  /** The id of the line whose choices were edited; this one takes its place, and is refused once that is gone. */
  replaces?: string
  productGroupId?: string
  /** Of the trade-up that the product is bought under. */
  promotionCode?: string
  /** Of the product coupon that the product comes with. */
  couponCode?: string
  /** It had to be bought for the coupon, at its own price. */
  isMain?: boolean
  /** A membership card, not a dish. */
  card?: boolean
}

export interface WireCartLine extends ItemChoices {
  id: string
  lineKind: 'food' | 'delivery' | 'packing' | 'tableware' | 'thermalBag' | 'discount' | 'card'
  linkId: string
  productGroupId?: string
  nameCN: string
  nameEN?: string
  imageName?: string
  quantity: number
  /** Of one piece: before reductions, and what is charged. A discount's `realPrice` is negative. */
  price: number
  realPrice: number
  menuFlag?: string
  menuFlagType?: string
  categoryType?: string
  priceMethod?: string
  superComboPromotionFlag?: boolean
  mealFlag?: boolean
  minQty?: number
  maxQty?: number
  specialProductFlag?: string
  promotionType: number
  promotionCode?: string
  /** What the promotion takes off. */
  promotionAmount?: number
  promotionDescCN?: string
  /** JSON: `payload` (a `PAYLOAD_TYPE_NO`), `couponActivityId`. */
  promotionExtraInfo?: string
  activityType?: string
  /** 0 for a special offer. */
  allowDiscount?: number
  /** JSON: `vipLevel`, `AppCoupon`, `primeTag`. */
  extValue?: string
  usecate?: string
  couponCode?: string
  isMain?: boolean
  primeCardId?: string
  /** The line that this one came with. */
  relationId?: string
}

/** "再买{0}元…": the numbers in braces stand for the entries of `labelList`. */
export interface DiscountTip {
  collectType: CollectType
  tip: string
  labelList: string[]
  /** What is still missing; 0 once it is reached. */
  differenceAmount: number
  isShowOuterTips?: boolean
  /** 1 a part of the delivery fee, 2 all of it. */
  freeDeliveryType?: number
  levelRemindFlag?: number
}

export interface DiscountedItem {
  linkId: string
  nameCn: string
  quantity: number
  discountPrice: number
  discountGuid?: string | number
  imgUrl?: string
  appPromoTips?: string
  couponCode?: string
  vipLevel?: string
  appCoupon?: boolean
  primeTag?: string
  usecate?: string
}

export interface DiscountInfo {
  /** A `DISCOUNT_TYPE`. */
  discountType: string
  discountName: string
  discountDesc?: string
  price: number
  items: DiscountedItem[]
  vipLevel?: string
  appCoupon?: boolean
  primeTag?: string
  usecate?: string
}

export interface TotalDiscountInfo {
  totalDiscountAmount: number
  discountInfoList: DiscountInfo[]
}

export interface UsedCoupon {
  couponCode: string
  activityId: string
  count: number
}

export interface WireCart {
  /** The order that is made of it keeps this id. */
  id: string
  /** Rises with every reply of a session, across its carts: a lower one is an older cart. */
  revision: number
  /** The numbers of the latest changes that were made in its session. */
  changes?: string[]
  orderType: SaleMode
  store: StoreRecord
  address?: DeliveryAddress
  /** `bookingDate` 0 is as soon as possible; `promiseTime` is when the food is expected, in `prepareMinutes`. */
  time: { bookingDate: number; promiseTime: number; prepareMinutes: number }
  /** "1" packed, "2" picked up at the counter. */
  packType: string
  items: WireCartLine[]
  /** What the customer pays, and what it would be without any discount. */
  total: number
  originTotal: number
  /** The dishes alone, as charged; a delivery needs at least `minOrderAmount` of them. */
  foodTotal: number
  minOrderAmount: number
  /** "0": all dishes in it are of the kind that is not delivered on its own. */
  allowOrderAlone?: string
  allowDiscountSharing?: string
  /** The class from which something must be chosen before the order can be placed. */
  requiredClassId?: string
  totalDiscountInfo: TotalDiscountInfo
  discountTipList?: DiscountTip[] | null
  settleDiscountTipList?: DiscountTip[] | null
  /** Sent while the cart is empty: from which amount the delivery is free. */
  emptyCartFreeDeliveryThreshold?: number | null
  usedCouponDetails: UsedCoupon[]
  /** The discounts in use, in a form that only the service reads. */
  discountItemStr: string
  orderExtraInfo?: { lightTakeType?: string }
  orderRemark?: string
  menuPriceSwitch?: string
  prime?: {
    usedPrimeCardName?: string
    showPrimeButton?: boolean
    showPrimeButtonCardName?: string
    recommend?: { cardId?: string }
  }
}

export interface InvalidItem {
  /** An `INVALID_ITEM_CODE`. */
  invalidCode: number
  linkId: string
  nameCN: string
  quantity: number
  desc: string
}

/** Tableware or a thermal bag; one with a price costs when it is wanted. */
export interface PackingOffer {
  title: string
  price: number
  desc?: string
}

export interface TradeUpProduct extends WireProduct {
  realPrice: number
  promoPriceLogic?: number
  couponTitleCn?: string
  baseName?: string
  sizeName?: string
}

export interface TradeUpPromotion {
  promotionCode: string
  superComboPromotionFlag?: boolean
  currentQty?: number
  maxQty: number
  resultItems: TradeUpProduct[]
}

/** A gift for an order of at least `fullMoney`. */
export interface RewardPromotion {
  promotionCode: string
  fullMoney?: number
  maxQty?: number
  resultItems?: TradeUpProduct[]
}

export interface AppendInfo {
  /** More can still be ordered with this order. */
  isAppend: boolean
  /** The session's cart is such an addition. */
  isAppending: boolean
  orderId?: string
  storeCode?: string
  /** When the order was placed, what it is booked for, and until when it takes more; in milliseconds. */
  orderDate?: number
  bookingDate?: number
  appendingEndTime?: number
}

export interface CartReply {
  cart?: WireCart
  /** The same as `cart.total`. */
  cartAmount?: number
  invalidItems?: InvalidItem[]
  tableware?: PackingOffer
  thermosBag?: PackingOffer
  rewardPromotionVO?: { rewardPromotions?: RewardPromotion[]; disabledRewardPromotions?: RewardPromotion[] }
  promotionItems?: TradeUpPromotion[]
  conflictDetail?: { conflictItemIds: string[] }
  highestPromotionPrice?: number
  appendInfo?: AppendInfo
  poiIdMap?: Record<string, string>
}

/** A line of an earlier cart, as the app remembered it. */
export type RememberedLine = Pick<WireCartLine, 'id' | 'linkId' | 'quantity'> & Partial<WireCartLine>

/** Of a store record the service reads only the code, in either spelling. */
export interface StoreNamed {
  storecode?: string
  storeCode?: string
}

export interface CreateCartParams {
  /** For a delivery it may be left out; the nearest store that serves the address is taken. */
  store?: StoreNamed
  /** With an address the cart is a delivery. A guest's may be a bare position. */
  address?: Partial<DeliveryAddress>
  bookingDate?: number
  /** "1" keeps the lines of the session's cart, "0" starts empty; without it they are kept. */
  changeMode?: string
  changeCheck?: boolean
  scene?: string | number
  packType?: string
  /** Takes the place of the lines that the session's cart has. */
  order?: {
    cartItems: RememberedLine[]
    discountItemStr?: string
    /**
     * The cart that they lay in. Should it be an order of which the customer has not heard, that is taken back; what
     * the customer has found and paid for does not come again.
     */
    cartId?: string
  }
  enterpresAddrId?: string
  enterpresCode?: string
}

export interface ConfirmCartParams {
  cartId?: string
  items?: ItemChange[]
  /** Empties the cart before `items` are applied. */
  clear?: boolean
  packType?: string
  confirmed?: boolean
  /** Whether tableware and a thermal bag are wanted. */
  tableware?: boolean
  thermalBag?: boolean
}

/** Where and when the food is wanted, and how it is packed. */
export interface SeenPlace {
  storeCode: string
  /** That of a delivery, as far as the page shows it. */
  address?: Partial<Pick<DeliveryAddress, 'mainAddress' | 'supplementalAddress' | 'name' | 'phone'>>
  bookingDate: number
  packType: string
}

export interface SubmitParams {
  cartId: string
  /** The total and the place that the customer saw: a cart with others is not ordered. */
  total: number
  place?: SeenPlace
  /** That of the cart that the customer saw: a change that came after it may have left the total as it was. */
  revision?: number
  remark?: string
  /** Whom to call, when it is not the address's or the member's number. */
  phone?: string
  tableware?: boolean
  thermalBag?: boolean
}

/** Submitting the same cart again gives the same order. */
export interface SubmitReply {
  orderId: string
  transactionNum: string
  storeCode: string
  orderAmount: number
  orderExpireTime: number
  /** Nothing is left to pay. */
  paid: boolean
}
