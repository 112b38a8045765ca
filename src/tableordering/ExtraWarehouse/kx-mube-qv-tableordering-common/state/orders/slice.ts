import { tableSlice } from '@table/state/tableSlice'
import type { CardOffer, Diner, TableOrder } from '@table/wire/order'
import type { EarlierOrder, KitchenProgress, SettlementTask } from '@table/wire/orderCalls'
import type { LevelTip, OrderMoreTips } from '@table/wire/promotionCalls'
import { store } from '@/common/base-core/store/store'
import type { AiReport, PizzaProgress } from '@/qv/orderDetails/model/view'

/** News of a deskmate's doing, shown for a moment. */
export interface MateToast {
  id: string
  showIcon: boolean
  iconUrl: string
  message: string
  msgType: string
}

/** One piece of a placed line on its way through the kitchen. */
export interface ProductionEntry extends PizzaProgress {
  /** A member of a high level waits for it. */
  vip?: boolean
}

/** The part of a screen that shows such news. */
export type ToastPlace = 'menu' | 'cart' | 'confirmOrder' | 'settlement'

export interface CollectOrderTab {
  /** Compared as text with `collectOrderCurIndex`. */
  type: string
  typeName: string
  isLevelTab?: boolean
}

export interface OrdersState {
  /** The table's one order, as the server has sent it last; none before the table is joined. */
  order: TableOrder | null
  /** Ordering from a waiting area. */
  isPreOrdering: boolean
  /** The panel of suggestions is open over the cart. */
  selectOrderVisible: boolean
  multiPersonOrderingFlag: boolean
  multiPersonOrderingMessage: Partial<Record<ToastPlace, MateToast[]>>
  userList: Diner[]
  /** This phone's diner within the order. */
  orderUserId: string
  /** What is missing for the member's next level; an empty record shows nothing. */
  menuCartLevelTip: LevelTip
  collectOrderYellowTip: OrderMoreTips
  collectOrderCurIndex: number
  collectOrderTabList: CollectOrderTab[]

  /** The membership card offered to this diner, whether it and its agreement are ticked, and a reminder of that. */
  onSalePrime: CardOffer | null
  onlyBuyPrimeState: boolean
  agreementSelect: boolean
  selectArgee: boolean
  primeInfo: unknown

  /** How the kitchen gets on, by piece. */
  orderAiStatus: KitchenProgress | null
  productionProgress: ProductionEntry[]
  pizzaAiReportList: AiReport[]
  settlementTask: SettlementTask | null

  /** The layout of the menu's top, 1 to 4. */
  weaponType: number

  // Only callers outside read what follows.
  /** One answer about tips has come. */
  tipsLoaded: boolean
  collectOrderTabKeepShow: boolean
  primeActivity: boolean
  primeTipshow: boolean
  comPrimeTipshow: boolean
  notShowPrime: boolean
  showReTip: boolean
  reloadPrime: boolean
  progressFailed: boolean
  checkoutSuccess: boolean
  orderHasChange: boolean
  guideOrderState: unknown
  orderList: EarlierOrder[]
  floatingBarStatus: unknown
  /** In fen. */
  donation: number
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    orders: OrdersState
  }
}

const initialState: OrdersState = {
  order: null,
  isPreOrdering: false,
  selectOrderVisible: false,
  multiPersonOrderingFlag: false,
  multiPersonOrderingMessage: {},
  userList: [],
  orderUserId: '',
  menuCartLevelTip: {},
  collectOrderYellowTip: {},
  tipsLoaded: false,
  collectOrderCurIndex: 0,
  collectOrderTabList: [],
  collectOrderTabKeepShow: false,
  onSalePrime: null,
  onlyBuyPrimeState: false,
  agreementSelect: false,
  selectArgee: false,
  primeActivity: false,
  primeInfo: null,
  primeTipshow: false,
  comPrimeTipshow: false,
  notShowPrime: false,
  showReTip: false,
  reloadPrime: false,
  orderAiStatus: null,
  productionProgress: [],
  pizzaAiReportList: [],
  progressFailed: false,
  settlementTask: null,
  checkoutSuccess: false,
  orderHasChange: false,
  guideOrderState: null,
  orderList: [],
  floatingBarStatus: null,
  weaponType: 2,
  donation: 0,
}

