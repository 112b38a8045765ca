/** A diner of the order. A guest has neither code nor phone; nobody is told another's `thirdId`. */
export interface Diner {
  userId: string
  /** The same as `userId`, as messages and lines name it. */
  id?: string
  userCode?: string
  userName?: string
  /** The address of the avatar. */
  userImg?: string
  hasPrimeCard?: boolean
  /** 0 when the diner orders without the card's prices. */
  usePrimeCard?: 0 | 1
  buyCardPromotionAmount?: number
}

export interface TableStore {
  storeCode: string
  storeName?: string
  storeTypeCode: string
  dayParts: string[]
  /** Stands after "桌号". */
  seatNum?: string
}

/** The V-gold rule on the order. Without one the record is empty. */
export interface VGoldRule {
  code?: string
  userCode?: string
  /** In fen. */
  deductionAmount?: number
  pointThreshold?: number
  status?: number
  isDefault?: number
  /** It comes as JSON text, and is read when the rules are taken. */
  limits?: string | { minOrderAmount?: number }
}

/** A promotion on the order. Its `discountGuid` stands on the lines that it concerns. */
export interface UsedPromotion {
  discountGuid?: string
  promotionMarkers?: string[]
  /** "7" is a membership card's. */
  discountCategory?: string
  promotionCode?: string
  _promotionCode?: string
  couponCode?: string
  /** In fen. */
  discountAmount?: number
  orderDiscount?: boolean
  productDiscount?: boolean
  discountType?: number
  promotionName?: string
  /** The dishes it concerns are already with the kitchen. */
  placed?: boolean
  useCouponInfo?: {
    userCode?: string
    vipLevel?: number | string
    extend?: { appCoupon?: boolean; primeCouponTagName?: string }
  }
}

/** A promotion that fell off the order by a change. */
export interface RemovedPromotion {
  data: Pick<UsedPromotion, 'promotionMarkers' | 'promotionName' | 'couponCode' | 'useCouponInfo'>
  /** Why, when it is not that the order no longer qualifies. */
  reason?: string
}

/** A membership card on offer to a diner. */
export interface CardOffer {
  userCode?: string
  userId?: string
  primeMemberTypeId: number
  primeCardActivityId: string
  primeMemberTypeName?: string
  cardTypeName?: string
  onlineSubtitle?: string
  /** In fen: what it costs, and did before. */
  cardPrice?: number
  originalPrice?: number
  /** What it saves on this order, in fen. */
  cardDisAmount?: number
  periodOfValidity?: string
  /** 1 when the diner has one, which runs for `endDays` more. */
  isRenew?: number
  endDays?: number
  /** "currentDiscount", "historySaving" or "cardPromTip": the first tells `cardDisAmount`, the others their texts. */
  primeCopyType?: string
  mainCopyTexts?: { text: string; highlight?: boolean }[]
  primeOffers?: CardBenefit[]

  /** Of a card that the diner holds: what it has saved so far, in fen, and when it holds, in ms. */
  saving?: number
  validstarttime?: number
  validendtime?: number
  primemembertypename?: string
  /** A record or its JSON text; `memberTypeLogoPicUrl` is the card's logo. */
  memberTypeExtandValue?: { memberTypeLogoPicUrl?: string } | string
}

/** Something that a card makes cheaper, and how often it still does. */
export interface CardBenefit {
  activityId: string
  availableCount: number
  remainTimesToday?: number
  /** 999 when nothing stands in its way. */
  unavailableCode?: number | string
  subPrimeOffers?: Partial<CardBenefit>[]
}

/** A card that is bought with the order. */
export interface BoughtCard {
  userCode: string
  /** The buyer within the order: a guest has no other name. */
  userId?: string
  cardActivityId?: string
  cardTypeName?: string
  cardName?: string
  /** In fen: what it saves on this order, its price, and what is paid for it. */
  cardDisAmount?: number
  cardPrice: number
  cardRealPrice: number
  consentAgreement?: 0 | 1
  /** It was ordered with dishes that the kitchen has. */
  placed?: boolean
  userName?: string
  userImg?: string
  /** With its middle hidden. */
  userPhone?: string
}

export interface Condiment {
  linkId: string
  nameCn: string
  quantity: number
  /** The round from which it was chosen. */
  roundId?: string
  price?: number
  /** What the membership card changes about it. */
  primeCardMessage?: string
  frontExtend?: string | null
}

export interface Topping {
  linkId: string
  nameCn: string
  quantity: number
  price?: number
}

export interface SpecialRequirement {
  seqId?: string
  keyName: string
  linkId?: string
}

/** A list, or texts of seqId, ":", keyName, ":", linkId joined by ",". */
export type SpecialRequirements = SpecialRequirement[] | string

