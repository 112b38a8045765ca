import type { WireCartLine } from '@/qv/ordering/wire/cart'

/** A topping, an ingredient or a wish. */
export interface LineExtra {
  nameCN: string
  showName?: string
  quantity: number
  defaultQty?: number
  /** 8: an ingredient of the recipe, which a negative quantity takes off. */
  platType?: number
  itemUnitPrice?: number
  netSalePrice?: number
}

export interface OrderLine {
  id: string
  /** What the kitchen's records call the line. */
  sequenceId?: string
  /** A dish when absent. */
  lineKind?: WireCartLine['lineKind'] | 'pay'
  linkId: string
  nameCN: string
  /** Of a payment: its transaction number. */
  nameEN?: string
  imageName?: string
  /** Of a set meal's component: in one meal. */
  quantity: number
  /** YUAN, of one piece: before reductions, and what is charged. */
  price: number
  realPrice: number
  /** Of one piece of a super meal deal's component. */
  itemUnitPrice?: number
  netSalePrice?: number

  sizeName?: string
  baseName?: string
  size?: { descCn?: string }
  base?: { descCn?: string }
  /** "name|||value" with commas between. */
  specifications?: string
  /** "key:value" with commas between. */
  specialRequirement?: string
  /** JSON: a list of texts. */
  itemDesc?: string
  /** JSON: with `judgeDiy` "1" the condiments' quantities are differences from the recipe. */
  frontExtend?: string
  mealFlag?: boolean
  itemType?: number
  saleMode?: number
  mealItems?: OrderLine[]
  condimentItems?: LineExtra[]
  modifyItems?: LineExtra[]
  toppingItems?: LineExtra[]

  promotionType?: number
  promotionCode?: string
  promotionSign?: string
  promotionICParent?: number
  promotionExtraInfo?: string
  couponCode?: string
  discountGuid?: string | number
  discountRelFlag?: number
  relationId?: string
  specialProductFlag?: string
  isPlacedItem?: boolean
  primeCardName?: string
  primeFoodFlag?: number
  specialFlag?: boolean
  activityType?: string
  offerTypeId?: number
  labelType?: string
  ocLabelType?: string
  /** 0 for a special offer. */
  allowDiscount?: number

  categoryType?: string
  basicCategory?: string
  /** "0" to "5", which is finished. */
  aiStepNo?: string
  aiItemTime?: string
  aiItemDesc?: string
  /** When the till took it, as 14 digits. */
  posItemTime?: string

  /** How many were refunded; -1 when it cannot be. */
  refundQuantity?: number
}

export interface UsedPromotion {
  discountGuid?: string | number
  promotionMarkers?: string[]
  discountCategory?: string
  couponCode?: string
  /** `extend` is a record or its JSON text. */
  useCouponInfo?: { couponCode?: string; extend?: unknown }
}
