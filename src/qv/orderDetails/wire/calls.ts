import type { PointProgress } from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import type { ClaimEntry, SuperBannerData } from '@/qv/common-components/business/benefit/superBanner'
import type { RedPacket, RewardTask } from '@/qv/orderDetails/wire/activities'
import type {
  AfterSalesRecord,
  AppealStatus,
  CancelReason,
  Refundable,
  RefundRequest,
} from '@/qv/orderDetails/wire/afterSales'
import type { OrderPageContent, OtherContent } from '@/qv/orderDetails/wire/content'
import type { ItemStatusData, SosQueue } from '@/qv/orderDetails/wire/kitchen'
import type { ModifyFields, OrderRecord } from '@/qv/orderDetails/wire/order'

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

export interface DayPart {
  dayPartName: string
  /** "hh:mm" */
  startTimeWithDayPart: string
  endTimeWithDayPart: string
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

/** Its number, by which it is made once however often it is sent. */
type Change = OfOrder & { requestId: string }

type Place = { gbCityCode: string; storeCode?: string }

/** By path. Others enter theirs with `declare module '@/qv/orderDetails/wire/calls'`. */
export interface OrderCalls {
  '/cashier/order/getOrderDetail': Call<
    OfOrder & { queryAppealStatusFlag?: number; isFinalStatus: boolean; encrypted: boolean },
    OrderReply
  >
  '/order/getOrderDetailByFriend': Call<OfOrder & { friendTakeCode: string }, OrderReply>
  '/order/queryItemStatus': Call<OfOrder & { friendTakeCode?: string }, { data: ItemStatusData }>
  '/order/querySosQueue': Call<OfOrder & { friendTakeCode?: string }, SosQueue>
  '/order/getDeliveryApproximateTime': Call<
    OfOrder & { orderTime: number; promiseTime?: number },
    { estimateDeliveryTime: number; estimateDeliveryTimeFrom?: number; estimateDeliveryTimeTo?: number }
  >
  '/order/getRiderPosition': Call<
    OfOrder,
    { data?: { riderId: string; riderPhone: string; lat: number; lng: number } }
  >
  '/order/arriveStore': Call<Change, Done>
  '/cashier/order/updateOrderFinish': Call<Change, Done>
  '/order/updateOrder': Call<Change & ModifyFields, Done>

  '/order/queryCancelReasons': Call<OfOrder, CancelReason[]>
  '/cashier/order/cancel': Call<Change & { cancelReasonCode?: string; cancelReason?: string }, Done>
  '/cashier/order/verifyOrderPostVoid': Call<
    OfOrder & { orderItems: { id: string; linkId: string; linkName: string; applyQuantity: number }[] },
    /** `wholeAmount` goes back with the last dish: fees and cards are in it. */
    { orderItems: Refundable[]; wholeAmount?: number }
  >
  '/cashier/order/refund': Call<Change & RefundRequest, Done>
  '/order/appeal': Call<Change & { reason: string }, Done>
  '/order/complain': Call<Change & { content: string; replenish?: boolean }, Done>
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
