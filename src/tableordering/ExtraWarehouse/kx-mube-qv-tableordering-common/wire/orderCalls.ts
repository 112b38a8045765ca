import type { PizzaRecord } from '@/qv/orderDetails/wire/kitchen'
import type { TableOrder, TableOrderItem } from './order'
import type { Call, PageFlag } from './reply'

export interface JoinParams {
  storeCode: string
  tableId: string
  type?: string
  todayOrder?: string
  /** Whoever sits there already goes on with this order, and with no later one. */
  orderId?: string
  /** The order of whoever surely sits at its table still: the diner has said so, or has the menu in hand. */
  stillAt?: string
  /** Whether the dishes that were left there are a deskmate's. */
  joinsMates?: boolean
}

export interface JoinReply {
  order: TableOrder
  /** The order was opened in a waiting area. */
  isPreOrdering: boolean
  /** This diner has opened the order. */
  isTableLord: boolean
  orderUserId: string
  /** Where the order's changes are announced. Nobody can guess it. */
  topic: string
}

export interface BillReply {
  order: TableOrder
  transactionNum?: string
  /** In ms. */
  orderExpireTime?: number
}

interface SaveOrderParams {
  userCode?: string
  userKey?: string
  mergeExtendOrder?: PageFlag
  app_id?: string
  device_client_id?: string
  client_agent?: string
  /** "2" on iOS, else "1". */
  eventChannelType?: string
}

export interface KitchenProgress {
  /** False in a store that checks no quality. */
  aiByStore?: boolean
  itemData?: PizzaRecord[]
  orderFinishTime?: string
  orderCompleteTime?: string
}

/** What the diner could win by this order. */
export interface SettlementTask {
  isPromotionQualified?: 'isPromotionQualified' | 'isNotPromotionQualified'
  taskName?: string
  taskDesc?: string
  taskImg?: string
  /** In fen. */
  differenceAmount?: number
}

export interface EarlierOrder {
  id: string
  orderNo: string
  orderTime: number
  payMoney: number
  items: Pick<TableOrderItem, 'quantity' | 'imageUrl' | 'linkId'>[]
}

/** What became of an order that takes no more dishes, for the diner who asks. */
export interface OrderEnding {
  /** "forgotten" is what nobody has ever placed. The restaurant clears a table and settles what is open by hand. */
  how: 'paid' | 'cancelled' | 'expired' | 'forgotten' | 'cleared'
  /** The `userId` of whoever has paid it, where that is known. */
  paidBy?: string
  /** The diner's own dishes that are on no order. */
  leftOut?: string[]
  /** What had been paid and goes back, in fen. */
  refunded?: number
}

export type OrderProps =
  | { personNum: number; isNotChild?: '0' | '1' }
  | { portalSource: string; updateType: 'PORTALSOURCE' }
  | { isChooseTestDishes: boolean }

export interface OrderCalls {
  createOrderInfo: Call<JoinParams, JoinReply>
  /** Places the new lines with the kitchen. Where one pays first, the order waits for the payment. */
  saveOrder: Call<SaveOrderParams, BillReply>
  /** Closes the bill of a table that pays later. */
  mergeOrder: Call<{ userCode?: string; mergeExtendOrder?: PageFlag }, BillReply>
  /** Opens the order for more dishes. */
  rollbackOrderStatus: Call<
    { userCode?: string; userKey?: string; pay?: boolean | number; isToAddFood?: boolean | number },
    { order: TableOrder }
  >
  orderOneMore: Call<{ srcOrderId: string; srcOrderNo: string }, { items: TableOrderItem[] }>
  getOrderAiStatus: Call<{ orderTime: number }, KitchenProgress>
  getSettlementTask: Call<Record<string, unknown>, SettlementTask>
  countOrders: Call<{ storeCode: string; tableId: string }, number>
  getOrderStatus: Call<
    { finalStatus?: number; mergeCpos?: number },
    { iosStatus: number; posStatus: number; postFlag: number; ending?: OrderEnding }
  >
  updateOrderProps: Call<OrderProps, TableOrder>
  queryOrderHistory: Call<
    { userCode: string; startTime: string; endTime: string },
    { orderList: EarlierOrder[] }
  >
}
