import { getCouponList } from '@table/state/offers/coupons'
import { useEffect } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'

/** Keeps an open list of coupons true: what a deskmate takes off the order may take a coupon along. */
export function useMatesNews() {
  const latest = useAppSelector(({ orders }) => orders.multiPersonOrderingMessage.menu?.at(-1)?.id)
  useEffect(() => {
    if (latest) void getCouponList()
  }, [latest])
}
