import { type Action, createSlice } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { OrderPointsActivity } from '@/qv/common-components/advanced/order-points-activity/orderPointsActivityUtils'
import type { OrderExclusiveGiftData } from '@/qv/common-components/business/benefit/orderExclusiveGiftModel'
import type { SecondCoupon } from '@/qv/orderDetails/model/converters'
import type { OrderContext } from '@/qv/orderDetails/model/status/orderStatus'
import type { FoodLine, OrderDetailView } from '@/qv/orderDetails/model/view'
import type { RedPacket } from '@/qv/orderDetails/wire/activities'
import type { AfterSalesRecord } from '@/qv/orderDetails/wire/afterSales'
import type { OrderPageContent } from '@/qv/orderDetails/wire/content'

export interface OrderAlert {
  title: string
  desc?: string
  descArr?: { text: string; color?: string }[]
  cancelText?: string
  /** With it the alert has two buttons. */
  confirmText?: string
  /** The cancel button is the highlighted one. */
  cancelTextRed?: boolean
  /** A last line that ends in a link. */
  link?: { lead: string; text: string; onPress(): void }
  showClose?: boolean
  /** For the close mark and the customer's way back. */
  onDismiss?(close: () => void): void
  onCancel?(close: () => void): void
  onConfirm?(close: () => void): void
}

export interface CmsData extends OrderPageContent {
  appVipX?: unknown
  appCouponTag?: string
  appearanceConfigDC?: object
  dinnerSkinPro?: object
  qvOrderDetailNewsSubscriptio?: object
}

export interface OrderDetailState extends Partial<OrderDetailView>, Omit<OrderContext, 'currentType'> {
  cmsData: CmsData
  /** It has come, or is not waited for any longer. */
  isContentSettled?: boolean
  brandColorConfig?: OrderPageContent['brandColorConfig']
  user: { isLogined: boolean; token?: string; userCode?: string }
  userLevel?: number
  alert?: OrderAlert
  /** What the cashier reminds of when it is left: the version that the customer has of an experiment. */
  exitVersion?: string
  /** The order has been changed during this visit. */
  isSaving: boolean
  /** The dishes as they can be given back, once the service has been asked. */
  refundLines: FoodLine[]
  /** What goes back with all of them. */
  wholeRefundAmount?: number
  complaintHistoryData: AfterSalesRecord[]
  /** Absent until it is known whether the store has any. */
  storeImageArray?: string[]

  vGoldAmount?: number
  drActivity?: { rewardStatus: number | string; campaignName?: string; rewardText: string }
  lightTakeActivity?: { campaignName: string; rule?: string }
  redPacket?: RedPacket
  swiperCouponList: SecondCoupon[]
  orderExclusiveGift?: OrderExclusiveGiftData
  orderPointsActivity?: OrderPointsActivity
  showFishingPlan: boolean
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    order_detail: OrderDetailState
  }
}

const initialState: OrderDetailState = {
  nowTime: 0,
  cmsData: {},
  user: { isLogined: false },
  isSaving: false,
  refundLines: [],
  complaintHistoryData: [],
  swiperCouponList: [],
  showFishingPlan: false,
}

const slice = createSlice({
  name: 'ORDER_DETAIL',
  initialState,
  reducers: {
    UPDATE_ORDER_DETAIL_DATA(draft, { payload }: Action<Partial<OrderDetailState>>) {
      Object.assign(draft, payload)
    },
    RESET_ORDER_DETAIL_DATA(draft) {
      for (const field of Object.keys(draft)) Reflect.deleteProperty(draft, field)
      Object.assign(draft, initialState)
    },
  },
})

store.injectReducer({ order_detail: slice.reducer })

export const orderDetail = (): OrderDetailState => store.getState().order_detail

export function doUpdateOrderDetailData(fields: Partial<OrderDetailState>) {
  store.dispatch(slice.actions.UPDATE_ORDER_DETAIL_DATA(fields))
}

export function doResetOrderDetailData() {
  store.dispatch(slice.actions.RESET_ORDER_DETAIL_DATA())
}

export const doShowAlert = (alert: OrderAlert) => doUpdateOrderDetailData({ alert })
export const doHideAlert = () => doUpdateOrderDetailData({ alert: undefined })
