/** What the menu service says of a product with its choices, and how a cart is told of the choices made. Amounts are fen. */

/**
 * How a cart item was made. A request needs only ids and quantities; a reply adds names and prices,
 * and can be sent back as it came.
 */
export interface ItemChoices {
  /** The group of which a request's `linkId` is one variant. */
  productGroupId?: string
  /** The variant, by its option in the group's first class (crust, cup) and in the second (size). */
  baseId?: string
  baseName?: string
  sizeId?: string
  sizeName?: string
  /** A variant of more than these two classes: the options' ids and names joined by "|||", and these by ",". */
  specifications?: string
  /** Toppings, the halves of a pizza, and ingredients that are not at their usual amount. */
  condimentItems?: ChosenItem[]
  /** Wishes that cost nothing: less ice. */
  modifyItems?: ChosenItem[]
  /** The dishes of a set meal, as a reply lists them. */
  mealItems?: ChosenItem[]
  /** The dishes of a set meal as a request names them, round by round. */
  mealDealDetailVoList?: MealRoundChoice[]
  /** The dishes of a promotion set meal; within one of those, its condiments and wishes. */
  superComboItems?: ChosenItem[]
}

interface RoundItem {
  roundId?: string
  productId: string
  linkId: string
  quantity: number
}

export interface MealRoundChoice {
  mealRoundId: string
  maxQty?: number
  mealRoundPItemList: (RoundItem & {
    productGroupId?: string
    promotionCode?: string
    /** Where the dish comes from, when that is another round. */
    mealdealId?: string
    condimentItemList: RoundItem[]
    modifyItemList: RoundItem[]
  })[]
}

export interface ChosenItem extends ItemChoices {
  linkId: string
  /** All its units in one copy of the item, the usual ones included: 0 is an ingredient taken off. */
  quantity: number
  /** The round of a condiment or wish. */
  roundId?: string
  /** The round of a dish in a set meal. */
  mealdealId?: string
  promotionCode?: string
  nameCN?: string
  imageName?: string
  /** Units that the recipe holds anyway; only an ingredient of a DIY product has it. */
  defaultQty?: number
  /** Of one unit: on its own, and what it adds here. */
  price?: number
  realPrice?: number
}

/** Single, with condiments, with wishes, group of variants, set meal, promotion set meal. */
type MenuFlag = 'P' | 'C' | 'F' | 'G' | 'M' | 'M2' | 'S'

/** What decides how a product is chosen and priced; menu, cart line and detail all carry it. */
export interface ProductKind {
  menuFlag: MenuFlag
  /** "1" leaves nothing to choose. */
  menuFlagType?: string
  /** "jcbisa" is a pizza. */
  categoryType?: string
  isDoublePizza?: boolean
  /** "00001" one price plus differences, "00003" the sum of the dishes, "00004" a discount by their number. */
  priceMethod?: string
  /** The server prices the set meal while it is put together. */
  superComboPromotionFlag?: boolean
}

/** What is handed on to the product pages as it comes. */
export interface ProductFacts extends ProductKind {
  linkId: string
  /** As analysts know it, when the restaurant shows another name. */
  originNameCn?: string
  uniqueId?: string
  minQty?: number
  maxQty?: number
  productLabel?: string
  promotionLabel?: string
  allowOrderAlone?: string
  lightningTake?: string
  specialProductFlag?: string
  memberProduct?: number
  attrValues?: { categoryForPrinting?: string }

  /** "1" when it is chosen from the start, `defaultSelectCount` times. */
  defaultSelected?: string
  defaultSelectCount?: number
  aiRecommendedNum?: number
  /** "Y" when the ingredients of the recipe can be changed. */
  diyFlag?: string
  /** "A" an extra topping, "B" an ingredient of the recipe. */
  diyType?: 'A' | 'B'
  defaultQty?: number
  perGrammage?: number

  primeCardId?: string
  /** 0 when the customer holds the card, 1 or 2 when it would be bought along. */
  primeLabelType?: number

  activityType?: string
  specialType?: string | number
  promotionValue?: number
  specialResInfo?: { promoPrice?: number; specialType?: string | number; promotionValue?: number }
  discountLabel?: string
  /** The percentage that is paid from so many dishes on. */
  priceLevel?: { count: number; discount: number }[]
  mStaticPrice?: number
  couponFlag?: string
  isCoupon?: boolean
  couponHeadPriceBaseline?: number
  promotionPriceFlag?: string
  pDiscountType?: string
  priceDifferenceFlag?: string
  rawSuperPriceDifferenceFlag?: string
  /** The limits of a promotion set meal as a whole. */
  ciMinCount?: number
  ciMaxCount?: number
  minAmount?: number
  superComboPromotion?: Promotion
  promotionCode?: string
  /** The amount from which a gift is given. */
  fullMoney?: number

  legal?: string
  otherExplain?: string
  activityExplain?: string
  productWeight?: string
  rawMaterialList?: string[]
}

