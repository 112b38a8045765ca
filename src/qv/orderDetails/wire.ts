import type { PointProgress } from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import type { ClaimEntry, SuperBannerData } from '@/qv/common-components/business/benefit/superBanner'
import type { TotalDiscountInfo, WireCartLine } from '@/qv/ordering/wire/cart'

/** What the order service and the app say to each other. Amounts are fen unless a field says otherwise. */

/** Refusals that the app answers in a way of its own; of all others it shows the message. */
export const ORDER_REFUSAL = {
  LOGIN_OVER: 151110830,
  LOGIN_ELSEWHERE: 151110831,
  /** The order has moved on, or was changed once already. */
  NOT_MODIFIABLE: 151150600,
  OUT_OF_RANGE: 151150601,
} as const

/** The reply's fields that travel encrypted. */
export const personalFields = [
  'ilinkman',
  'phone',
  'address2',
  'supplementAddress',
  'addressDescription',
  'riderInfo.riderPhone',
]

/** A topping, an ingredient or a wish. */
export interface LineExtra {
  nameCN: string
  showName?: string
  quantity: number
  defaultQty?: number
  /** 8: an ingredient of the recipe, which a negative quantity takes off. */
  platType?: number
  itemUnitPrice?: number
  netSalePrice?: number
}

export interface OrderLine {
  id: string
  /** What the kitchen's records call the line. */
  sequenceId?: string
  /** A dish when absent. */
  lineKind?: WireCartLine['lineKind'] | 'pay'
  linkId: string
  nameCN: string
  /** Of a payment: its transaction number. */
  nameEN?: string
  imageName?: string
  /** Of a set meal's component: in one meal. */
  quantity: number
  /** YUAN, of one piece: before reductions, and what is charged. */
  price: number
  realPrice: number
  /** Of one piece of a super meal deal's component. */
  itemUnitPrice?: number
  netSalePrice?: number

  sizeName?: string
  baseName?: string
  size?: { descCn?: string }
  base?: { descCn?: string }
  /** "name|||value" with commas between. */
  specifications?: string
  /** "key:value" with commas between. */
  specialRequirement?: string
  /** JSON: a list of texts. */
  itemDesc?: string
  /** JSON: with `judgeDiy` "1" the condiments' quantities are differences from the recipe. */
  frontExtend?: string
  mealFlag?: boolean
  itemType?: number
  saleMode?: number
  mealItems?: OrderLine[]
  condimentItems?: LineExtra[]
  modifyItems?: LineExtra[]
  toppingItems?: LineExtra[]

  promotionType?: number
  promotionCode?: string
  promotionSign?: string
  promotionICParent?: number
  promotionExtraInfo?: string
  couponCode?: string
  discountGuid?: string | number
  discountRelFlag?: number
  relationId?: string
  specialProductFlag?: string
  isPlacedItem?: boolean
  primeCardName?: string
  primeFoodFlag?: number
  specialFlag?: boolean
  activityType?: string
  offerTypeId?: number
  labelType?: string
  ocLabelType?: string
  allowDiscount?: string

  categoryType?: string
  basicCategory?: string
  /** "0" to "5" for a pizza, to "2" for any other dish. */
  aiStepNo?: string
  aiItemTime?: string
  aiItemDesc?: string
  /** When the till took it, as 14 digits. */
  posItemTime?: string

  /** How many were refunded; -1 when it cannot be. */
  refundQuantity?: number
}

export interface UsedPromotion {
  discountGuid: string | number
  promotionMarkers?: string[]
  discountCategory?: string
  couponCode?: string
  /** `extend` is a record or its JSON text. */
  useCouponInfo?: { couponCode?: string; extend?: unknown }
}

export interface RefundInfo {
  refundNo: string
  /** 1 and 2 under way, 3 refused, 4 decided. */
  refundStatus: number
  /** "1": the restaurant agreed. */
  restaurantConfirmResultCode?: string
  refundAmount: number
  reason: string
  /** Where the money goes, in the customer's words. */
  refundChannel: string
  products: { id: string; nameCN: string; imageName?: string; quantity: number }[]
  /** Those that are reached have a time. */
  steps: { title: string; desc: string; time?: number }[]
}

export interface RiderInfo {
  riderId: string
  riderName?: string
  riderPhone: string
  /** Longitude and latitude. */
  xy: [number | string, number | string]
  /** Metres to the customer. */
  distance?: number
}

