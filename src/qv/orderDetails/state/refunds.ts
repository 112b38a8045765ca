import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { sleep } from '@/common/base-core/utilities/async'
import { oneAtATime } from '@/platform/oneAtATime'
import { AFTER_SALES_KEYS, ORDER_TYPE } from '@/qv/orderDetails/model/constants'
import { dishesOf } from '@/qv/orderDetails/model/lines/convertOrderItems'
import { hasRefundUnderWay } from '@/qv/orderDetails/model/refunds/afterSales'
import { getterFoodList, isBogoMeal, mergeOrderItems } from '@/qv/orderDetails/model/refunds/refundLines'
import { orderDetailTraits } from '@/qv/orderDetails/model/traits'
import { tellOfFailure } from '@/qv/orderDetails/service/executors'
import { OrderDetailApi } from '@/qv/orderDetails/service/OrderDetailApi'
import type { RefundRequest } from '@/qv/orderDetails/wire/afterSales'
import type { OrderRecord } from '@/qv/orderDetails/wire/order'
import { changeOrder, seeOrderChanges } from './changeOrder'
import { DataControl, thisOrder, thisPage, thisVisit } from './DataControl'
import { loadOrderDetail } from './loading'
import { doUpdateOrderDetailData, orderDetail } from './slice'

const BANK_VOUCHER = '11'
export const BY_PRODUCTS = '2'
/** How long the customer reads that the request is in. */
const timeToRead = 2000

const routeOf = (refundType: string) => ({
  ...thisOrder(),
  currentType: DataControl.getCurrentType(),
  refundType,
})
const detailsRoute = (refundType: string) => ({ ...routeOf(refundType), key: AFTER_SALES_KEYS.REFUND })

function obstacleOf({ items, donation }: OrderRecord): string | undefined {
  if (items.some(({ activityType }) => activityType === BANK_VOUCHER))
    return '订单使用了银行代金券暂不支持申请售后'
  if (donation) return '订单包含捐1元，暂不支持申请售后'
}

/** Without a number, the newest. */
export const openRefund = (refundNo?: string) =>
  nav.navigateTo(orderDetailTraits.refundDetailsPage, {
    ...detailsRoute(BY_PRODUCTS),
    ...(refundNo && { refundNo }),
  })

/** Asks what can still be given back, and opens the request with it; `whole`: with all of it chosen. */
export const verifyOrderPostVoid = oneAtATime(async ({ whole = false }: { whole?: boolean } = {}) => {
  const { orderItemsData: order, cmsData } = orderDetail()
  if (!order) return
  seeOrderChanges()
  const obstacle = obstacleOf(order)
  if (obstacle) return void oru.showToast(obstacle)

  const isStillHere = thisPage()
  const items = dishesOf(order, { cmsData, atTheTable: DataControl.getCurrentType() === ORDER_TYPE.TABLE })
  const orderItems = getterFoodList(items, { remove_meal_items: true }).map(
    ({ id, linkId, nameCN, quantity }) => ({
      id,
      linkId,
      linkName: nameCN,
      applyQuantity: quantity,
    }),
  )
  const reply = await OrderDetailApi.cashierVerifyOrderPostVoid({ ...thisOrder(), orderItems }).catch(
    () => null,
  )
  if (!isStillHere() || reply === undefined) return
  if (!reply) return void (await loadOrderDetail({ silent: true }))

  const refundLines = mergeOrderItems({ items, orderItems: reply.data.orderItems })
  const anyLeft = getterFoodList(refundLines, { remove_meal_items: true }).some(
    (line) => isBogoMeal(line) || (line.confirmQuantity && !line.isCoupon),
  )
  if (!anyLeft) return void oru.showToast('赠券已使用，暂不支持申请售后')
  doUpdateOrderDetailData({ refundLines, wholeRefundAmount: reply.data.wholeAmount })
  await nav.navigateTo(orderDetailTraits.refundRequestPage, {
    ...routeOf(BY_PRODUCTS),
    ...(whole && { whole: '1' }),
  })
})

const newestRefundNo = () => {
  const order = orderDetail().orderItemsData
  return (order?.fullRefundInfo ?? order?.partialRefundInfo)?.refundNo
}

/** Sends the request once; its details then take the place of the page that it was sent from. */
export const refund = oneAtATime(async (request: RefundRequest): Promise<boolean> => {
  const [isStillHere, isSameVisit] = [thisPage(), thisVisit()]
  const [before, details] = [newestRefundNo(), detailsRoute(request.refundType)]
  const hasNewRefund = () => ![before, undefined].includes(newestRefundNo())
  const isForestalled = () => hasNewRefund() && hasRefundUnderWay(orderDetail().orderItemsData!)
  const isAsked = await changeOrder(
    OrderDetailApi.cashierRefund,
    { ...thisOrder(), ...request },
    {
      refusal: '当前订单不可申请退款，如有疑问请联系客服',
      tell: (failure) =>
        isForestalled() ? oru.showToast('已有一笔退款正在处理，本次未提交') : tellOfFailure(failure),
    },
  )
  // An earlier request that got no answer, or another phone, has forestalled this one: that refund is shown.
  if (!isSameVisit() || !(isAsked || hasNewRefund())) return isAsked
  if (isAsked) oru.showToast('提交成功')
  await sleep(timeToRead)
  if (isStillHere()) await nav.redirectTo(orderDetailTraits.refundDetailsPage, details)
  return isAsked
})
