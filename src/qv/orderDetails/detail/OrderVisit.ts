import type { CashierResult } from '@/common/cashier/params'
import { ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { isEnterpriseOrder } from '@/qv/orderDetails/model/isEnterpriseOrder'
import { isUnpaid, PAGE_KEYS } from '@/qv/orderDetails/model/status/keys'
import { orderDetailSlots } from '@/qv/orderDetails/service/slots'
import { DataControl, type RouteParams } from '@/qv/orderDetails/state/DataControl'
import { followGifts } from '@/qv/orderDetails/state/exclusiveGift'
import { closeOrderDetail, loadOrderDetail, openOrderDetail } from '@/qv/orderDetails/state/loading'
import { dispatchCashierSuccess } from '@/qv/orderDetails/state/paymentCheck'
import { doUpdateOrderDetailData, orderDetail } from '@/qv/orderDetails/state/slice'
import { orderDetailTracker, orderStatusTracker } from '@/qv/orderDetails/tracking'
import { OPENER, onPayOrder } from './actions/pay'

/** What the order is given to hear of a payment before it is asked. */
const timeToHear = 1000

/** Several order pages may lie in the stack, but the state holds one order: that of this visit. */
let current: OrderVisit | undefined

/** Those of all order pages in the stack, the uppermost last. */
const visits = new Set<OrderVisit>()

export const liesOnOrder = () => visits.size > 0

/** For a form that is seen again when the page of another order has gone from above it. */
export function bringOrderBack() {
  if (!current) void [...visits].at(-1)?.show()
}

function kxSdkEvent() {
  const { orderItemsData: order, orderInfo, orderStatus, user } = orderDetail()
  const type = DataControl.getCurrentType()
  const position = type === ORDER_TYPE.TAKEOUT ? orderDetailSlots.getCustomerPosition() : undefined
  const params = {
    orderid: DataControl.getValue('orderId'),
    payment: orderInfo?.payment ?? '',
    usercode: user.userCode ?? '',
    orderstatus: orderStatus?.name ?? '异常状态',
    ...(type === ORDER_TYPE.TAKEOUT && {
      userLng: String(position?.longitude ?? ''),
      userLat: String(position?.latitude ?? ''),
    }),
    ...(type === ORDER_TYPE.TABLE && {
      orderid: order?.orderNo || DataControl.getValue('digitalParams').orderNumber,
      type: order?.postFlag === 0 ? 'before' : 'after',
    }),
  }
  orderDetailTracker.onEvent('orderdetails_page', { eventType: 'onPageEvent', params })
}

function offerFishingPlan() {
  const { user, orderItemsData: order } = orderDetail()
  if (user.isLogined && order && !isEnterpriseOrder(order)) doUpdateOrderDetailData({ showFishingPlan: true })
}

/** The life of one order page, from being opened to being left. */
export class OrderVisit {
  private hasArrived = false
  private paymentCheck?: ReturnType<typeof setTimeout>
  private readonly params: RouteParams

  constructor(params: RouteParams) {
    this.params = params
  }

  readonly isCurrent = () => current === this

  readonly show = async () => {
    visits.add(this)
    if (this.isCurrent()) {
      followGifts()
      return void loadOrderDetail({ silent: true })
    }
    current = this
    await openOrderDetail(this.params)
    const isLoginOver = orderDetail().orderStatus?.key === PAGE_KEYS.LOGIN_OVER
    if (!this.isCurrent() || this.hasArrived || isLoginOver) return
    this.hasArrived = true
    this.arrive()
  }

  private arrive() {
    orderStatusTracker.init()
    kxSdkEvent()
    if (DataControl.getValue('from') === '1' || DataControl.getValue('isFreeOrder')) {
      this.paymentCheck = setTimeout(() => this.isCurrent() && dispatchCashierSuccess(), timeToHear)
      orderStatusTracker.onEvent('finisheddetails_page_load', { orderid: DataControl.getValue('orderId') })
      offerFishingPlan()
    } else if (DataControl.getValue('isGoPay') && isUnpaid(orderDetail().orderStatus?.key)) onPayOrder()
  }

  readonly paySuccess = async (result?: CashierResult) => {
    if (!this.isCurrent() || result?.opener !== OPENER) return
    await dispatchCashierSuccess()
    if (!this.isCurrent()) return
    offerFishingPlan()
    kxSdkEvent()
  }

  leave() {
    visits.delete(this)
    clearTimeout(this.paymentCheck)
    if (!this.isCurrent()) return
    current = undefined
    closeOrderDetail()
  }
}