export interface DayPart {
  dayPartName: string
  /** "hh:mm" */
  startTimeWithDayPart: string
  endTimeWithDayPart: string
}

export interface OrderRecord {
  orderId: string
  status: number | string
  statusHistory?: { status: number | string; updateDate: number }[]
  storeCode: string
  /** The store's type. */
  stype?: string
  storeName?: string
  storeAddress?: string
  storePhone?: string
  store?: { storename?: string; storeName?: string; address?: string; storeTypeCode?: string }
  store_x?: number | string
  store_y?: number | string
  gbCityCode?: string
  channelId?: string
  channelName?: string
  /** The member who ordered. */
  crmId?: string
  usercode?: string
  /** The progress is not to be shown. */
  orderHideNode?: boolean

  items: OrderLine[]
  itemCount: number
  usedPromotions?: UsedPromotion[]
  totalDiscountInfo?: TotalDiscountInfo
  totalFee: number
  donation?: number
  /** Only of an order that came through a benefits platform: its business line, and who the customer is there. */
  businessApp?: string
  openId?: string
  payType?: number
  transactionNum?: string
  /** Until when it can be paid. */
  orderExpireTime?: number
  /** A payment has been started and its outcome is open. */
  paying?: boolean

  orderDate: number
  orderTime: number
  booking?: boolean
  bookingDate?: number
  promiseTime?: number
  promiseTimeFrom?: number
  promiseTimeTo?: number
  estimatedPickupTime?: number
  pickUpTime?: number
  completeTime?: number
  /** It came later than promised. */
  orderTimeoutFlag?: boolean
  timeoutType?: string
  lightTakeType?: string

  /** 1 delivery, 2 carry-out, 3 at the table. */
  orderType?: number
  /** 2: handed over at the counter, unpacked. */
  packType?: number
  posOrderNumber?: string
  /** The customer has said to be at the store. */
  arrived?: boolean
  /** With it a friend can look at the order and pick it up. */
  friendTakeCode?: string
  iremark?: string
  dinnerwareComment?: string
  /** Contact or address have been changed, which can be done once. */
  modified?: boolean
  cancelReason?: string

  ilinkman?: string
  /** 0 a man. */
  gender?: number
  phone?: string
  addressId?: string
  /** The street, the house number, and the two in one. */
  addressDescription?: string
  supplementAddress?: string
  address2?: string
  coordinate_x?: number | string
  coordinate_y?: number | string
  riderInfo?: RiderInfo
  /** The first entry holds the rider's safety statements, with "|" between them. */
  healthInfo?: { info: string }[]

  /** The order that is delivered together with this one. */
  relationOrderId?: string
  /** 1: more was added to this order; 2: this is the addition. */
  relationType?: number
  relationOrderInfo?: {
    orderDate: number
    itemCount: number
    items: { linkId: string; imageName?: string }[]
  }

  fullRefundInfo?: RefundInfo
  partialRefundInfo?: RefundInfo

  // Of a table order.
  id?: string
  orderNo?: string
  seatNumber?: string
  /** 0: paid before it is made. */
  postFlag?: number
  posOrderType?: number
  orderPaymentModes?: { payChannelName: string; transactionNo: string }[]
}

export type AiRule = 'integrity' | 'cheeseColor' | 'cakeColor' | 'distribute'

export interface MakingStep {
  /** "0" ordered, "1" to "4" the making, "5" finished. */
  stepNo: string
  step: string
  /** "YYYY-MM-DD hh:mm:ss" */
  stepTime?: string
  photoUrl?: string
  aiComment?: string
  isQualified?: string
  ruleName?: Partial<Record<AiRule, string>>
  ruleEvaluation?: Partial<Record<AiRule, string>>
}

/** One pizza in the kitchen. */
export interface PizzaRecord {
  linkId: string
  sequnceID?: string
  sequnceBakID?: string
  /** When it should be ready; "0" when nobody knows. */
  itemTime?: string
  status: MakingStep[]
}

export interface ItemStatusData {
  itemData?: PizzaRecord[]
}

export interface AppealStatus {
  /** "0" being handled, "1" and "99" passed, "2" rejected. */
  messageState: string
  createTime?: string
  updateTime?: string
}

export interface RewardTask {
  /** 3: the reward has been given. */
  rewardStatus: number | string
  taskDetail?: { textMessage?: string; campaignTag?: number }
}

interface AroundOrder {
  /** The kitchen's records could not be read. */
  aiHystrix?: boolean
  orderAIList?: ItemStatusData
  aiByStore?: boolean
  appealStatus?: AppealStatus
  completeTaskRes?: RewardTask
  questionInfo?: { evaluationLink?: string }
  /** Of the customer who asks. */
  memberLevel?: number
}

