import { eventCenter } from '@/platform/events'
import { NOTIFICATION_TYPES } from '@/qv/ordering/core/constants'
import type { CurrentStore } from '@/qv/ordering/state/store/slice'

declare module '@/platform/events' {
  interface AppEvents {
    [NOTIFICATION_TYPES.ON_INIT_MENU_DATA_DONE]: [done: MenuDataDone]
  }
}

/** What the menu page is told once a cart and its menu are there. */
export interface MenuDataDone {
  store?: CurrentStore
  /** 0 or absent is as soon as possible. */
  bookingDate?: number
  /** Only the time was changed. */
  isBookingTime?: boolean
  /** The first store of the visit. */
  isInitStore?: boolean
  /** The store was picked for the customer, by their position. */
  dataFromLbs?: boolean
  /** Which popup the choice was made in. */
  selfStore?: { from: 'addressTime' | 'selfStore' }
  /** A product that the customer tapped on a store's card. */
  linkIdSelfStore?: string
}

export function announceMenuData(done: MenuDataDone) {
  eventCenter.trigger(NOTIFICATION_TYPES.ON_INIT_MENU_DATA_DONE, done)
}

/** The customer has switched to another store that delivers to the same address. */
export const isSSToMenu = (done: MenuDataDone) => done.selfStore?.from === 'selfStore'
