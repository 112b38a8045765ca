import { diner } from '@table/state/global/slice'
import { exposurePrimeCard } from '@table/state/orders/primeCard'
import { orderActions, ordersState, tableOrder } from '@table/state/orders/slice'
import { TABLE_CARD_TYPE } from '@table/wire/codes'
import { useEffect } from 'react'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { useLatest } from '@/platform/useLatest'
import { trackTap } from '@/tableordering/ExtraWarehouse/TableorderingOrder/tracking'

/** What every report about the offered card tells. */
export const aboutCard = () => ({
  primetype: TABLE_CARD_TYPE,
  primeid: ordersState().onSalePrime?.primeCardActivityId,
})

export const trackMore = (isOpen: boolean) =>
  trackTap('primemore', { ...aboutCard(), type: isOpen ? 'retract' : 'expand' })

/** The card counts as shown once, however often its page is opened, and not for those who are offered none. */
export function useCardExposure() {
  const isOffered = useAppSelector(({ orders }) => Boolean(orders.onSalePrime))
  const report = useLatest(async () => {
    if (ordersState().primeInfo) return
    const { userCode } = diner()
    await exposurePrimeCard({ orderId: tableOrder()?.orderNo, userCode, primeCardType: TABLE_CARD_TYPE })
    store.dispatch(orderActions.updatePrimeInfoBy(true))
  })
  useEffect(() => void store.dispatch(orderActions.updateIsreloadPrime(false)), [])
  useEffect(() => {
    if (isOffered) void report.current()
  }, [isOffered])
}
