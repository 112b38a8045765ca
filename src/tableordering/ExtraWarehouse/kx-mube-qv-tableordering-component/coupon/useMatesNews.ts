import { useEffect } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { getCouponList } from '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-common/state/offers/coupons'

/** Keeps an open list of coupons true: what a deskmate takes off the order may take a coupon along. */
export function useMatesNews() {
  const latest = useAppSelector(({ orders }) => orders.multiPersonOrderingMessage.menu?.at(-1)?.id)
  useEffect(() => {
    if (latest) void getCouponList()
  }, [latest])
}
