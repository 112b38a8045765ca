import type { MenuProduct } from '@/qv/common-components/advanced/menu-card/menuProduct'
import type { MenuFilterType } from './constants'

/** -1 stands for "all". */
export type OptionId = string | number

/** A part of a section: a secondary class, or something to filter by. */
export interface FilterOption {
  id: OptionId
  name?: string
  /** Of the class's first product in its section; -1 while it has none. */
  firstItemIndex?: number
  /** No product passes this filter. */
  isEmpty?: boolean
  firstLevelClassId?: string
  imgUrl?: string
  /** A badge on the picture. */
  label?: string
}

export interface FilterOptionInfo {
  /** The header's title. */
  name?: string
  filterType?: MenuFilterType
  filterOptionArr?: FilterOption[]
  /** The pizzas: a row of tastes to scroll to, and the crusts of `filter` to filter by. */
  scrollWithFilter?: boolean
  filter?: { options?: FilterOption[] }
  selectId?: OptionId
  /** By option id, how far the row of chips is scrolled to show that chip, in screen units. */
  _labelScroll_?: Record<string, number>
  classId?: string
  classIndex?: number
}

/** What the customer has chosen in a section's header or in the category column. */
export interface FilterChoice {
  item: FilterOption
  filterOptionInfo: FilterOptionInfo
  withoutScroll?: boolean
}

export interface MenuSectionItem extends MenuProduct {
  /** Unique in the whole list. */
  keyIndex?: string
  classIndex?: number
  itemIndex?: number
  /** Of a recommended product: the product that its strip follows, and its place in the strip. */
  preProductId?: string
  recommendIndex?: number
  /** Set when a recommended product contains that one. */
  bringOneLinkId?: string
}

/** The page gets the whole record back when it is tapped. */
export interface CategoryBannerEntry {
  imageUrl?: string
  titleText?: string
}

/** One class of the menu. */
export interface MenuSection<Item extends MenuSectionItem = MenuSectionItem> {
  classId: string
  nameCn?: string
  /** The products that are shown now. */
  data: Item[]
  /** The icon in the category column, and the bubble above the name there. */
  imgUrl?: string
  tipInfo?: { imageUrl?: string }
  bannerArr?: CategoryBannerEntry[]
  filterOptionInfo?: FilterOptionInfo
  /** The secondary classes stand in the category column instead of the header. */
  isLeftSecondary?: boolean
  /** What the customer has bought before: no header, and low rows. */
  isGuessYouLike?: boolean
  /** The section folds, and is unfolded now. */
  showMoreBtn?: boolean
  showAll?: boolean
  /** Its sold-out products fold, and are shown now. */
  showMoreSoldOutBtn?: boolean
  isShowAllSoldOut?: boolean
  /** Everything is sold out. */
  isClassMenuEmpty?: boolean
  disabledMenuList?: Item[]
}

/** The products recommended under another one, and where that one stands. */
export interface AiRecommendEntry<Item extends MenuSectionItem = MenuSectionItem> {
  list: Item[]
  masterClassIndex: number
  masterItemIndex: number
}

/** By `aiRecommendKey` of the product that the strip follows. */
export type AiRecommendData<Item extends MenuSectionItem = MenuSectionItem> = Record<
  string,
  AiRecommendEntry<Item> | undefined
>

export const aiRecommendKey = ({ classId, secondClassId, linkId }: Partial<MenuProduct>) =>
  [classId, secondClassId, linkId].join('_')

/** A tag of the bar that filters the whole menu. */
export interface GlobalFilterTag {
  id: OptionId
  filterName?: string
  bubble?: string
  isZdkHorizontalMenu?: boolean
}
