import type { GiftSlotType } from './giftItem'

type InSlot = { slotType?: GiftSlotType }

interface Slot {
  seen: string
  tapped: string
  word: string
}

/** Of those that the customer can do something about. */
const slots: { [Type in GiftSlotType]?: Slot } = {
  banner: { seen: 'orderdetails_couponmodule', tapped: 'orderdetails_collectcouponbutton', word: '领券' },
  lottery: { seen: 'orderdetails_lotterymodule', tapped: 'orderdetails_golotterybutton', word: '抽奖' },
  pending: { seen: 'orderdetails_vouchermodule', tapped: 'orderdetails_vouchermodulebutton', word: '发放券' },
}

export const getGiftExposeEventId = ({ slotType }: InSlot) => (slotType && slots[slotType]?.seen) || ''
export const getGiftClickEventId = ({ slotType }: InSlot) => (slotType && slots[slotType]?.tapped) || ''

export const buildGiftTrackParams = ({ actionText = '' }: { actionText?: string }) => ({
  buttonname: actionText,
})

export const shouldTrackGiftABTest = (flag: boolean | undefined, items: unknown[]) =>
  flag !== undefined && items.length > 0

/** What the customer was offered, and in which group of the experiment: "领券B_发放券B_已获得B". */
export function buildGiftABParams(flag: boolean, items: InSlot[], hasObtained: boolean): string {
  const offered = Object.entries(slots)
    .filter(([slot]) => items.some(({ slotType }) => slotType === slot))
    .map(([, { word }]) => word)
  return [...offered, ...(hasObtained ? ['已获得'] : [])]
    .map((word) => `${word}${flag ? 'B' : 'A'}`)
    .join('_')
}
