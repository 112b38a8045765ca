import type { PriceInfo } from '@/qv/ordering-shared/priceCalculation'
import type { ProductFacts, Promotion, RealTimePrice } from '@/qv/product-detail/wire'
import type { HeadInfo } from './displayMode'
import type { ProductType } from './productType'

/**
 * A product as the product pages hold it. The same record stands for the product that was opened, for each item
 * of its rounds and, with a `count`, for what the customer chose.
 *
 * A dish with choices has one round that lists its variants (one, if it has no sizes); each variant has the rounds
 * of its condiments. A set meal's rounds list dishes.
 */
export interface ProductDetail extends ProductFacts {
  nameCn: string
  name: string
  productItemType?: ProductType
  /** On a variant: its group, and its options in words. */
  productGroupId?: string
  specsInfo?: string
  baseName?: string
  description?: string
  formatDescCn?: string
  imgUrlS?: string
  imgUrlY?: string
  imgUrlC?: string
  detailImgArr?: string[]
  hotLevel?: string
  productLabel2?: string
  appPromoTips?: string
  orderId?: string
  brand?: string
  response_code?: string | number

  isSoldOut: boolean
  isCanDirectAdd?: boolean
  isNotAdd?: boolean
  isFromMealDetail?: boolean
  /** There is something to choose before it goes into a set meal. */
  isNeedDoSpecSelect?: boolean
  isSingleProductInGroup?: boolean

  /** What it costs here: within a set meal of a fixed price that is only the difference. */
  showPriceInfo: PriceInfo
  /** Struck through; within a set meal, what it costs on its own. */
  showOriginPriceInfo?: PriceInfo
  /** What it is sold for on its own. */
  menuPriceInfo: PriceInfo
  /** What it adds to a set meal's fixed price; on a chosen entry its paid condiments are in it. */
  diffPriceInfo?: PriceInfo
  /** Yuan, for a holder of the card. */
  showPrimePrice?: number
  ban_merge_price?: boolean
  totalPrice?: number
  primeLabelName?: string
  /** Yuan. */
  primeLabelPrice?: string
  primeBtnName?: string

  roundList: Round[]
  formattedPromotionRounds?: Round[]
  viewOptionValues?: { optionClassId: string; optionId: string }[]
  roundChoiceLabel?: { id: string; name: string; index: number }
  isModify?: boolean

  count?: number
  roundId?: string
  isCondiment?: boolean
  /** On the first line that the popup hands back: yuan on its button, and struck through there. */
  displayed_prices?: number
  displayed_org_prices?: number
  /** Within a set meal: its round's kind, the round's place among those to choose from, and its own in the round. */
  roundType?: string
  roundIndex?: number
  _itemIndex_?: number
  isPresence?: boolean
  /** The fixed round that an included dish comes from. */
  _presenceSourceRoundId?: string
  /** An add-on or gift whose amount is not reached. */
  isPromoLocked?: boolean
  /** A gift that is put in without being chosen. */
  _isExtraGift_?: boolean
  mergeSource?: { roundId: string; roundName: string; maxCount: number; isFlexA: boolean }
  /** Which of the copies being edited this entry holds. */
  _cus_?: number[]

  _apiRealPrice?: number
  _superComboHeadInfo?: HeadInfo
  _superPromotion?: Promotion | null
  discountDetails?: { use?: boolean }
}

export interface Option {
  id: string
  name: string
  optionDesc?: string
  imgUrl?: string
}

export interface OptionClass {
  id: string
  name: string
  options: Option[]
  /** The class of the crusts. */
  cakeBase?: boolean
}

export interface ChoiceLabel {
  id: string
  name: string
  roundId: string
  firstItemIndex: number
  itemsLength: number
}

export interface Round<Item = ProductDetail> {
  /** "G" variants, "C" condiments, "F" wishes, "M" dishes, "M-A" add-ons, "M-G" gifts. */
  type: string
  id: string
  name: string
  /** The most; without it there is no limit. */
  itemCount?: number
  minItemCount?: number
  itemList: Item[]
  viewOptionList: OptionClass[]
  roundChoiceLabelList?: ChoiceLabel[]
  isModify?: boolean
  maxShare?: number
  maxGrammage?: number

  roundType?: string
  /** The one round in which a set meal shows everything that it always comes with. */
  isPresence?: boolean
  constrainByCiMaxQty?: string
  discountFlag?: string
  mergerRoundId?: number | string
  /** Fen from which add-ons or gifts are to be had. */
  conditionProductMoney?: number
  giftStepMode?: boolean
  giftMultiStep?: boolean

  _isMergedRound?: boolean
  mergeSourceRoundIds?: string[]
  mergeFlexALinkIds?: string[]
  mergeFlexAMaxCount?: number
  mergeFlexBMaxCount?: number
  _mergeN?: number
}

/** The server's price with its add-on and gift rounds ready to be drawn. */
export interface LivePrice extends RealTimePrice {
  formattedPromotionRounds?: Round[]
}

export const getSelectCount = (entries: { count?: number }[] = []) =>
  entries.reduce((sum, { count = 0 }) => sum + count, 0)
