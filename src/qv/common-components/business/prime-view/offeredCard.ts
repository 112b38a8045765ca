/** A paid card that an order can buy. Prices are yuan, as they are to be read. */
export interface OfferedCard {
  primeMemberTypeId: number | string
  primeMemberTypeName: string
  primeCardId: string
  primeCardActivityId?: string
  price: string
  originPrice?: string | null
  /** Follows "元", such as "/30天". */
  periodOfValidity?: string
  /** What it takes off this order. */
  discountPrice?: string | number
  /** 1: the member holds it, for `validity` more days. */
  isRenew?: number
  validity?: number | string
  onlineSubtitle?: string
  notMeetThreshold?: number | boolean
  /** The saving can still grow after buying. */
  expandable?: number | boolean
  primeCopyType?: string
  mainCopyTexts?: { left: string; highlight: string; right: string }
  leftImageUrl?: string
  rightTipText?: string
  /** Two addresses with a comma between them: for a card alone, and for one among others. */
  expandImageUrl?: string
  isSelected?: boolean
}

interface SavingLine {
  lead?: string
  /** Both stand out; only the first is large. */
  large?: string
  fraction?: string
  tail?: string
}

export function savingLineOf(card: OfferedCard): SavingLine {
  const { primeCopyType, mainCopyTexts: copy } = card
  if (primeCopyType === 'historySaving' || primeCopyType === 'cardPromTip')
    return { lead: copy?.left, large: copy?.highlight, tail: copy?.right }
  if (card.isRenew === 1) return { lead: card.onlineSubtitle }
  const [large, fraction] = String(card.discountPrice ?? 0).split('.')
  const promise = card.expandable ? '购卡本单膨胀后最高减' : '购卡本单立减'
  const lead = Number(card.notMeetThreshold) === 1 ? '购卡本单可减' : promise
  return { lead, large, fraction: fraction && `.${fraction}`, tail: '元' }
}
