/** Why the server speaks to the other phones of a table. */
export const TABLE_MESSAGE = {
  /** Three ways in which a cart changes. */
  ADD_DISH: 'NOTIFY_ADDDISH',
  REDUCE_DISH: 'NOTIFY_REDUCEDISH',
  CLEAR_CART: 'NOTIFY_CLEARCART',
  ORDERED: 'NOTIFY_ORDERED',
  /** The table has paid. */
  OPEN_ORDER_DETAIL: 'NOTIFY_OPENORDERDETAIL',
  AMOUNT_CHANGED: 'NOTIFY_AMOUNTCHANGED',
  /** The order was placed without a diner's card, whose agreement was not ticked. */
  CARD_NOT_ORDERED: 'NOTIFY_PRIMENOTORDERED',
  SPICINESS_ADDED: 'NOTIFY_ADDDISH_SPICINESS',
} as const

export interface MultiPersonMessage {
  msgType: string
  /** For the other diners to read. */
  msgDesc?: string
  /** The `userId` of whoever caused it. */
  whoSend?: string
  /** The version of the order that it is about. */
  orderSnapId?: number
  /** That diner's record as JSON text: `id`, `userImg`, and never who it is outside this table. */
  msgData?: string
}