/** One part of a set meal. */
export interface MealItem {
  linkId: string
  nameCn?: string
  quantity: number
  roundId?: string
  discountGuid?: string
  /** Unit prices in fen. */
  price?: number
  realPrice?: number
  imageUrl?: string
  specialRequirement?: SpecialRequirements | null
  condimentItems?: Condiment[]
  /** What was chosen about it, as a line of its own has it. */
  base?: TableOrderItem['base']
  size?: TableOrderItem['size']
  frontExtend?: string
  /** The round before an add-on or gift was moved to a round of its own. */
  _origRoundId?: string
}

/** Products that were chosen for a promotion of a set meal. */
export interface AdditionalSelection {
  promotionCode: string
  stepLevel?: number | string
  selectItems: {
    linkId: string
    roundId: string
    quantity: number
    condimentItems?: { linkId: string; roundId: string; quantity: number }[]
    specialRequirement?: SpecialRequirements
  }[]
}

/** One line of the table's order. Prices are for one piece, in fen. */
export interface TableOrderItem {
  id: string
  itemId: string
  linkId: string
  classId: string
  childrenClassId?: string
  groupId?: string
  systemId?: string
  /** 1 is an ordinary product. */
  itemType: number
  nameCn: string
  quantity: number
  price: number
  /** After discounts. */
  realPrice: number
  itemUnitPrice?: number
  itemUnitNetPrice?: number
  itemUnitDisAmount?: number

  discountGuid?: string
  /** In a pair of which one is free: 2 is the bought line, 1 the free one. 0 shows no badge. */
  discountRelFlag?: number
  /** 15 is paid with V-gold. */
  discountType?: number | string
  /** False when the line takes no further discount. */
  discountAble?: boolean
  isMenuDiscount?: number
  promotionCode?: string
  promotionDescCN?: string
  specialFlag?: number
  couponCode?: string
  primeCardName?: string
  primeCardMark?: string

  /** 1 once the kitchen has it. */
  isPlacedItem: 0 | 1
  condimentItems?: Condiment[]
  mealItems?: MealItem[]
  toppingItems?: Topping[]
  specialRequirement?: SpecialRequirements
  additionalSelect?: AdditionalSelection[] | null
  base?: { baseId: string; descCn: string }
  size?: { sizeId: string; descCn: string }
  /** What was chosen, where it is not a base and a size: codes and names joined by "|||", and these by ",". */
  specifications?: string
  /** 8 counts a condiment that was left out as less than none. */
  platType?: number | string
  /** The last figure says with which other offers the line's own goes. */
  isExcluded?: number
  /** The ids and names of base and size, each joined by "|||". */
  tdKeyExtAttributeValues?: { base?: string; size?: string; menuFlag?: string }
  /** The client's own data, as JSON text: `FrontExtend`. */
  frontExtend?: string

  /** 100 is a promotion set meal. */
  saleMode?: number
  specialProductType?: number | string
  /** Its parts are unfolded. */
  visible?: boolean
  minQty?: number
  userInfo?: { id: string; userCode?: string }
  /** By which the kitchen knows the line. */
  sequenceId?: string
  /** When the kitchen got it. */
  posItemTime?: number
  imageUrl?: string
  basicCategory?: string
}

/** What a line carries for the client itself. */
export interface FrontExtend {
  groupId?: string
  /** Added from the panel of suggestions; the second names one opening of it. */
  makeUpFlag?: number | string
  currentPopMakeUpFlag?: number | string | null
  maxQty?: number
  judgeDiy?: number
}

/** The one order that all diners of a table share. The server sends it whole, with each change. Money is in fen. */
export interface TableOrder {
  orderId: string
  orderNo?: string
  orderNumber?: string
  ocOrderNumber?: string
  /** The version; it rises with each change. */
  orderSnapId: number
  /** 0 is paid before the kitchen starts, anything else afterwards. */
  postFlag: number | string
  createTime: number
  orderTime?: number
  orderOpenTime?: number
  seatNumber?: string
  personNum?: number
  store?: TableStore
  currentUser?: Diner
  memberLevel?: number
  /** Further settings as JSON text: `OrderExtend`. */
  extend?: string
  totalAmount: number
  /** Due before V-gold. */
  payMoney: number
  ruleVo?: VGoldRule
  items: TableOrderItem[]
  usedPromotions?: UsedPromotion[]
  /** What has been paid of it so far. */
  tenderInfos?: { discountGuid: string; discountAmount?: number }[]
  couponCode?: string
  /** The activity whose coupon is in use. */
  fullCouponCode?: string
  userInfos: Diner[]
  primeInfos?: CardOffer[]
  onSalePrimes?: CardOffer[]
  buyPrimeCards?: BoughtCard[]
  historyOrderDataFlag?: number | string
  refillOrderNumbers?: string[]
}

export interface OrderExtend {
  /** The table's answer about dishes on trial. */
  isChooseTestDishes?: boolean | string
}

export interface OrderChange {
  order: TableOrder
  removedUsedPromotion?: RemovedPromotion[]
}
