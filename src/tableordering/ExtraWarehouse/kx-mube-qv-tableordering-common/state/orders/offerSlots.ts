import type { ParamsOf } from '@table/wire/calls'
import type { StorePromotion } from '@table/wire/miscCalls'

/** What depends on the order and is asked for again after it has changed. The offers' own state hands these in. */
export const offerSlots: {
  getCouponList?(param?: ParamsOf<'queryAvailableCounpons'>): unknown
  /** Whether V-gold can be used. */
  checkQueryAvailable?(): unknown
  /** The store's offers that give a dish. */
  giftPromotions?(): StorePromotion[]
} = {}
