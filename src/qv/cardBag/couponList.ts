import { retainPoint } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { fieldsOf } from '@/common/network/unpacked'
import type { LeftTag, ListedCoupons, WalletCoupon } from './walletCoupon'
import type { Channel, CouponRecord } from './wire'

/** What a slot has beyond the coupons that are shown. */
export type OverflowData = Record<string, WalletCoupon[]>

const tagChannels: [Channel, string][] = [
  ['Delivery', '外送'],
  ['CarryOut', '外带'],
  ['PreOrder', '堂食'],
  ['CPOS', '堂食'],
]

/** "New,新" as an id and a name. */
function splitTag(text?: string): WalletCoupon['statusTags'] {
  if (!text) return
  const [id, name] = text.split(',')
  return { id, name }
}

type Tagged = Pick<WalletCoupon, 'appOnly' | 'statusTags' | 'couponUsedChannelsList'>

function statusTagOf({ appOnly, statusTags }: Tagged): Omit<LeftTag, 'bgColor1'>[] {
  if (appOnly)
    return [{ type: 'appOnly', text: 'APP专享', bgColor: colors.kitRed, textColor: colors.surface }]
  if (!statusTags) return []
  if (statusTags.id === 'New')
    return [{ type: 'new', text: '新', bgColor: '#FFDFDF', textColor: colors.kitRed }]
  return [{ type: 'custom', text: statusTags.name ?? '', bgColor: colors.kitRed, textColor: colors.surface }]
}

/** The tags at the card's upper left corner. A coupon that holds nearly everywhere says nothing of it. */
export function processLeftTags(coupon: Tagged): LeftTag[] {
  const known = tagChannels.filter(([channel]) => coupon.couponUsedChannelsList.includes(channel))
  const tags = statusTagOf(coupon)
  if (known.length > 0 && known.length < 3) {
    const text = [...new Set(known.map(([, name]) => name))].join('/')
    tags.push({ type: 'channel', text, bgColor: '#FFF5CE', textColor: '#410000' })
  }
  return tags.map((tag, place) => ({ ...tag, bgColor1: tags[place + 1]?.bgColor ?? 'transparent' }))
}

/** Puts red packets of one slot together, as many as the slot shows; the others wait behind it. */
export function processSlotView(coupons: WalletCoupon[]): {
  finalList: ListedCoupons
  overflowData: OverflowData
} {
  const finalList: ListedCoupons = []
  const overflowData: OverflowData = {}
  let open: { slotId: WalletCoupon['slotId']; size: number; coupons: WalletCoupon[] } | undefined
  for (const coupon of coupons) {
    const { isGodCoupon, slotId, slotViewSize = 0 } = coupon
    if (!isGodCoupon || slotId === undefined || slotId === null || slotId === '' || slotViewSize <= 0) {
      finalList.push(coupon)
    } else if (open?.slotId !== slotId) {
      open = { slotId, size: slotViewSize, coupons: [coupon] }
      finalList.push(open.coupons)
    } else if (open && open.coupons.length < open.size) {
      open.coupons.push(coupon)
    } else {
      overflowData[slotId] = [...(overflowData[slotId] ?? []), coupon]
    }
  }
  return {
    finalList: finalList.map((entry) => {
      if (!Array.isArray(entry)) return entry
      const [first, ...others] = entry
      return [{ ...first, showSlotExpand: Boolean(overflowData[String(first.slotId)]) }, ...others]
    }),
    overflowData,
  }
}

export function toWalletCoupon(record: CouponRecord): WalletCoupon {
  const { statusTags, extandValue, discountAmount, amount = 1, couponUsedChannelsList = [] } = record
  const coupon = {
    ...record,
    amount,
    couponUsedChannelsList,
    statusTags: splitTag(statusTags),
    extandValue: fieldsOf(extandValue),
    DiscountPrice: discountAmount === undefined ? undefined : retainPoint(discountAmount / 100, 2),
  }
  return { ...coupon, leftTags: processLeftTags(coupon) }
}

/** What the service has answered, as the wallet lists it. */
export function formatCouponList(records: CouponRecord[] = []) {
  const { finalList, overflowData } = processSlotView(records.map(toWalletCoupon))
  return { list: finalList, overflowData }
}
