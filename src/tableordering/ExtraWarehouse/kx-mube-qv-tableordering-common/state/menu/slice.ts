import type { MenuSection } from '@table/menu/menuData'
import type { AiMenuConfig } from '@table/menu/menuSettings'
import { tableSlice } from '@table/state/tableSlice'
import type { RegularOrder, TableMenuItem, TagFilter, TagServer } from '@table/wire/menuItem'
import type { MenuBanner, StorePromotion } from '@table/wire/miscCalls'
import type { TableOrderItem } from '@table/wire/order'
import { store } from '@/common/base-core/store/store'

/** One unit of the table's order, as the menu counts it. */
export interface SelectedFood {
  linkId: string
  groupId?: string
  classId?: string
  childrenClassId?: string
  systemId?: string
  itemId?: string
  /** In fen. */
  price: number
  discountPrice: number
  /** 1 once the kitchen has it. */
  isPlacedItem: 0 | 1
  promotionCode?: string
  discountType?: number | string
  isMenuDiscount?: number
  /** Added from the panel of suggestions; the second names one opening of it. */
  makeUpFlag?: number | string | boolean
  currentPopMakeUpFlag?: number | string | null
  userInfoUserCode?: string
  /** Who has chosen it; nobody yet while it is on its way to the server. */
  dinerId?: string
  /** An offer has brought it, or made it free. */
  isOffered?: boolean
}

/** Where the list is: a class and one of its secondary classes. */
interface ClassSelection {
  classId: string
  childrenClassId?: string
  childrenClassIndex?: number
  /** The secondary class's first row within its section. */
  itemIndex?: number
  /** The list's offset there. */
  y?: number
}

interface BannerJump {
  /** 1 leads to a class, 4 to a product. */
  bannerJumpType?: string | number
  classId?: string
  linkId?: string
  couponCode?: string
}

/** A product that the diner is choosing a size for; `source` says what its button does. */
export interface OpenedFood extends TableMenuItem {
  source?: number
  fingerPoint?: FingerPoint
  /** A gift is chosen: the variants are those of the offer. */
  isBuyOneGiveOne?: boolean
  /** It comes from the cart or an offer, so the filter of its class does not count. */
  notDependClassId?: boolean
  /** The line that is edited. */
  editedLine?: TableOrderItem
  /** Takes the choice, instead of the cart; answers false when the sheet has to stay. */
  onConfirm?(line: TableMenuItem): unknown
}

/** A dish that brings another for nothing, before it is in the cart. */
export interface ChosenGiftOffer {
  /** As the diner wants it. */
  food: TableMenuItem
  promotion: StorePromotion
  fingerPoint?: FingerPoint
  /** Adds the dish without the offer; true when the order has it. */
  buyAlone(): Promise<boolean>
}

export interface FingerPoint {
  pageX: number
  pageY: number
}

/** A dish on its way into the cart. */
export interface Bean extends FingerPoint {
  addFoodImgUrl: string
}

/** A request to make a half-and-half pizza. */
interface DoublePizza {
  status: boolean
  data?: { detailInfo: TableMenuItem; onConfirm?(): unknown }
}

interface OpenedMeal {
  detailInfo: TableMenuItem
  onConfirm?(line: TableMenuItem): unknown
}

/** Addresses of a store's own pictures. */
export interface DinnerSkin {
  /** Flies into the cart in the place of the dish. */
  add_food_animation_gif?: string
  /** Lies over the menu, once a day. */
  menu_cat_down?: string
}

/** The menu, with what its page, search, cart and settlement share. */
export interface TableMenuState {
  /** Rises with each menu that is loaded; its records are in `menuData`. */
  menuVersion: number
  loading: 'waiting' | 'done' | 'failed'
  /** The menu page loads the menu itself, although the welcome page leads to it. */
  menuPreFlag: boolean
  selectedFoodList: SelectedFood[]
  tagServer: TagServer
  /** The chosen filters: "0" all, "6" card prices, "7" reduced, "10" popular. */
  tagsNumber: string[]
  tagList: TagFilter[]
  /** Link ids of the levels of spiciness. */
  hotLevelFoodList: string[]

  bannerImgUrls: MenuBanner[]
  topBanner: MenuBanner[]
  bannerJump: BannerJump
  dinnerSkin: DinnerSkin

  /** Each asks a page to open its cart. */
  autoOpenCartFlag: boolean
  isSearchOpenCartFlag: boolean
  cartOpened: boolean

  aiMenuFood: TableMenuItem | null
  aiMenuConfig: AiMenuConfig | null
  aiMenuShow: boolean
  /** By link id: what goes well with the product and is listed below it. */
  menuFoodList: Record<string, TableMenuItem[] | undefined>

  /** What the diner bought before: link ids, and the class that they are shown as. Rises with each showing. */
  menuFlag: number
  bought: string[]
  regularOrderInfo: MenuSection | null

  /** Link ids of what turned out to be sold out after the menu was loaded. */
  outOfStock: string[]
  selloutList: string[]
  useNotCouponList: { showName: string; quantity: number; dec: string }[]

