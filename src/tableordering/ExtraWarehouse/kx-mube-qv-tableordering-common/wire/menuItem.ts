/** The table's menu as `menu/getMenu` answers it. Amounts are fen. */

/** Single, group of variants, set meal, promotion set meal. */
type TableMenuFlag = 'P' | 'P1' | 'M' | 'S'

export interface MenuItemAttributes {
  menuFlag?: TableMenuFlag
  /** "1" leaves nothing to choose. */
  menuFlagType?: string
  /** "1" is a single product with a page of its own although it has specifications. */
  menuType?: string
  /** "C" a dish that comes with condiments, "N" so many pieces for so much less. */
  subMenuFlag?: string
  /** "00001" one price plus differences, "00003" the sum of the dishes, "00004" a discount by their number. */
  priceMethod?: string
  /** Of a percentage price: 85 is paid of 100. */
  priceMethodValue?: number
  /** "0": toppings keep their full price in a percentage price. */
  isCondimentDiscountAllow?: string
  /** The least it costs, where that depends on what is chosen. */
  startPrice?: number
  /** Struck through, while the product is reduced. */
  orgPrice?: number
  discountPrice?: number
  /** The most in one order and the least in one purchase. */
  maxQty?: number
  minQty?: number
  /** The card shows what follows the first blank on a second line. */
  showName?: string
  /** Path of the picture that tells a state, such as 新品. */
  statusTag?: string
  /** "jcbisa" is a pizza, "jcerheyibisa" one of two halves. */
  basic_category?: string
  /** "6" is a level of spiciness. */
  Special_Product?: string
  /** "Member": guests sign in first. */
  Is_Member_Product?: string
  /** "1" for a dish on trial, which the table has to agree to. */
  Test_Dish?: string
  /** From "1", a little hot, to "3". */
  Choose_Spiciness?: string
  /** Path of the small picture behind its name, such as a chilli. */
  attrTag?: string
  /** "Y" when it is filled up again for nothing. */
  Free_Refill?: string
  /** An id, "|||" and a name; the id "000" is none. */
  base?: string
  size?: string
  /** The same for every specification, joined by ",". */
  specInfo?: string
  packageBoxNum?: number
  Category_For_Printing?: string
  saleFlag?: string
  Product_Weight?: string
  Promotion_Details?: string
  Other_Info?: string
  Product_Description?: string
  /** Joined by ",". */
  Product_Material?: string
}

/** Paths below the picture host. */
export interface MenuItemPictures {
  /** For the menu's card. */
  N?: string
  /** Wide, behind a whole card. */
  R?: string
  /** Small, for cart lines. */
  S?: string
  M?: string
  L?: string
  /** Wide, at the top of its page. */
  Y?: string
  /** One half of a pizza. */
  C?: string
}

/**
 * A product. Items within others (variants, dishes of a set meal, condiments) have the same record; the reply gives
 * only their `linkId` and what is special about them there, and `menus` holds the rest under the same link id.
 */
export interface TableMenuItem {
  linkId: string
  /** What the table's order counts together: the group's link id for a variant, its own for any other product. */
  groupId?: string
  systemId?: string
  classId?: string
  parentClassId?: string
  childrenClassId?: string
  type?: string
  cnName?: string
  /** Of a record with `type` "group". */
  productGroupName?: string
  uniqueId?: string
  /** A product whose price is that of its variants or dishes has none. */
  price?: number
  /** What the choices that have to be made add at least. */
  forceMinAddPrice?: number
  /** In an offer. */
  realPrice?: number
  /** Within a set meal. */
  addPrice?: number
  /** Daily windows: "10:00-14:00". */
  sellTimes?: string[]
  /** 1 is sold out. */
  operateType?: number
  isFreeRefill?: string | boolean
  imgUrl?: MenuItemPictures
  detailImgArr?: string[]
  tdKeyExtAttributeValues?: MenuItemAttributes

  /** The variants of a group, and what tells them apart. */
  keys?: TableMenuItem[]
  /** In the menu's reply: places in its `shared`, where the rest of this record lies. */
  shares?: number[]
  groupSpec?: SpecLevel[]
  /** Of a variant: one option for each level, in their order. */
  specs?: KeySpec[]
  /** "Y" for the variant that the group opens with. */
  default?: string
  /** Of a group's record, where the attributes are silent. */
  productWeight?: string
  activityExplain?: string
  otherExplain?: string
  desc?: string
  rawMaterial?: string

