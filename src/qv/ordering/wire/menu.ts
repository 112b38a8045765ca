/** The menu as the ordering service sends it. Prices are fen; pictures are paths below the picture host. */

export interface ProductPictures {
  /** For the menu's card. */
  N?: string
  /** Small, for cart lines. */
  S?: string
  /** Wide, behind a whole card. */
  R?: string
}

export interface WireProduct {
  linkId: string
  classId?: string
  nameCn: string
  showNameCn: string
  descCn?: string
  /** "P" single, "C" with condiments, "F" with modifications, "G" group, "M" set meal, "S" promotion meal. */
  menuFlag: string
  /** "1": nothing is left to choose. */
  menuFlagType?: string
  /** "jcbisa" is a pizza. */
  categoryType?: string
  superComboPromotionFlag?: boolean
  price: number
  /** Struck through, while the product is reduced. */
  orgPrice?: number
  /** In the place of `price` and `orgPrice`, where the app has prices of its own. */
  apiPrice?: number
  apiOrgPrice?: number
  priceSale?: number
  /** The pictures of `imageUrlObj` exist as animations too. */
  belongGif?: boolean
  imageUrlObj?: Record<string, string>
  /** The entries of `menuTab` that it is listed under. */
  guideIds?: string[]
  /** The price is that of the cheapest way to have it. */
  isStartPrice?: boolean
  /** "00004": the more pieces, the cheaper. */
  priceMethod?: string
  imageUrlNew: ProductPictures
  /** A small picture before the name. */
  productLabel?: string
  /** A small picture of how hot it is. */
  attrTag?: string
  /** "7.5折", and the same as a number. */
  discountLabel?: string
  discountFinal?: number
  discountStartFlag?: string
  appPromoTips?: string
  partPromo?: boolean
  /** Two parts joined by "#". */
  promotionTip?: string
  /** "1": fetched without waiting. */
  lightningTake?: string
  /** "1": sold out. */
  disabledStatus?: string
  minQty?: number
  maxQty: number
  /** "0": not delivered on its own. */
  allowOrderAlone?: string
  specialProductFlag?: string
  superCombo?: { ciMinCount?: number; minAmount?: number }
  /** Set on what is recommended to this customer. */
  uniqueId?: string
  /** The crusts that a pizza comes with, by the ids of its class's `filter`. */
  baseIds?: string[]
  searchExtraParam?: {
    boughtFlag?: boolean
    /** Texts with the found words in `<em>`. */
    hitShowNameCn?: string
    hitDescCn?: string
    hitItemShowNameCn?: string[]
    hitItemDescCn?: string[]
  }
}

interface WireChildClass {
  classId: string
  nameCn: string
  limit?: string
  menuList: WireProduct[]
}

export interface WireMenuClass {
  classId: string
  nameCn: string
  imageCnUrl?: string
  promotionClass?: string
  /** Empty for a class whose products lie in `childClassList`. */
  menuList: WireProduct[]
  childClassList?: WireChildClass[]
  /** Its child classes are offered in the category column instead of the section's header. */
  isLeftSecondary?: boolean
  /** Crusts to filter by, beside the child classes or alone. */
  filter?: { id?: string; options: { id: string; name: string; imgUrl: string; label?: string }[] }
  /** The class is folded after this many products. */
  menuCollapseCount?: number
}

export interface ProductLabels {
  rankLabel?: string
  /** Two parts joined by "#". */
  tipTitle?: string
  primeLabel?: string
  primeCardName?: string
  primePrice?: number
  primeLabelPrice?: number
  primeCardId?: string
  primeLabelType?: number
  discountProduct?: string
  newProduct?: string
  lightningTake?: string
}

export interface MenuLabelReply {
  /** By link id. */
  menuFilterLabelVoMap: Record<string, ProductLabels>
  /** The filter bar's tags; the ids are `MENU_FILTER_ID`. */
  menuFilterVos: { id: number; filterName: string; bubble?: string }[]
  fVersion?: string
}

export interface WireBanner {
  titleCn: string
  descCn?: string
  /** 1 a class, 4 a product, 5 and 15 coupons, any other a web page. */
  relationType?: number
  linkedClassId?: string
  linkedUrl?: string
  futureImgUrl?: string
  /** The banner of a points activity has these instead. */
  menuBannerImg?: string
  headBannerImg?: string
  pageTitle?: string
  campaignRuleCode?: string
  ruleText?: string
}

export interface MenuReply {
  menuData: WireMenuClass[]
  menuLabel: MenuLabelReply
  bannerList?: WireBanner[]
  /** Further tags of the filter bar, and the bubbles that they may carry. */
  menuTab?: {
    guideId: string
    guideName: string
    guideSceneType?: number | string
    relationTips?: string[]
    relationBanners?: WireBanner[]
  }[]
  tipResList?: { tipId: string; tipTitle: string }[]
  specialPromotion?: { menuList: (WireProduct & { sort?: number })[]; limit?: string }
  newRetailTipList?: { linkedUrl: string; iconText: string; textCn: string }[]
}

/** A banner above a class (`type` 1), or its tip. */
export interface ClassBanner {
  classId: string
  type: number
  imageUrl?: string
  relativeType?: string
  relativeValue?: string
  titleText?: string
}

export interface NoticeReply {
  noticeList: { title: string; desc: string; collectType?: string }[]
  userPrimeInfoList?: { primeCardName: string; validUntil: number }[]
}

export interface SearchReply {
  menuList: WireProduct[]
  /** "search" for hits, "recommend" for what is offered when there are none. */
  resourceType: 'search' | 'recommend'
  extraInfo?: { searchId?: string }
}

export interface Recommendation {
  limit: number
  list: { linkId: string; rank: number; bringOneLinkId?: string }[]
}
