/** Draws, as the games, the card after paying and the backend know them. */

/** The kinds of draw and their codes. */
export const drawTypeMap = { common: 'NORMAL', vgold: 'VGOLD', order: 'ORDER' } as const

export type DrawType = (typeof drawTypeMap)[keyof typeof drawTypeMap]

export interface Prize {
  id: string
  name: string
  /** Addresses: a large picture, and a small one for a card or a reel. */
  image: string
  prizeSmallImage: string
  /** Of a coupon: what it is used by in the wallet. */
  activityId?: string
  couponCode?: string
  /** V-gold, when that is the prize. */
  gold?: number
  /** "Coupon", "VGold", or "None" for a draw without luck. */
  typeCode?: string
  /** What the prize is worth, and what it asks for. */
  couponExtandInfo?: { discountPrice?: string; limitationDesc?: string }
  /** JSON text: the words and the link of the button below the prize. */
  prizeButtonJson?: string
}

export interface DrawRequest {
  activityId: string
  token: string
  brand: string
  /** Of a draw that an order brings: one order, one prize. */
  orderId?: string
  drawType?: DrawType
  /** Of the tap: asked again with the same one, the answer is the same prize. */
  requestId?: string
  /** V-gold that the customer was told; the draw is refused when it costs something else by now. */
  cost?: number
}

export interface DrawnPrize extends Prize {
  drawnAt: number
  /** The draws that the member has left. */
  canDrawCount: number
}

export interface LotteryCheck {
  /** Something could be won now. */
  isAllowed: boolean
  canDrawCount: number
  /** V-gold that a draw costs; nothing when it is free. */
  cost?: number
  /** Today's share has brought its draws. */
  isShared?: boolean
  /** What the tap that was asked about has drawn. */
  drawn?: DrawnPrize
}

/** Why a draw brought no prize; the words for the customer are in `drawMessages.ts`. */
export const DRAW_CODE = {
  NO_CHANCE: '400301',
  NOT_BEGUN: '400302',
  OVER: '400303',
  UNKNOWN: '400304',
  PRIZES_GONE: '400306',
  ALREADY_WON: '400307',
  ACCOUNT: '400309',
  /** It costs something else than the customer was told. */
  COST_CHANGED: '400310',
  /** The server says why. */
  TOLD: '400074',
} as const

/** They come back as answers; any other code fails the call, also one that tells of a login that is over. */
export const answeredCodes: readonly string[] = Object.values(DRAW_CODE)