/** A table order stands under `order`; any other is the reply itself. */
export type OrderReply = AroundOrder & ((OrderRecord & { order?: undefined }) | { order: OrderRecord })

export interface SosQueue {
  /** Orders that are made before this one. */
  queueCount: number
  /** Above 0 when the kitchen can tell how long it takes: `timeDiff` minutes. */
  sosTime: number
  timeDiff: number | string
}

export interface CancelReason {
  code: string
  text: string
}

export interface ButtonConfig {
  /** Region A, then region B; "name:1" is highlighted. */
  [statusKey: number]: { icons?: [string[], string[]] } | undefined
  btnNameMap?: Record<string, string>
  choiceTip?: string
}

export interface AppendOrderConfig {
  /** Minutes. */
  timeLimit?: string
  storeCodes?: string
  /** "0" all stores, "1" those in `storeCodes`, anything else none. */
  storeSwitch?: string
}

/** What the brand's editors set for the order page. */
export interface OrderPageContent {
  testAISwitch?: { qvAiTest?: boolean }[]
  reachStore?: { qvReachStore?: boolean }[]
  cancelOrder?: { qvCancelOrder?: boolean }[]
  refundSwitch?: { refund_switch?: boolean }[]
  complaintSwitch?: { complaintHistorySwitch?: boolean }[]
  orderDetailAppeal?: { isShowAppeal?: boolean }[]
  orderDetailBottomBtn?: { orderDetailBottomBtn?: ButtonConfig }[]
  orderDetailCUSLink?: { orderDetailCUSLink?: Record<string, string> }[]
  detailCommonConfig?: { detailCommonConfig?: { systemNumberSupportStype?: string[] } }[]
  appendOrderConfig?: AppendOrderConfig
  /** JSON: a list of {q: the kind of order, a: the prefix of its pictures}. */
  picDomainOrderDetail?: { value: string }
  donationicon?: { title?: string; value?: { path?: string } }
  /** The small print at the end of the page; a part in square brackets leads to `h5`. */
  orderDetailTips?: { title?: string; largeText?: string; action?: { body?: { h5?: string } } }[]
  refundRule?: string
  refundReasons?: CancelReason[]
  appealReasons?: CancelReason[]
  brandColorConfig?: { color1: string; storeType: string[] }[]
}

export interface OtherContent {
  qvComConfig: { appSubX?: { appSubXIcon?: unknown }[] }
  qvInitialData: { qvCommonData?: { appCouponTag?: string }[] }
  appearanceConfigDC: object
  dinnerSkinPro: object
}

export interface ModifyFields {
  linkman: string
  phone: string
  remark: string
  dinnerwareComment: string
  streetName?: string
  address1?: string
  address2?: string
  houseNumber?: string
  latitude?: number | string
  longitude?: number | string
}

export interface RefundRequest {
  cancelReason: string
  cancelReasonCode: string
  refundType: string
  refundProducts: { id: string; quantity: number }[]
}

export interface Refundable {
  id: string
  confirmQuantity: number
  /** What one piece brings back: its price less its share of the order's discounts. */
  refundPrice?: number
}

export interface AfterSalesRecord {
  key: 'complaint' | 'refund' | 'replenish'
  title: string
  stateText: string
  content: string
  /** The restaurant's answer. */
  reply?: string
  refund?: RefundInfo
  createTime: number
  updateTime: number
}

export interface RedPacket {
  showModule: boolean
  data?: { body?: { id: string; title: string; description: string; icon: string } }
}

export interface CampaignCoupon {
  redeemCode?: string
  activityId?: string
  couponName?: string
  couponImage?: string
  hintMessage?: string
  /** The customer has it already. */
  received?: boolean
}

export interface SecondCouponReply {
  dataList?: {
    campaignCode?: string
    hitRuleName?: string
    data?: {
      eventModel?: string | number
      eventType?: string
      couponList?: CampaignCoupon[]
      displayImageUrl?: string
      obtainMessage?: string
    }
  }[]
  aiDataList?: { campaignCode?: string; data?: { eventModel?: string | number; result?: CampaignCoupon } }[]
}

interface OfOrder {
  orderId: string
  storeCode?: string
  businessApp?: string
}

interface Call<Params, Data> {
  params: Params
  data: Data
}

