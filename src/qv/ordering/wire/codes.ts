/** The codes that the ordering service and the app must agree on. */

export const SALE_MODE = { DELIVERY: 1, TAKEOUT: 2 } as const
export type SaleMode = (typeof SALE_MODE)[keyof typeof SALE_MODE]

/** Packed to take away, or eaten in the restaurant. */
export const PACK_TYPE = { PACKED: '1', AT_COUNTER: '2' } as const

/** Why a line or a discount left the cart or changed in it. */
export const INVALID_ITEM_CODE = {
  ITEM_INVALID: 154,
  PURCHASE_LIMIT: 155,
  PRICE_CHANGE: 156,
  RED_PACKET_CODE: 157,
  V_GOLD_INVALID: 172,
  SOME_PRODUCT_SOLD_OUT: 173,
  NOT_SALE: 174,
  PROMOTION_INVALID: 176,
  COND_UN_MATCH: 177,
  PROMOTION_MODIFY: 178,
  CASH_CODE: 189,
  VIP_COUPON_CODE: 190,
  STOCK_FAIL: 716,
} as const

/** The last three digits of the nine-digit codes which say that the time has to be chosen again. */
export const BOOKING_ERROR_CODE: readonly string[] = ['014', '015']

/** Refusals of an order. The settlement page has an answer for each, and the request says nothing of them. */
export const SUBMIT_REFUSAL = {
  /** The cart is unknown or has become an order: create a new one. */
  CART_OVER: 100090101,
  SUBMIT_TIME_UNAVAILABLE: 100330014,
  /** The total is not the one that the customer saw; `data` is the cart as it is now. */
  SUBMIT_PRICE_CHANGED: 100330231,
  /** The cart goes elsewhere, or at another time, than the customer saw; `data` is the cart as it is now. */
  SUBMIT_PLACE_CHANGED: 100330232,
  /** The store takes no such order any more. */
  SUBMIT_STORE_CLOSED: 100330196,
  /** Empty, below the minimum order, or only what is not delivered on its own. */
  SUBMIT_INCOMPLETE: 100330240,
  /** The address is no longer in the customer's book, or was never chosen. */
  SUBMIT_ADDRESS_MISSING: 100330241,
  /** Lines ran out meanwhile; `data` is the cart without them, and `invalidItems`. */
  SUBMIT_OUT_OF_STOCK: 716,
  /** A coupon, or another benefit of the member, could not be spent. */
  SUBMIT_COUPON_REFUSED: 661045416,
  SUBMIT_BENEFIT_REFUSED: 661045492,
  /** Too many orders at once; the same one may be tried again. */
  SUBMIT_BUSY: 423,
  /** No payable order can be made of this cart any more. */
  SUBMIT_NOT_PAYABLE: 402,
  SUBMIT_ORDER_VOID: 25003,
} as const
export type SubmitRefusal = (typeof SUBMIT_REFUSAL)[keyof typeof SUBMIT_REFUSAL]

/** Refusals that the app answers in a way of its own; of all others it shows the message. */
export const REFUSAL = {
  /** The ordering session is unknown or over: open a new one. */
  SESSION_OVER: 100002,
  LOGIN_OVER: 100200051,
  CREATE_TIME_UNAVAILABLE: 100050014,
  CREATE_OUT_OF_RANGE: 100050021,
  STORE_UNAVAILABLE: 100050022,
  BUY_AGAIN_TIME_UNAVAILABLE: 100070014,
  BUY_AGAIN_NOTHING_LEFT: 2200026,
  CONFIRM_TIME_UNAVAILABLE: 100090014,
  ITEM_REFUSED: 100090154,
  /** The line that was to be changed is no longer in the cart. */
  LINE_GONE: 100090102,
  PRODUCT_SOLD_OUT: 335358,
  CART_TOO_LARGE: 100090171,
  COUPON_REFUSED: 101350190,
  V_GOLD_REFUSED: 101360172,
  APPEND_TIME_OVER: 101080194,
  ...SUBMIT_REFUSAL,
} as const

/** `promotionType` of a line. */
export const PROMOTION_TYPE_NO = {
  NONE: 0,
  /** A dish at a reduced price. */
  ONE: 1,
  /** An amount off the order. */
  TWO: 2,
  /** A share off the order. */
  THREE: 3,
  /** Paid with something else than money, such as V-gold. */
  EIGHT: 8,
} as const

/** `payload` in a line's `promotionExtraInfo`: the kind of promotion behind it. */
export const PAYLOAD_TYPE_NO = {
  FULL_PROMOTION: '1',
  COUPON_PROMOTION: '2',
  TRADE_UP_PROMOTION: '3',
  DELIVERY_PROMOTION: '4',
  PRIME_PROMOTION: '8',
  PRIME_PROMOTION_: '9',
  P_SUPER_MEAL: '19',
  COUPON_P_SUPER_MEAL: '22',
} as const

/** A drawing coupon takes nothing off: it draws the customer to a class of the menu. */
export const COUPON_TYPE = {
  AMOUNT: '1',
  PRODUCT: '2',
  DELIVERY: '4',
  BANK: '5',
  DRAWING: '12',
  RED_PACKET: '15',
} as const

export const ACTIVITY_TYPE = {
  BANK_COUPON: '5',
  RED_PACKET: '6',
  RED_PACKET_PRE: '7',
  MEAL_PROMOTION: '12',
  MEAL_GIFT: '13',
} as const

/** What a customer gets by ordering a little more. */
export const COLLECT_TYPE = {
  MENU_FULL_REDUCE: '1',
  RED_COUPON: '2',
  DR_ACTIVITY: '3',
  FREE_SHIPPING: '4',
  LEVEL_REMIND: '5',
} as const
export type CollectType = (typeof COLLECT_TYPE)[keyof typeof COLLECT_TYPE]

/** `discountType` of an entry in the summary of discounts. */
export const DISCOUNT_TYPE = {
  PRODUCT: '1',
  PRODUCT_COUPON: '2',
  PRIME_PRODUCT: '3',
  RED_PACKET: '4',
  ORDER_COUPON: '5',
  PRIME: '6',
  THRESHOLD: '7',
  DELIVERY: '8',
  BANK: '9',
  V_GOLD: '10',
} as const

export const PRODUCT_TYPES = {
  SINGLE: 'SINGLE',
  MEAL_FIXED: 'MEAL_FIXED',
  MEAL_UNFIXED: 'MEAL_UNFIXED',
  MORE_SPECIFICATIONS: 'MORE_SPECIFICATIONS',
  CONDIMENT_FIXED: 'CONDIMENT_FIXED',
  CONDIMENT_UNFIXED: 'CONDIMENT_UNFIXED',
  MODIFY: 'MODIFY',
} as const
export type ProductType = keyof typeof PRODUCT_TYPES

/** Whether a carry-out order is promised quickly, and with a reward when the promise is broken. */
export const LIGHT_TAKE_TYPE = { LT: '1', LT_REWARD: '2', BO_UN_LT: '3', UN_LT_REWARD: '6' } as const

export const STORE_TIMEOUT_TYPE = { A: 'A', B: 'B' } as const

/** The tags of the menu's filter bar, each standing for one label of the products. */
export const MENU_FILTER_ID = { ALL: -1, DISCOUNT: 1, HOT: 2, PRIME: 3, NEW: 4, LIGHTNING: 5 } as const