/** Replies overtake each other: an older version of the order never replaces a newer one, nor does another order. */
function newest({ order }: OrdersState, next: Partial<TableOrder>): Partial<OrdersState> {
  if (!order || (next.orderId ?? order.orderId) !== order.orderId) return {}
  if ((next.orderSnapId ?? order.orderSnapId) < order.orderSnapId) return {}
  return { order: next as TableOrder }
}

export const orderActions = tableSlice({
  name: 'ORDERS',
  published: 'Orders',
  injected: 'Order',
  initialState,
  types: {
    /** The only way in which another order becomes the current one. */
    START_ORDER: 'order',
    TAKE_ORDER: (state: OrdersState, order: TableOrder) => newest(state, order),
    UPDATE_TIPS_ORDER: (state: OrdersState, order: TableOrder) => newest(state, order),
    /** Only some of the order's fields. */
    UPDATE_ORDER_SIMPLE: (state: OrdersState, fields: Partial<TableOrder>) => {
      const { order } = newest(state, fields)
      return order ? { order: { ...state.order, ...order } } : {}
    },
    UPDATE_IS_PRE_ORDERING: 'isPreOrdering',
    SHOW_SELECT_ORDER: 'selectOrderVisible',
    UPDATE_MULTI_PERSON_ORDERING_FLAG: 'multiPersonOrderingFlag',
    UPDATE_MULTI_PERSON_ORDERING_MESSAGE: 'multiPersonOrderingMessage',
    UPDATE_USER_LIST: 'userList',
    UPDATE_ORDER_USER_ID: 'orderUserId',
    UPDATE_MENU_CART_LEVEL_TIP: 'menuCartLevelTip',
    UPDATE_COLLECT_ORDER_YELLOW_TIP: 'collectOrderYellowTip',
    UPDATE_TIPS_LOADED: 'tipsLoaded',
    SET_COLLECT_ORDER_CUR_INDEX: 'collectOrderCurIndex',
    SET_COLLECT_ORDER_TAB_LIST: 'collectOrderTabList',
    UPDATE_ON_SALE_PRIME: 'onSalePrime',
    UPDATE_ONLY_BUY_PRIME_STATE: 'onlyBuyPrimeState',
    UPDATE_AGREEMENT_SELECT: 'agreementSelect',
    UPDATE_SELECT_ARGEE: 'selectArgee',
    UPDATE_PRIME_ACTIVITY: 'primeActivity',
    UPDATE_PRIME_INFO_BY: 'primeInfo',
    UPDATE_COM_PRIME_TIP_SHOW: 'comPrimeTipshow',
    UPDATE_ISRELOAD_PRIME: 'reloadPrime',
    UPDATE_ORDER_AI_STATUS: 'orderAiStatus',
    UPDATE_PRODUCTION_PROGRESS: 'productionProgress',
    UPDATE_PIZZA_AI_REPORT_LIST: 'pizzaAiReportList',
    UPDATE_PROGRESS_FAILED: 'progressFailed',
    UPDATE_SETTLEMENT_TASK: 'settlementTask',
    UPDATE_CHECKOUT_SUCCESS: 'checkoutSuccess',
    UPDATE_GUIDE_ORDER_STATE: 'guideOrderState',
    UPDATE_ORDER_LIST: 'orderList',
    UPDATE_WEAPON_TYPE: 'weaponType',
  },
  ofDiner: [
    'onSalePrime',
    'onlyBuyPrimeState',
    'agreementSelect',
    'selectArgee',
    'primeActivity',
    'primeInfo',
    'menuCartLevelTip',
    'settlementTask',
    'orderList',
  ],
})

export const ordersState = () => store.getState().orders

/** The table's order; none before the table is joined. */
export const tableOrder = () => ordersState().order

/** What the requests about the order name it by. */
export const orderId = () => tableOrder()?.orderId