  tdProductDosingGroupInfos?: DosingGroup[]
  tdToppingGroupInfos?: DosingGroup[]
  tdKeyModifyGroupinfo?: KeyModifyGroup[]
  tdProductQvDiyInfos?: DiyInfo
  tdComboContentInfos?: ComboRound[]
  tdSuperComboContentInfos?: SuperComboContent
  /** Of a set meal that costs less the more dishes it has: the percentage that is paid from so many on. */
  priceLevel?: { count: number; discount: number }[]

  /** Set by whoever hands the product on, not by the service. */
  quantity?: number
  couponCode?: string
  promotionCode?: string
  isCoupon?: boolean
  isTopping?: boolean
  /** The gifts that an offer leaves of a group. */
  products?: string[]
  /** Shown by the panel that suggests more dishes; the second says for which gap. */
  isCollectAi?: boolean
  makeUpFlag?: boolean
  currentPopMakeUpFlag?: number
  productItemType?: string
  menuFlagType?: string
  /** Rebuilt from a cart line or a gift: the class's filter does not apply. */
  notDependClassId?: boolean
  isBuyOneGiveOne?: boolean
  /** Chosen in the cart line that is opened again, and how many. */
  _isDefault?: boolean
  _defaultQuantity?: number
  _firstDefault?: boolean
  /** The record is complete already. */
  dealNewDetail?: boolean
}

export interface SpecLevel {
  specId: string
  specName: string
  specDetails: SpecOption[]
}

export interface SpecOption {
  specCode: string
  specLabel: string
  specDesc?: string
  filterName?: string
  /** Path of a picture of the option. */
  filterUrl?: string
  operateType?: number
  /** "Y": of a recommended dish so many of this variant are. */
  aiDefault?: string
  aiDefaultNum?: number
  linkId?: string
}

export interface KeySpec {
  specId: string
  specCode: string
  specLabel: string
  specDesc?: string
}

/** Condiments. Without a least number they are toppings. */
export interface DosingGroup {
  linkId?: string
  cnName?: string
  dosingAmountMin?: number
  dosingAmountMax?: number
  productDosingDetails?: DosingDetail[]
}

export interface DosingDetail extends TableMenuItem {
  roundId?: string | number
  /** The most of this one. */
  dosingAmountMax?: number
  dosingAmountMin?: number
  /** "true" when it goes in if nobody chooses; "Y" when it is recommended. */
  isDefault?: string
  aiDefault?: string
}

/** Wishes that cost nothing: less ice. */
export interface KeyModifyGroup {
  seqId: string
  cnName?: string
  keyModifyDetails: KeyModifyDetail[]
}

export interface KeyModifyDetail extends TableMenuItem {
  seqId: string
  keyName: string
}

/** What lies on a pizza, and what can lie on it too. */
export interface DiyInfo {
  /** What a line names as their round. */
  roundId?: string
  diyInfoItems: DiyItem[]
  maxShare?: number
  maxGrammage?: number
}

interface DiyItem extends TableMenuItem {
  /** "B" an ingredient of the recipe, "A" an extra topping. */
  diyType: 'A' | 'B'
  /** Units that the recipe holds. */
  defaultCount?: number
  perGrammage?: number
  maxQty?: number
}

/** A place of a set meal and the dishes that can fill it. */
export interface ComboRound {
  roundId: string
  cnName?: string
  minQty?: number
  maxQty?: number
  /** Included in the price; `price` is what a dish costs here. */
  tdComboContentInfo?: ComboDish[]
  /** For a surcharge, which is their `price`. */
  tdFavorableInfo?: ComboDish[]
  /** Two rounds with the same number are shown as one. */
  mergerRoundId?: number | string
  /** Sub-headings of a long round. */
  roundChoiceLabelList?: { id: string; name: string; itemList: { linkId: string }[] }[]
}

export interface ComboDish extends TableMenuItem {
  /** "Y": it is chosen when the set meal opens; `aiDefaultNum` of it. */
  aiDefault?: string
  aiDefaultNum?: number
}

/** The rounds of a promotion set meal, and its limits as a whole. */
export interface SuperComboContent {
  superComboContentDetails: ComboRound[]
  minCount?: number
  maxCount?: number
  minAmount?: number
  /** "Y": the server prices it while it is put together. */
  superComboPromotionFlag?: string
  /** The percentage that is paid from so many dishes on. */
  priceLevel?: { count: number; discount: number }[]
}

