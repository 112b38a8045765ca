import type { LatLng } from '@/platform/geo'
import type { OrderReply } from '@/qv/orderDetails/wire/calls'
import type { MakingStep } from '@/qv/orderDetails/wire/kitchen'
import type { OrderLine } from '@/qv/orderDetails/wire/lines'
import type { OrderRecord, RiderInfo } from '@/qv/orderDetails/wire/order'
import type { TotalDiscountInfo } from '@/qv/ordering/wire/cart'
import type { DiscountGroups } from '@/qv/ordering-shared/discountGroups'
import type { ButtonKey } from './constants'

/** An order as its page shows it. All amounts are fen. */

export interface AiReport extends MakingStep {
  /** "YYYY-MM-DD hh:mm" */
  reportTime: string
  aiComment: string
  /** There is no photo. */
  emptyReport: boolean
  linkId: string
  sequnceID: string
  sequnceBakID?: string
  productName: string
  condimentsDesc: string
  tips: { name: string; evaluation: string }[]
  currentStep?: number
  keyIndex?: number
}

/** Where one pizza stands. */
export interface PizzaProgress {
  /** Absent while the kitchen has no record of it. */
  keyIndex?: number
  imageUrl: string
  photoUrl: string
  name: string
  desc: string
  /** 0 ordered, 1 to 4 the making, 5 finished. */
  currentStep: number
  aiComment: string
  linkId: string
  sequnceID?: string
  sequnceBakID?: string | null
  itemTime: string
  /** With `stepTime` as "hh:mm". */
  status: MakingStep[]
}

export interface CardTag {
  /** "1" 惠, "2" 券, "3" 卡, "4" a benefit dish, "5" a surprise, "6" 赠. */
  cardType?: string
  cardText?: string
}

export interface FoodLine extends Omit<OrderLine, 'mealItems'>, CardTag {
  /** FEN, of one piece. */
  price: number
  realPrice: number
  imageUrl: string
  specText: string
  /** A set meal's components, with their quantities in one meal. */
  subItems: FoodLine[]
  /** Gifts and coupons that came with it. */
  freeItems: FoodLine[]
  sortedNumKey?: number
  isCoupon?: boolean
  isFreeItem?: boolean
  preferential_type?: 'present_coupon'
  hasSuperComboPromotion?: boolean
  _isSuperMealdeal?: boolean
  primeTag?: string
  /** It carries the tag `cmsData.appCouponTag`. */
  appCoupon?: boolean
  /** "已退", "部分退"… */
  refundDescribe?: string | null

  currentStepName?: string | null
  itemStatusDesc?: string
  digitalPizzaStatusData?: { itemData: PizzaProgress[] } | null
  pizzaAIReportList?: AiReport[]

  /** After the check for a refund: how many can still be given back, and what each brings. */
  confirmQuantity?: number
  refundPrice?: number
  bogo_meal_coupon?: boolean
}

export interface FormattedItems {
  normalArr: FoodLine[]
  /** Packing, delivery and the donation. */
  feeArr: FoodLine[]
  /** Amounts off the whole order; their `realPrice` is negative. */
  discountArr: FoodLine[]
  payInfoArr: FoodLine[]
  totalDiscountInfo: Partial<Pick<TotalDiscountInfo, 'totalDiscountAmount'>> &
    DiscountGroups<TotalDiscountInfo['discountInfoList'][number]>
  totalFee: number
}

export interface ProgressStep {
  key: number
  title: string
  aiKey?: string
  /** "hh:mm", once it is reached. */
  time?: string
}

export interface Progress {
  /** Empty for an order that is unpaid, cancelled, or whose progress is hidden. */
  stateList: ProgressStep[]
  /** The place in `stateList` of where the order stands. */
  currentStep: number
  /** All pizzas have passed their check, so there is a report to show. */
  isShowAITestView?: boolean
  pizzaAIReportList?: AiReport[]
}

export interface DeliveryTimeInfo {
  deliveryTime?: number
  /** 0 unless a span is promised. */
  deliveryTimeFrom?: number
  deliveryTimeTo?: number
  deliveryDeadline?: number
  isTimeout?: boolean
  /** Lateness is made up for with a reward. */
  isTimeoutReward?: boolean
}

export interface TakeoutTimeInfo {
  takeoutTime?: number
  showLightTakeIcon?: boolean
  isTimeout?: boolean
  isTimeoutReward?: boolean
  isFulfilledLightTake?: boolean
  isShowBigOrderText?: boolean
  /** No time can be told yet. */
  isShowTimeCalc?: boolean
}

/** What the form for changing an order starts with. */
export interface ModifyData {
  orderId: string
  storeCode: string
  stype?: string
  gbCityCode?: string
  linkman: string
  phone: string
  remark: string
  dinnerwareComment: string
  streetName?: string
  houseNumber?: string
  latitude?: number
  longitude?: number
}

export interface OrderStatus extends Partial<Progress>, DeliveryTimeInfo, TakeoutTimeInfo {
  /** Absent for a status that this version does not know. */
  key?: number
  name?: string
  title: string
  desc: string
  /** Milliseconds that were left at `nowTime`, and their end by the server's clock. */
  countDown?: number
  deadline?: number
  showRetryButton?: boolean
  /** The button that leads to the login. */
  signIn?: string
  /** The service has answered, but not with the order. */
  isRefused?: boolean
  /** Nothing is ordered yet: it is the cart of those at the table again. */
  isAtTable?: boolean
  /** The order moves on by itself, so it is worth asking again. */
  isUnderWay?: boolean

  orderId?: string
  icons?: ButtonKey[]
  /** What the after-sales button offers. */
  btnList?: ButtonKey[]
  /** A payment is running; another one is refused. */
  noCashierOpen?: boolean
  /** "cannot": the kitchen has begun. */
  cancelState?: 'can' | 'cannot'
  /** Until when more can be added, by the server's clock. */
  appendDeadline?: number
  modifyData?: ModifyData
  /** What the counter calls out. */
  pickupNumber?: string
  riderInfo?: RiderInfo
  isAITest?: boolean
  isHideOrderNode?: boolean
}

export interface OrderInfo {
  orderId: string
  orderNo: { name: string; value: string }[]
  orderDate: string
  payment: string
  packType?: string
  tableware?: string
  remark?: string
}

export interface MapData {
  showMap: boolean
  showRider: boolean
  customerPos: LatLng
  riderPos: LatLng
  storePos: LatLng
  mapCenter: LatLng
  storeName?: string
  distance: string
}

export interface OrderAddress {
  storeName?: string
  /** Of a delivery: where it goes. Of a carry-out order: where the store is. */
  storeAddress?: string
  orderType?: number
  userAddress?: string
  userName?: string
  userPhone?: string
  gender?: number
  longitude?: number
  latitude?: number
  seatNumber?: string
}

export interface OrderDetailView {
  data: OrderReply
  orderItemsData: OrderRecord
  formattedItems: FormattedItems
  orderStatus: OrderStatus
  orderInfo: OrderInfo
  mapData: MapData
  address: OrderAddress
  questionInfo: NonNullable<OrderReply['questionInfo']>
}
