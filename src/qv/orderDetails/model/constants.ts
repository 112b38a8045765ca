declare module '@/platform/events' {
  interface AppEvents {
    [ORDER_EVENTS.ADDRESS_UPDATED]: [isUpdated: boolean]
    [ORDER_EVENTS.APPEND]: []
    [ORDER_EVENTS.NEED_REBUY]: [rebuy: () => void]
    [ORDER_EVENTS.WILL_UNMOUNT]: []
  }
}

export const ORDER_TYPE = { DELIVERY: '0', TAKEOUT: '1', TABLE: '2' } as const
export type OrderType = (typeof ORDER_TYPE)[keyof typeof ORDER_TYPE]

/** What the editors' content and the progress tables call the types. */
export const kindOf = { 0: 'delivery', 1: 'takeout', 2: 'digital' } as const
export type OrderKind = (typeof kindOf)[OrderType]

export const businessAppOf = { 0: 'QVHS', 1: 'QVDI_CO', 2: 'QVDI' } as const

export const orderButtonKeys = {
  /** Opens the layer that offers the status's `btnList`. */
  APPLY_FOR_AFTER_SALES: 'applyForAfterSales',
  /** In that layer: tell the restaurant what was wrong. */
  EDIT: 'edit',
  /** In that layer: ask for a refund, or look at the one that was asked for. */
  REFUND: 'refund',
  /** Where there is no such layer: ask for a refund. The editors' tables spell it this way. */
  APPLY_FOR_REFUND: 'applyforAfterSales',
  /** The next four say how a refund stands, and lead to its details. */
  MERCHANT_CONFIRMATION: 'merchantConfirmation',
  REFUNDS_IN_PROGRESS: 'refundsInProgress',
  REFUNDED: 'refunded',
  REFUNDS_NOT_AGREED: 'refundsNotAgreed',
  FINISH_PICKING_UP: 'finishPickingUp',
  CONTACT_REST: 'contactRestaurant',
  /** Customer service. */
  CONTACT: 'contact',
  /** The rider. */
  CONTACT_DER: 'contactDer',
  /** Cancels an unpaid order. */
  CLOSE_ORDER: 'closeOrder',
  /** Cancels a paid order, which needs a reason. */
  CLOSE_PRE_ORDER: 'closePreOrder',
  /** Puts the order's dishes into a new cart. */
  HOUSE_RED: 'houseRed',
  /** Pay; and pay the rest, when a part is paid. */
  WALLET_RED: 'walletRed',
  WALLET_RE_RED: 'walletReRed',
  INVOICE_RED: 'invoiceRed',
  /** "I am at the store". */
  NOTICES: 'notices',
  ADD: 'add',
  MODIFY: 'modify',
  APPEAL: 'appeal',
  DINING_EVALUATE: 'diningEvaluate',
} as const
export type ButtonKey = (typeof orderButtonKeys)[keyof typeof orderButtonKeys]

export const AFTER_SALES_KEYS = { COMPLAINT: 'complaint', REFUND: 'refund', REPLENISH: 'replenish' } as const

export const ORDER_ITEM_TYPE = { SUPER_MEAL_ITEM: 13 } as const

export const PIZZA_CATEGORY = 'jcbisa'

/** The last step of what the kitchen makes. */
export const FINISHED = 5

export const LEVEL_REMIND_NAME_MAP: Record<number, string | undefined> = {
  2: 'Torva白银会员',
  3: 'Torva白金会员',
  4: 'Torva黑金会员',
}

/** The coupon wallet. */
export const secondCouponCardPath = { rn: 'qvapplinkurl://t1/QV_Mube_1/qvCardbagHome' }

export const THEME_BG_COLOR = '#FAD7A0'

export const ORDER_EVENTS = {
  /** With `{ orderInfo, orderStatus }`, whenever the order is formatted anew. */
  DATA_CHANGE: 'orderDetailDataChangeListener',
  ADDRESS_UPDATED: 'orderDetailAddressUpdated',
  /** From the page of cancel reasons: more is to be added; or, with what opens the menu, ordered anew. */
  APPEND: 'reasonListAppendOrder',
  NEED_REBUY: 'fromReasonListAndNeedRebuy',
  WILL_UNMOUNT: 'orderDetailWillUnmount',
} as const
