import type { BenefitCoupon } from './benefitCoupon'

export const GIFT_FRAME_THEME = { RED: 'red', YELLOW: 'yellow' } as const
export const GIFT_SLOT_TYPE = {
  BANNER: 'banner',
  LOTTERY: 'lottery',
  PENDING: 'pending',
  OBTAINED: 'obtained',
} as const
export const GIFT_ITEM_STATUS = {
  TO_CLAIM: 'to_claim',
  TO_DRAW: 'to_draw',
  TO_VIEW: 'to_view',
  PENDING: 'pending',
  CLAIMED: 'claimed',
  DRAWN: 'drawn',
  REVOKED: 'revoked',
} as const

type ValueOf<Table> = Table[keyof Table]
export type GiftFrameTheme = ValueOf<typeof GIFT_FRAME_THEME>
export type GiftSlotType = ValueOf<typeof GIFT_SLOT_TYPE>
type GiftStatus = ValueOf<typeof GIFT_ITEM_STATUS>

interface GiftLook {
  frameTheme: GiftFrameTheme
  actionType: 'button' | 'pending' | 'completed' | 'none'
  actionText: string
  showRevokedStamp: boolean
}

/** One of the up to three gifts on an order's card. What it does not say of its look follows from its status. */
export interface GiftItem extends Partial<GiftLook> {
  id: string
  title: string
  image: string
  status: GiftStatus
  /** Coupons that the customer has already stand in no slot. */
  slotType?: GiftSlotType
  pendingCount?: number
  action: { type: 'redeem' | 'lottery' | 'view' | 'none' }
  rawCoupon?: BenefitCoupon
  flyImage?: string
}

export type ShownGiftItem = Omit<GiftItem & GiftLook, 'action' | 'rawCoupon'>

/** The gifts that were taken since the service was last asked, by their ids. */
export type ClaimedMap = Record<string, { claimed: boolean; isLottery?: boolean }>

const { RED, YELLOW } = GIFT_FRAME_THEME

const themeOfSlot = { banner: RED, lottery: RED, pending: YELLOW, obtained: YELLOW }

const lookOfStatus: Record<GiftStatus, [GiftFrameTheme, GiftLook['actionType'], string]> = {
  to_claim: [RED, 'button', '去领券'],
  to_draw: [RED, 'button', '去抽奖'],
  to_view: [RED, 'button', '去查看'],
  pending: [YELLOW, 'pending', '张券待发放'],
  claimed: [YELLOW, 'completed', '已领券'],
  drawn: [YELLOW, 'completed', '已抽奖'],
  revoked: [RED, 'button', '去查看'],
}

function enrichGiftItemForDisplay(item: GiftItem): GiftItem & GiftLook {
  const { status, slotType, pendingCount = 0 } = item
  const [theme, actionType, text] = lookOfStatus[status] ?? [RED, 'none', '']
  return {
    ...item,
    frameTheme: item.frameTheme ?? (slotType ? (themeOfSlot[slotType] ?? RED) : theme),
    actionType: item.actionType ?? actionType,
    actionText: item.actionText ?? (status === GIFT_ITEM_STATUS.PENDING ? `${pendingCount}${text}` : text),
    showRevokedStamp: item.showRevokedStamp ?? status === GIFT_ITEM_STATUS.REVOKED,
  }
}

/** Nothing is left to do about these. */
export const HIDDEN_ON_REVISIT_STATUS: GiftStatus[] = [
  GIFT_ITEM_STATUS.CLAIMED,
  GIFT_ITEM_STATUS.DRAWN,
  GIFT_ITEM_STATUS.REVOKED,
]

export const filterGiftItemsOnRevisit = (items: GiftItem[]) =>
  items.filter(({ status }) => !HIDDEN_ON_REVISIT_STATUS.includes(status))

export function formatOrderExclusiveGiftItems(items: GiftItem[], claimedMap: ClaimedMap = {}) {
  return items.map((item) => {
    const mark = claimedMap[item.id]
    if (!mark?.claimed || HIDDEN_ON_REVISIT_STATUS.includes(item.status))
      return enrichGiftItemForDisplay(item)
    const isDrawn = mark.isLottery || item.status === GIFT_ITEM_STATUS.TO_DRAW
    return enrichGiftItemForDisplay({
      ...item,
      status: isDrawn ? GIFT_ITEM_STATUS.DRAWN : GIFT_ITEM_STATUS.CLAIMED,
    })
  })
}

export const calcOrderExclusiveGiftObtainedCount = (
  base: number,
  items: GiftItem[],
  claimedMap: ClaimedMap,
) => base + items.filter(({ id }) => claimedMap[id]?.claimed).length

export const pickGiftItemForUI = ({ action, rawCoupon, ...shown }: GiftItem & GiftLook): ShownGiftItem =>
  shown
