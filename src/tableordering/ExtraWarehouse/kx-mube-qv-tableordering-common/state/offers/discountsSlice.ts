import { tableSlice } from '@table/state/tableSlice'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { StorePromotion } from '@table/wire/miscCalls'
import { store } from '@/common/base-core/store/store'

/** A product of an offer, at the offer's price. */
export interface OfferedFood extends TableMenuItem {
  /** The promotion's. */
  code: string
  couponTitleCn?: string
  validPromotionType?: number
}

export const DISCOUNT_TYPE = { FULL_GIFT: 1, FULL_REDUCTION: 2, FULL_DISCOUNT: 3 } as const

/** Offers on the whole order of one kind: a gift, an amount or a share off. */
export interface MenuPromotionGroup {
  discountType: (typeof DISCOUNT_TYPE)[keyof typeof DISCOUNT_TYPE]
  items: StorePromotion[]
  /** The gifts of all of them. */
  allGiveFull: OfferedFood[]
}

/** A dish that is cheaper once enough is ordered. */
export interface TradeUpFood extends TableMenuItem {
  promotionCode: string
  /** Before the offer. */
  orgPrice?: number
  roundId: string
  maxCount?: number
}

export interface DiscountsState {
  /** The sheet in which a gift is chosen; from the cart it leads nowhere further. */
  showGIvefull: boolean
  givefullPopupNojump: boolean
  /** Gift, amount off and share off, in this order. */
  iMenuPromotionList: MenuPromotionGroup[]
  canUserPromition: MenuPromotionGroup | null
  tradeUp: TradeUpFood[]
  /** The membership card is ticked on the settlement page. */
  primeState: boolean

  // Only callers outside read what follows.
  tradeUpSelect: TradeUpFood[]
  haveRecommend: boolean
  /** The card's agreement is ticked. */
  primeArgeeState: boolean
  discountsPopData: object
  /** Dishes that the menu marks as gifts. */
  menuGive: unknown[]
  /** A dish at a special price is on its way: further taps do not count. */
  alClickOnce?: boolean
  shoppingWindowCanClick: boolean
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    discounts: DiscountsState
  }
}

export const discountsActions = tableSlice({
  name: 'DISCOUNTS',
  published: 'Discounts',
  initialState: {
    showGIvefull: false,
    givefullPopupNojump: false,
    iMenuPromotionList: [],
    canUserPromition: null,
    tradeUp: [],
    tradeUpSelect: [],
    haveRecommend: false,
    primeState: false,
    primeArgeeState: false,
    discountsPopData: {},
    menuGive: [],
    shoppingWindowCanClick: true,
  } as DiscountsState,
  types: {
    UPDATE_STORE_GIVEFULL: 'showGIvefull',
    UPDATE_GIVEFULL_POPUP_NOJUMP: 'givefullPopupNojump',
    UPDATE_MENU_PROMOTIONLIST: 'iMenuPromotionList',
    UPDATE_CAN_USER_PROMITION: 'canUserPromition',
    UPDATE_STORE_TRADEUP: 'tradeUp',
    UPDATE_STORE_TRADEUP_SELECT: 'tradeUpSelect',
    IS_HAVE_RECOMMEND: 'haveRecommend',
    UPDATE_PRIME_STATE: 'primeState',
    UPDATE_PRIME_ARGEE_STATE: 'primeArgeeState',
    UPDATE_STORE_MENU_GIVE: 'menuGive',
    /** It was agreed, and changes nothing. */
    UPDATE_STORE_MENU_DOUBLEPIZZA: () => ({}),
    UPDATE_AL_CLICK_ONCE: 'alClickOnce',
    UPDATE_SHOPPING_WINDOW_CAN_CLICK: 'shoppingWindowCanClick',
  },
  ofDiner: ['primeState', 'primeArgeeState'],
})

export const discountsState = () => store.getState().discounts
