import { showToast } from '@table/utils/dialogs'
import type { TableOrder } from '@table/wire/order'
import { useEffect, useRef } from 'react'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { usePageVisible } from '@/platform/navigation/PageContext'

/** The order's coupons that others have brought, as one text. Each names its diner at the end. */
export const deskmateCouponCode = ({ couponCode = '' }: Pick<TableOrder, 'couponCode'>, ownId: string) =>
  couponCode
    .split(',')
    .filter((code) => code && code.split('_')[3] !== ownId.replaceAll('_', ''))
    .reverse()
    .join('')

/** The amount may change by what a deskmate does, so the diner is told. */
export function useDeskmateCoupons(order: TableOrder) {
  const ownId = useAppSelector(({ orders }) => orders.orderUserId)
  const code = deskmateCouponCode(order, ownId)
  const oldDeskmateCouponCode = useRef('')
  const isSeen = usePageVisible()
  useEffect(() => {
    if (!isSeen || code === oldDeskmateCouponCode.current) return
    oldDeskmateCouponCode.current = code
    showToast('同桌使用的优惠券有变化，请留意订单金额')
  }, [code, isSeen])
}