type Done = { success: boolean }
type Place = { gbCityCode: string; storeCode?: string }

/** By path. Others enter theirs with `declare module '@/qv/orderDetails/wire'`. */
export interface OrderCalls {
  '/cashier/order/getOrderDetail': Call<
    OfOrder & { queryAppealStatusFlag?: number; isFinalStatus: boolean; encrypted: boolean },
    OrderReply
  >
  '/order/getOrderDetailByFriend': Call<OfOrder & { friendTakeCode: string }, OrderReply>
  '/order/queryItemStatus': Call<OfOrder, { data: ItemStatusData }>
  '/order/querySosQueue': Call<OfOrder, SosQueue>
  '/order/getDeliveryApproximateTime': Call<
    OfOrder & { orderTime: number; promiseTime?: number },
    { estimateDeliveryTime: number; estimateDeliveryTimeFrom?: number; estimateDeliveryTimeTo?: number }
  >
  '/order/getRiderPosition': Call<
    OfOrder,
    { data?: { riderId: string; riderPhone: string; lat: number; lng: number } }
  >
  '/order/arriveStore': Call<OfOrder, Done>
  '/cashier/order/updateOrderFinish': Call<OfOrder, Done>
  '/order/updateOrder': Call<OfOrder & ModifyFields, Done>

  '/order/queryCancelReasons': Call<OfOrder, CancelReason[]>
  '/cashier/order/cancel': Call<OfOrder & { cancelReasonCode?: string; cancelReason?: string }, Done>
  '/cashier/order/verifyOrderPostVoid': Call<
    OfOrder & { orderItems: { id: string; linkId: string; linkName: string; applyQuantity: number }[] },
    /** `wholeAmount` goes back with the last dish: fees and cards are in it. */
    { orderItems: Refundable[]; wholeAmount?: number }
  >
  '/cashier/order/refund': Call<OfOrder & RefundRequest, Done>
  '/order/appeal': Call<OfOrder & { reason: string }, Done>
  '/order/complain': Call<OfOrder & { content: string; replenish?: boolean }, Done>
  '/order/getComplaintHistory': Call<OfOrder, { complaint: AfterSalesRecord[] }>

  '/store/getStoreByCode': Call<{ storeCode: string }, { data: { dayParts?: DayPart[] }[] }>
  '/store/getStoreData': Call<
    { storeCode: string },
    { storePic?: Partial<Record<'storeEnvirPic' | 'storeSelfPic' | 'storeBuzAreaPic', string[]>> }
  >
  '/cms/getCustomCms': Call<
    Place,
    { orderdetail?: { data?: OrderPageContent }; qvOrderDetailNewsSubscriptio?: { data?: object } }
  >
  '/cms/getOthersAdConfig': Call<Place & { key: keyof OtherContent }, OtherContent[keyof OtherContent]>

  '/vgold/getAmount': Call<OfOrder & { unpaid: boolean }, { amount: string }>
  '/activity/pointProgress': Call<{ orderId: string }, PointProgress>
  '/activity/superBanner': Call<OfOrder & { channelId: string }, SuperBannerData>
  '/activity/superBanner/claim': Call<
    OfOrder & { displayCodes: string[]; channelId?: string },
    { couponList: ClaimEntry[] }
  >
  '/activity/queryCouponRule': Call<{ activityId: string; channelId?: string }, { activityDesc: string }>
  '/activity/getDrActivityStatus': Call<
    OfOrder & {
      storeType?: string
      orderStatus: number | string
      totalAmount: number
      orderTotal: number
      onlineType: string
      orderItem: { linkId: string; quantity: number; labelType?: string }[]
    },
    RewardTask[]
  >
  '/activity/getLightTakeActivity': Call<
    OfOrder & { storeType?: string; timeoutType?: string },
    { textMessage: string; rule?: string }[]
  >
  '/activity/getRedPacket': Call<OfOrder & { redPacketType: string }, RedPacket>
  '/activity/querySecondCoupon': Call<OfOrder, SecondCouponReply>
  '/activity/receiveSecondCoupon': Call<OfOrder & { activityId?: string; redeemCode?: string }, Done>
}

export type OrderPath = keyof OrderCalls
export type ParamsOf<Path extends OrderPath> = OrderCalls[Path]['params']
export type DataOf<Path extends OrderPath> = OrderCalls[Path]['data']

export interface OrderServiceReply<Data> {
  data: Data
  /** The server's time. */
  timestamp: number
  code?: number
  errCode?: number | string
  errMsg?: string
}
