declare module '@/platform/events' {
  interface AppEvents {
    [NOTIFICATION_TYPES.SHOPPING_HEIGHT_CHANGE]: []
    [NOTIFICATION_TYPES.MEAL_METHOD_CLOSE]: []
    [NOTIFICATION_TYPES.FIND_BACK_MENU]: [classId?: string]
    [NOTIFICATION_TYPES.FIND_COUPON_BUBBLE_EVENT1]: []
    [NOTIFICATION_TYPES.DRAWING_CLASS_TOP]: [classId: string]
  }
}

/** What the screens and the core agree on among themselves. The server's codes are in `wire/codes.ts`. */

type ValueOf<Table> = Table[keyof Table]

/** The loading view of ordering work that the customer must wait for. */
export const LOADING_TYPE = 20

/** The doors through which a customer enters the flow. */
export const PORTAL_TYPE = {
  DELIVERY: 'qvhs_delivery',
  TAKEOUT: 'qvpre_takeout',
  COMMUNITY: 'qvhs_community',
  BREAKFAST_CART: 'breakfast_cart',
  DELIVERY_EXPERIENCE: 'qvhs_delivery_exp_wx',
  PRELOAD: 'qvhs_delivery_supperappRN',
} as const

/** How requests that came through a portal make themselves known. */
export interface PortalIdentity {
  brand: string
  channelId: string
  channelName: string
  userChannelId: string
  sysAppId: string
  loginAppId: string
  business?: string
}

const app = { channelName: 'superapp', userChannelId: '1001', sysAppId: 'qv_app', loginAppId: 'qv_app' }
const delivery: PortalIdentity = { ...app, brand: 'QVHS', channelId: '13' }
const takeout: PortalIdentity = { ...app, brand: 'QVDI_CO', channelId: '14' }

export const PORTAL_TYPE_MAP: Record<ValueOf<typeof PORTAL_TYPE>, PortalIdentity> = {
  [PORTAL_TYPE.DELIVERY]: delivery,
  [PORTAL_TYPE.DELIVERY_EXPERIENCE]: delivery,
  [PORTAL_TYPE.PRELOAD]: delivery,
  [PORTAL_TYPE.TAKEOUT]: takeout,
  [PORTAL_TYPE.COMMUNITY]: { ...takeout, business: 'community' },
  [PORTAL_TYPE.BREAKFAST_CART]: { ...takeout, business: 'breakfastCart' },
}

export const STATE_KEYS = {
  URL_ENTRY_PARAMS: 'URL_ENTRY_PARAMS',
  ENTERPRISE_CREATE_CART_PARAMS: 'ENTERPRISE_CREATE_CART_PARAMS',
  CURRENT_ADDRESS_FOR_ENTERPRISE_CREATE: 'CURRENT_ADDRESS_FOR_ENTERPRISE_CREATE',
  ENTERPRISE_SELECTED_INFO: 'ENTERPRISE_SELECTED_INFO',
  CURRENT_ENTERPRISE_STORE: 'CURRENT_ENTERPRISE_STORE',
} as const

export const PAGE_TYPE = { MENU: 'MENU', FIND: 'FIND', SETTLEMENT: 'SETTLEMENT' } as const
export type PageType = ValueOf<typeof PAGE_TYPE>

export const ORDERING_PAGES = {
  MENU: '@/qv/ordering/menu/menu',
  FIND: '@/qv/ordering/menu/find',
  SETTLEMENT: '@/qv/ordering/ordering/settlement',
} as const satisfies Record<PageType, string>

/** Where a product is added from. */
export const SCREEN = {
  MENU: 'MENU',
  FIND: 'FIND',
  SETTLEMENT: 'SETTLEMENT',
  TRADEUP: 'TRADEUP',
  REWARD: 'REWARD',
  COUPON: 'COUPON',
  BOGO: 'BOGO',
  MENU_GATHERED: 'MENU_GATHERED',
  SETTLEMENT_GATHERED: 'SETTLEMENT_GATHERED',
  SHOPPING_CART_CHANGE: 'SHOPPING_CART_CHANGE',
} as const
export type Screen = ValueOf<typeof SCREEN>

/** What the menu page shows: its list, or why there is none. */
export const MENU_TYPE_STATE = {
  LOADING: 'LOADING',
  NORMAL: 'NORMAL',
  POSITIONING: 'POSITIONING',
  LOCATION_FAILED: 'LOCATION_FAILED',
  NO_STORE: 'NO_STORE',
  STORE_CLOSING: 'STORE_CLOSING',
  STORE_STOP: 'STORE_STOP',
  NO_MENU: 'NO_MENU',
  NETWORK_FAILED: 'NETWORK_FAILED',
  /** What the customer has come for is a member's alone. */
  MEMBERS_ONLY: 'MEMBERS_ONLY',
  MORE_STORE_TYPE: 'MORE_STORE_TYPE',
} as const
export type MenuStateType = ValueOf<typeof MENU_TYPE_STATE>

/** The flow's events on the event centre. */
export const NOTIFICATION_TYPES = {
  ON_INIT_MENU_DATA_DONE: 'ON_INIT_MENU_DATA_DONE',
  SHOPPING_HEIGHT_CHANGE: 'SHOPPING_HEIGHT_CHANGE',
  MEAL_METHOD_CLOSE: 'MEAL_METHOD_CLOSE',
  FIND_BACK_MENU: 'FIND_BACK_MENU',
  FIND_COUPON_BUBBLE_EVENT1: 'FIND_COUPON_BUBBLE_EVENT1',
  DRAWING_CLASS_TOP: 'DRAWING_CLASS_TOP',
} as const

/** The events that the company pages fire on the event centre. */
export const EVENT_CENTER_KEYS = {
  PORTAL_STORE_CHANGED: 'PORTAL_STORE_CHANGED',
  UNBIND_ENTERPRISE: 'UNBIND_ENTERPRISE',
} as const

/** Values of a link's `sceneType`. */
export const ENTRY_SCENE_TYPE = {
  GENSHIN: 'genshin',
  ENTERPRISE: 'enterprise',
  SECRETARY: 'secretary',
} as const

/** Whoever is further from a place than this may not mean it any more. */
export const FAR_METRES = 3000

/** Storage keys of the remembered carts. */
export const SHOPPING_CART_ITEMS_DELIVERY = 'SHOPPING_CART_ITEMS_DELIVERY'
export const SHOPPING_CART_ITEMS_TAKEOUT = 'SHOPPING_CART_ITEMS_TAKEOUT'
export const SHOPPING_CART_ITEMS_ENTERPRISE = 'SHOPPING_CART_ITEMS_ENTERPRISE'
export const SHOPPING_CART_ITEMS_COMMUNITY = 'SHOPPING_CART_ITEMS_COMMUNITY'

/** The parts of an analytics event's prefix. */
export const ENV_PREFIX = 'app_'
export const BRAND = 'qvpd'
export const BRAND_TAKEOUT = 'qvpco'

/** A layer has come to rest after so many milliseconds. */
export const ANIMATION_DELAY = 300
