import type { OverflowData } from '@/qv/cardBag/couponList'
import type { ListedCoupons, WalletCoupon } from '@/qv/cardBag/walletCoupon'

export type Row =
  | { key: string; kind: 'tabs' }
  | { key: string; kind: 'band' }
  | { key: string; kind: 'coupon'; coupon: WalletCoupon }
  /** Opens the rest of a slot. */
  | { key: string; kind: 'more'; slotId: string; count: number }

const rowOf = (coupon: WalletCoupon): Row => ({
  key: `${coupon.couponCode} ${coupon.comings ?? ''}`,
  kind: 'coupon',
  coupon,
})

/** The list's rows, with the slots that the customer has opened. */
export function rowsOf(list: ListedCoupons, overflow: OverflowData, openSlots: readonly string[]): Row[] {
  const slotOf = (entry: ListedCoupons[number]) =>
    Array.isArray(entry) ? String(entry[0].slotId) : undefined
  return list.flatMap((entry, place) => {
    if (!Array.isArray(entry)) return rowOf(entry)
    const slotId = String(entry[0].slotId)
    // A slot may stand in several places; the rest of it follows the last one.
    const isLast = list.findLastIndex((each) => slotOf(each) === slotId) === place
    const rest = entry[0].showSlotExpand && isLast ? (overflow[slotId] ?? []) : []
    if (openSlots.includes(slotId)) return [...entry, ...rest].map(rowOf)
    const more: Row = { key: `more-${slotId}`, kind: 'more', slotId, count: rest.length }
    return [...entry.map(rowOf), ...(rest.length > 0 ? [more] : [])]
  })
}
