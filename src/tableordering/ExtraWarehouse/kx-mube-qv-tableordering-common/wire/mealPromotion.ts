/** The offers on top of a promotion set meal. Amounts are fen. */

/** Add-ons at a special price, or gifts, from an amount on. */
export interface ServerAttachPromotion {
  promotionCode: string
  stepLevel?: number
  /** 0 or -1 once the amount is reached. */
  status?: number
  titleCn?: string
  /** The amount, and what the chosen dishes still lack of it. */
  cateAmount?: number
  diffAmount?: number
  operateType?: string
  /** Path of a picture. */
  attachImagePath?: string
  /** On the first of several add-ons: how many may be taken of them all; -1 is no limit. */
  maxUseTimes?: number
  promotionItems?: { roundId: string; roundItems?: ServerPromotionItem[] }[]
}

/** A product in such an offer. The menu has the rest of it under its link id. */
export interface ServerPromotionItem {
  linkId: string
  name?: string
  price?: number
  /** What it costs here; 0 for a gift. */
  realPrice?: number
  max?: number
  min?: number
  available?: boolean | number
}

/** Where the set meal stands with an offer. */
export interface PriceTip {
  /** "13" a gift, "12" an add-on; any other reduces the price. */
  operatorType?: string
  /** Of a reduction: the percentage that is paid. */
  operatorValue?: string
  promotionCode?: string
  conditionNum?: number | string
  conditionMoney?: number | string
  diffAmount?: number | string
  diffNum?: number | string
}
