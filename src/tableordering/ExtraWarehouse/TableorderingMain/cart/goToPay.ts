import { nav } from '@/common/base-core/nav'
import { oneAtATime } from '@/platform/oneAtATime'
import { tablePages } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/config/pages'
import { ordersState } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/orders/slice'

/** On from the menu: to the order that is confirmed where one pays later, to the settlement where one pays first. */
export const goToPay = oneAtATime(async () => {
  const { order, isPreOrdering } = ordersState()
  const paysFirst = Number(order?.postFlag) === 0 && !isPreOrdering
  await nav.navigateTo(paysFirst ? tablePages.settlement : tablePages.confirmOrder)
})