export const TAG_TYPE = {
  PICTURE: '2',
  /** By position, and within a set meal. */
  DECORATION: '4',
  HALVES: '5',
  /** 尊享卡 */
  PRIME: '6',
  /** 折扣标签 */
  DISCOUNT: '7',
  /** 热销榜 */
  HOT_SALE: '10',
  /** Only in the app: its text is the price in yuan. */
  APP_EXCLUSIVE: '11',
  /** A picture of a state, and one of how hot it is. */
  STATUS: '12',
  PEPPER: '13',
} as const

export interface MenuTag {
  tagType: string
  tagText?: string
  /** "0" the card, "4" within the set meals of `comboIds`; several may be joined. */
  position?: string
  comboIds?: string[]
  /** The offers of a membership card that give this price. */
  activityIds?: string[]
  discountPrice?: number
  startPrice?: number
  imageUrl?: string
  /** Of a discount: the percentage paid, 1 when it also holds for the condiments of `condimentMap`. */
  discountValue?: number
  discountType?: number
  condimentMap?: Record<string, boolean>
}

/** By link id, then by `TAG_TYPE`. */
export type TagServer = Record<string, { tags: Record<string, MenuTag[]> } | undefined>

/** An entry of the bar that filters the menu: "0" all, "6", "7" and "10" as in `TAG_TYPE`. */
export interface TagFilter {
  tagType: string
  tagText: string
  linkIdArr: string[]
}

/** A product's place in a class. */
export interface TableMenuKey {
  linkId: string
  classId?: string
  childrenClassId?: string
  /** Folded or filtered away. */
  hide?: boolean
}

export interface TableMenuChildClass {
  classId: string
  className: string
  parentClassId?: string
  keys: TableMenuKey[]
}

/** A class has products of its own or secondary classes, of which the first holds all products of the others. */
export interface TableMenuClass {
  classId: string
  className: string
  /** Path of the picture in the category column. */
  imgUrl?: string
  keys?: TableMenuKey[]
  children?: TableMenuChildClass[]
  filterCondition?: FilterCondition
  classExtAttributeValues?: ClassAttributes
  /** Above its first dish. */
  banners?: ClassBanner[]
}

/** Leads to a class or a dish. */
export interface ClassBanner {
  pictureUrl: string
  titleCn?: string
  classId?: string
  linkId?: string
}

interface ClassAttributes {
  /** "2": not a class of the menu's list. */
  showType?: string
  /** "0": the secondary classes are offered in the category column instead of the section's header. */
  SecondaryPosition?: string
  /** The list is folded after so many secondary classes. */
  moreTypesOfNum?: number
  /** A spec id and an option's code to open products with; each may hold several, joined by "|||". */
  filterCondition?: string
  filterConditionValue?: string
  /** A small line under the title. */
  tip?: string
}

export interface FilterCondition {
  /** The spec level that variants are told apart by. */
  id: string
  /** The attribute that decides for single products. */
  extValue: keyof MenuItemAttributes
  conditions: FilterTab[]
}

export interface FilterTab {
  /** An option of the level of sizes; "0" is all. */
  code: string
  name: string
  showName: string
  order: number
  extCode?: string
}

/** What the diner bought before. */
export interface RegularOrder {
  classId: string
  className?: string
  /** One dish of each category is offered, up to `maxReturnNum`. */
  menuList: { linkId: string; categoryOthers: string }[]
  maxReturnNum: number
  classExtAttributeValues?: ClassAttributes
}

export interface TableMenuReply {
  /**
   * By link id: groups lie in `productGroup`, any other product and condiment in `menus`. Variants lie in their group's
   * `keys`. A record says nothing that follows from its name, its group or `shared`.
   */
  menus: Record<string, TableMenuItem>
  productGroup: Record<string, TableMenuItem>
  /** What many products have alike, such as their toppings. */
  shared: Partial<TableMenuItem>[]
  classes: TableMenuClass[]
  tagServer: TagServer
  tagList: TagFilter[]
  /** Link ids of the levels of spiciness, of which an order with hot dishes names one. */
  hotLevelFoodList: string[]
  /** Products that the table's order counts as one, by group id. */
  pocP?: Record<string, string>
  menuRegularOrderInfo?: { result: RegularOrder[] }
  /** How many recommendations a visit may ask for by tapping pictures. */
  takeOneNum?: number
}
