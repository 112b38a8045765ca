/** What the table's service answers beside 0. */
export const CODE = {
  LOGIN_OVER: 521904,
  /** The order has changed since the diner saw it. */
  ORDER_CHANGED: 9,
  ORDER_PAID: 12,
  /** The order has ended without a payment, or is not this diner's any more. */
  TABLE_CLEARED: 201003,
  UNKNOWN_TABLE: 201001,
  UNKNOWN_STORE: 201002,
  STORE_CLOSED: 201004,
  /** Somebody has chosen dishes there long ago: whoever comes says whether they are a deskmate's. */
  DISHES_LEFT: 201005,
  /** A deskmate has already opened the order for more dishes. */
  REOPENED_BY_MATE: 21606,
  CANNOT_REOPEN: 2,
  /** An earlier order was copied, with a notice: some dishes are gone, changed, or were left out. */
  COPIED_IN_PART: 201008,
  COPIED_WITH_CHANGES: 202005,
  COPIED_WITHOUT_OFFERS: 202006,
  /** The named lines are no longer what they were. */
  LINES_CHANGED: 202012,
  LINES_GONE: 230003,
  SOLD_OUT: 202001,
  QUANTITY_LIMIT: 202002,
  MEMBERS_ONLY: 202003,
  /** The dish costs more than the menu says that the diner sees. */
  PRICE_CHANGED: 202004,
  CANNOT_CLEAR: 4199,
  MATE_IS_CHOOSING: 230002,
  COUPON_REFUSED: 800002,
  VGOLD_AMOUNT_TOO_LOW: 900001,
  /** No settlement task for this diner. */
  NO_TASK: 4182011,
  TASK_NOT_QUALIFIED: 4182016,
  /** The call names something that there is not, or leaves out what it must name. */
  BAD_REQUEST: 400,
} as const

/** Codes with which an earlier order counts as copied. */
export const COPIED_WITH_NOTICE: readonly number[] = [
  CODE.COPIED_IN_PART,
  CODE.COPIED_WITH_CHANGES,
  CODE.COPIED_WITHOUT_OFFERS,
]

/** The membership card that is sold at the table. */
export const TABLE_CARD_TYPE = 7

export const PROMOTION_MARKER = {
  COUPON: 'COUPON',
  PRIME: 'PRIME',
  AUTO: 'AUTO',
  PRODUCT: 'PRODUCT',
  VGOLD: 'VGOLD',
  CASH_COUPON: 'CASH_COUPON',
  GREAT_COUPON: 'GREAT_COUPON',
  TWO_FOR_ONE: 'BOGO',
  MEAL_TRADE_UP: 'SUPER_MEALDEAL_TRADEUP',
  MEAL_GIFT: 'SUPER_MEALDEAL_GIFT',
} as const
