import { useEffect, useState } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { EVENTNAMES } from '@/common/cashier/events'
import { eventCenter } from '@/platform/events'
import { useDidShow, usePage, usePageVisible } from '@/platform/navigation/PageContext'
import { isAwaited } from '@/qv/orderDetails/model/refunds/afterSales'
import type { OrderDetailView, OrderStatus } from '@/qv/orderDetails/model/view'
import { DataControl } from '@/qv/orderDetails/state/DataControl'
import { getRiderPosition } from '@/qv/orderDetails/state/orderProgress'
import type { OrderDetailState } from '@/qv/orderDetails/state/slice'
import { useFollowedOrder, useRepeated } from '@/qv/orderDetails/state/useFollowedOrder'
import { getOrderInfoFromFriendTakeStatus, linkExpired } from './friendTake'
import { OrderVisit } from './OrderVisit'
import { useRebuyConfirm } from './useRebuyConfirm'

export type ShownOrder = OrderDetailState & OrderDetailView

type Detail = { isFriendTake: boolean } & (
  | { state: 'waiting' }
  | { state: 'failed'; status: OrderStatus }
  | { state: 'shown'; order: ShownOrder }
)

const riderStep = 5000

const isShown = (state: OrderDetailState): state is ShownOrder => Boolean(state.data)

/** Opens the order that the route names, and keeps it as the server has it while the page is on the screen. */
export function useOrderDetail(): Detail {
  const page = usePage()
  const [visit] = useState(() => new OrderVisit(page?.options ?? {}))
  const state = useAppSelector((all) => all.order_detail)
  const isFollowed = usePageVisible() && visit.isCurrent()
  const { nowTime, orderStatus, mapData } = state

  useDidShow(visit.show)
  useEffect(() => {
    eventCenter.on(EVENTNAMES.cashier_paysuccess, visit.paySuccess)
    return () => {
      eventCenter.off(EVENTNAMES.cashier_paysuccess, visit.paySuccess)
      visit.leave()
    }
  }, [visit])
  useRebuyConfirm(visit)
  const isUnderWay = orderStatus?.isUnderWay || state.complaintHistoryData.some(isAwaited)
  useFollowedOrder(isFollowed && Boolean(isUnderWay))
  useRepeated(isFollowed && Boolean(mapData?.showRider), riderStep, getRiderPosition)

  if (!visit.isCurrent() || !orderStatus) return { state: 'waiting', isFriendTake: false }
  const isFriendTake = DataControl.getValue('isFromFriendTake')
  if (!isShown(state)) {
    const status = isFriendTake && orderStatus.isRefused ? linkExpired('请联系下单的好友') : orderStatus
    return { state: 'failed', status, isFriendTake }
  }
  const notice =
    isFriendTake && getOrderInfoFromFriendTakeStatus(state.orderItemsData, orderStatus.key, nowTime)
  return notice
    ? { state: 'failed', status: notice, isFriendTake }
    : { state: 'shown', order: state, isFriendTake }
}