export interface RawProduct extends ProductFacts {
  /** The product that was asked for, not one of its items. */
  isHead?: boolean
  showNameCn: string
  descCn?: string
  baseName?: string
  sizeName?: string
  imageUrl?: string
  /** Square, wide, and for one half of a pizza. */
  imageUrlNew?: { S?: string; Y?: string; C?: string }
  detailImgList?: string[]
  /** "1" when it is sold out. */
  disabledStatus?: string
  minCount?: number
  maxCount?: number
  /** What the restaurant has of an ingredient. */
  quantity?: number

  /** Before reductions. */
  price?: number
  standardPrice?: number
  realPrice?: number
  promoPrice?: number
  realPriceHead?: number
  menuRealPrice?: number
  /** What it adds to the price of the set meal. */
  adjustPrice?: number
  /** Of an add-on or gift: the round that the service lists it in. */
  _origRoundId?: string
  _stepLevel?: number
  menuPriceSwitch?: boolean
  primePrice?: number
  primeCardName?: string
  activityIds?: string[]
  primeMemberTypeId?: string
  primeActivityInfos?: { activityIds?: string[]; primeMemberTypeId?: string; primePrice?: number }[]

  /** Of a variant: its option ids in the order of the group's classes, as JSON. */
  options?: string
  condimentRoundList?: RawRound[]
  modifyRoundList?: RawRound[]
  /** Takes the place of the condiment rounds within a promotion set meal. */
  superCombo?: { roundList?: RawRound[] }
  groupRoundList?: RawGroupRound[]
  groupMenuVoList?: RawGroupRound[]
  mealDealRoundList?: RawMealRound[]
  superComboDetail?: { roundList?: RawRound[] }
}

/** A sub-heading of a long round. */
export interface RawChoiceLabel {
  id: string
  name: string
  itemList: { linkId: string }[]
}

/** The service has two names for most of a round's fields. */
export interface RawRound {
  roundId?: string | number
  round?: string | number
  roundNameCn?: string
  roundName?: string
  itemCount?: number
  riMaxCount?: number
  minItemCount?: number
  riMinCount?: number
  condimentItemList?: RawProduct[]
  modifyItemList?: RawProduct[]
  itemList?: RawProduct[]
  roundChoiceLabelList?: RawChoiceLabel[]
  maxShare?: number
  maxGrammage?: number
  /** Two rounds that share it are shown as one. */
  mergerRoundId?: number | string
  /** "N" when its dishes do not count towards the set meal's limits. */
  constrainByCiMaxQty?: string
  discountFlag?: string
}

export interface RawGroupRound {
  groupId: string
  menuCn?: string
  gpOptions: {
    id: string
    name: string
    options: { id: string; name: string; optionDesc?: string; filterUrl?: string; imgUrl?: string }[]
  }[]
  groupItemList: RawProduct[]
}

export interface RawMealRound {
  mealDealId: string | number
  descCn: string
  minQty?: number
  maxQty?: number
  mealDealItemList?: RawProduct[]
  roundChoiceLabelList?: RawChoiceLabel[]
}

/** Add-ons at a special price, or a gift, from an amount on. */
export interface AttachPromo {
  attachName?: string
  promotionCode: string
  /** Which of the promotion's steps it is. */
  stepLevel?: number
  /** 0 or -1 once the amount is reached. */
  status: number
  conditionProductMoney: number
  maxQty: number
  attachImagePath?: string
  resultItems: RawProduct[]
}

export interface PromotionTip {
  executePromo: 'CORE_DISCOUNT' | 'ATTACH_INCREASE_PRICE' | 'ATTACH_FULL_GIFT'
  /** Of a discount: the percentage that is paid. */
  operatorValue?: string
  conditionNum?: string
  conditionMoney?: string
  /** What is still missing. */
  diffNum?: string
  diffAmount?: string
  giftProducts?: { linkId: string; name: string; giftNum: number }[]
}

/** Where a promotion set meal stands with the dishes chosen so far. */
export interface Promotion {
  priceTotal: number
  /** Before reductions. */
  interfaceUnitPrice?: number
  primePriceTotal?: number
  promotionCode?: string
  promotionType?: string
  hitSuperCombo?: { promotionCode?: string; pDiscountType?: string }
  attachPromotion?: AttachPromo
  giftAttachPromos?: AttachPromo[]
  yellowTips?: { meetTips: PromotionTip[]; notMeetTips: PromotionTip[] }
}

export interface RealTimePriceRequest {
  /** Of the set meal. */
  linkId: string
  items: ChosenItem[]
  promotionCode?: string
  primeCardIdNew?: string
}

export interface RealTimePrice {
  superComboPromotionFlag: boolean
  superComboPromotion?: Promotion
  totalPrice?: number
}

/** The ad configuration of the channel "qvInitialData". */
export interface InitialAdData {
  qvCommonData?: { mealAIRecomGif?: string; mealAIRecomLowGif?: string }[]
}
