import type { NodeLayout } from '@/platform/measure'

/** A piece of a text that the search has looked through; one that is not normal is what was found. */
export interface HighlightSegment {
  data: string
  isNormal: boolean
}

/** How a sold-out product offers to tell the customer when it is back. */
export interface ArrivalReminder {
  show: boolean
  buttonText?: string
  subscribed?: boolean
  pending?: boolean
  disabled?: boolean
  /** Off: no notice can be sent, the reminder only marks the wish. */
  notificationChannel?: boolean
}

/** A product as a card draws it. Prices are texts in yuan. */
export interface MenuProduct {
  linkId: string
  nameCn?: string
  uniqueId?: string
  classId?: string
  className?: string
  secondClassId?: string
  secondClassName?: string

  /** In design units, from `get_meal_item_height`. */
  menu_card_height?: number
  /** The name in two lines. */
  showNameCnArr?: string[]
  hitShowNameCnArr?: HighlightSegment[][]
  hitDescArr?: HighlightSegment[]
  name_in_second_line?: boolean
  hot_in_second_line?: boolean
  bought_flag_in_second_line?: boolean
  prime_in_line?: boolean
  discount_in_line?: boolean

  imgUrlN?: string
  /** A wide picture that lies behind the whole card. */
  imgUrlR?: string
  /** The small picture that flies to the cart. */
  imgUrlS?: string
  /** Pictures: one before the name, and the chillies after it. */
  productLabel?: string
  hotLevel?: string

  boughtFlag?: boolean
  /** Two texts joined by "#". */
  promotionTip?: string
  hotSaleLabel?: string
  /** "1": ready within minutes. */
  lightningTake?: string
  /** "0": not delivered on its own. */
  allowOrderAlone?: string
  primeLabel?: string
  primeLabelPrice?: string
  /** 1: cheaper with a membership card. */
  primeLabelType?: number
  appPromoTips?: string
  partPromo?: boolean
  discountLabel?: string
  /** "1": the discount is the best of several. */
  discountStartFlag?: string

  price?: string
  orgPrice?: string
  isShowQi?: boolean
  /** The two prices of a search result. */
  menuPriceInfo?: { price?: string }
  showOriginPriceInfo?: { price?: string }
  /** "00004": the more pieces, the lower the price. */
  priceMethod?: string
  superCombo?: { ciMinCount?: number; minAmount?: number }

  maxQty?: number
  /** The fewest pieces of a first purchase. */
  minQty?: number
  productItemType?: string
  /** "6": taken once or not at all. */
  specialProductFlag?: string
  menuFlag?: string
  menuFlagType?: string
  isSoldOut?: boolean
  disabledStatus?: string | number | null
  /** A search result without it cannot be added. */
  buttonInfo?: { disable?: boolean }
  arrivalReminder?: ArrivalReminder
  /** Its place among the search results, on what a card there hands over. */
  findIndex?: number
}

/** How many of each product are in the cart, by link id. */
export type ProductCountMap = Record<string, number | undefined>

/** Where the product's picture starts its flight to the cart; only the picture when that is not known. */
export type FlyLayout = Partial<NodeLayout> & { image: string }

/** Who orders: these two cannot change to another store. */
export interface CardRuntimeContext {
  isEnterprise?: boolean
  isOrderSecretary?: boolean
}