  childrenClass: ClassSelection | null
  /** Classes that are folded after some of their secondary classes; the first element: it is closed now. */
  openRnMore: Record<string, [closed: boolean] | undefined>
  /** Link ids of the products with a taller card. */
  menuHeightArr: string[]

  singleStandardFood: OpenedFood | null
  beans: Bean | null
  /** The offer in which the diner is picking a gift. */
  chooseGiftPopData: ChosenGiftOffer | null

  // Only callers outside read what follows.
  /** The same classes. */
  openMore: Record<string, boolean | undefined>
  doubleData: DoublePizza
  mutipleDetail: OpenedMeal | null
  /** What the diner bought before, as the service said it. */
  regularReslut: RegularOrder | null
  saveOrderTip: unknown
  bogoState: unknown
  priceAnimate: unknown
  pzState: unknown
  /** By class id. */
  sellObjClass: Record<string, unknown>
  sellObjClassLinkArr: Record<string, string[]>
  eventDetails: unknown
  preConfig: unknown
  /** The bar of tags is to go back to all dishes. */
  tagFlag: boolean
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    menu: TableMenuState
  }
}

const initialState: TableMenuState = {
  menuVersion: 0,
  loading: 'waiting',
  menuPreFlag: false,
  selectedFoodList: [],
  tagServer: {},
  tagsNumber: ['0'],
  tagList: [],
  hotLevelFoodList: [],
  bannerImgUrls: [],
  topBanner: [],
  bannerJump: {},
  dinnerSkin: {},
  autoOpenCartFlag: false,
  isSearchOpenCartFlag: false,
  cartOpened: false,
  aiMenuFood: null,
  aiMenuConfig: null,
  aiMenuShow: false,
  menuFoodList: {},
  menuFlag: 0,
  bought: [],
  regularOrderInfo: null,
  outOfStock: [],
  selloutList: [],
  useNotCouponList: [],
  childrenClass: null,
  openMore: {},
  openRnMore: {},
  menuHeightArr: [],
  singleStandardFood: null,
  doubleData: { status: false },
  mutipleDetail: null,
  regularReslut: null,
  saveOrderTip: {},
  bogoState: {},
  priceAnimate: {},
  pzState: {},
  sellObjClass: {},
  sellObjClassLinkArr: {},
  eventDetails: {},
  preConfig: {},
  tagFlag: false,
  beans: null,
  chooseGiftPopData: null,
}

export const menuActions = tableSlice({
  name: 'MENU',
  published: 'Menu',
  initialState,
  types: {
    /** A loaded menu, or several fields that change together. */
    UPDATE_MENU: (_state: TableMenuState, fields: Partial<TableMenuState>) => fields,
    UPDATE_SELECTED_FOOD_LIST: 'selectedFoodList',
    UPDATE_TAGSNUMBER: 'tagsNumber',
    UPDATE_TAG_LIST: 'tagList',
    UPDATE_TAG_FLAG: 'tagFlag',
    UPDATE_BANNER_IMG_URLS: 'bannerImgUrls',
    UPDATE_TOP_BANNER: 'topBanner',
    UPDATE_BANNER_JUMP: 'bannerJump',
    UPDATE_DINNER_SKIN: 'dinnerSkin',
    UPDATE_AUTO_OPEN_CART_FLAG: 'autoOpenCartFlag',
    UPDATE_SEARCH_OPEN_CART_FLAG: 'isSearchOpenCartFlag',
    UPDATE_CART_OPENED: 'cartOpened',
    UPDATE_AI_MENU_FOOD: 'aiMenuFood',
    UPDATE_MENU_FOOD_LIST: 'menuFoodList',
    UPDATE_MENU_FLAG: 'menuFlag',
    UPDATE_BOUGHT: 'bought',
    UPDATE_REGULAR_RESLUT: 'regularReslut',
    UPDATE_REGULAR_ORDER_INFO: 'regularOrderInfo',
    UPDATE_OUT_OF_STOCK: 'outOfStock',
    UPDATE_SELLOUT_LIST: 'selloutList',
    UPDATE_USE_NOT_COUPON_LIST: 'useNotCouponList',
    UPDATE_CHILDREN_CLASS: 'childrenClass',
    UPDATE_RN_OPEN_MORE: 'openRnMore',
    UPDATE_BEANS: 'beans',
    UPDATE_CHOOSE_GIFT_POP_DATA: 'chooseGiftPopData',
    /** Opens the sheet for sizes and condiments; null closes it. */
    SHOW_SINGLE_TOAST: 'singleStandardFood',
    OPEN_MUTIPLE_DETAIL: 'mutipleDetail',
    OPEN_DOUBLE_PZ: 'doubleData',
    CLOSE_DOUBLE_PZ: () => ({ doubleData: { status: false } }),
  },
  kept: ['dinnerSkin'],
  ofDiner: ['bought', 'regularReslut', 'regularOrderInfo', 'aiMenuFood'],
})

export const menuState = () => store.getState().menu
