import type { ReactNode } from 'react'
import type { CardFlash, CardSetting } from '@/qv/common-components/advanced/menu-card/menuCardProps'
import type { FlyLayout } from '@/qv/common-components/advanced/menu-card/menuProduct'
import type { HeaderStage } from './constants'
import type { TopContentHeaderStrategy } from './headerStage'
import type { BannerItem } from './menu-banner/bannerItem'
import type {
  AiRecommendData,
  CategoryBannerEntry,
  FilterChoice,
  GlobalFilterTag,
  MenuSection,
  MenuSectionItem,
  OptionId,
} from './menuSection'

/** What both the menu and the search results are given. Heights are in screen units. */
export interface ProductListProps extends CardSetting {
  brand?: string
  productDefaultImg?: string
  styleInfo?: {
    /** Without it the list fills its parent. */
    height?: number
    /** Kept free at the list's end for the cart bar. */
    shopCartheight?: number
    /** Of what stands above the list on its page. */
    otherHeight?: number
  }
  showSafeArea?: boolean
  onMinus?(item: MenuSectionItem): unknown
}

/** The title and what lies between it and the filter bar. */
export interface TopAreaProps {
  backgroundColor?: string
  titleHeight?: number
  /** The top content begins behind the title instead of below it. */
  topContentUnderTitle?: boolean
  topContentHeaderStrategy?: TopContentHeaderStrategy
  renderTitleContent?(): ReactNode
  renderTopContent?(): ReactNode
  /** Held: the top content has scrolled away. */
  onHoldChange?(isHold: boolean): void
  onHeaderStageChange?(stage: HeaderStage): void
}

export interface FilterBarProps {
  gFselectedIds?: OptionId[]
  /** Chosen when the bar is first drawn. */
  firstFilterItem?: Partial<GlobalFilterTag>
  /** `fVersion` and `menuFilterAb` only go into the tracking records. Without the second there is no experiment. */
  fVersion?: string
  menuFilterAb?: boolean
  isTakeout?: boolean
  filterChange?(selectedIds: OptionId[], tag: GlobalFilterTag): unknown
}

export interface CategoryLook {
  /** The icons are single square pictures, not two above each other. */
  classificationSize?: boolean
  /** "2": no icons. */
  primaryCategoryStyleAB?: string | number
}

/** True: a strip of recommendations may appear under the product once it is added. */
interface Recommending {
  isAiRecommend?: boolean
}

export interface QVMenuListProps
  extends ProductListProps,
    TopAreaProps,
    FilterBarProps,
    CategoryLook,
    Pick<CardFlash, 'animated_duration' | 'animation_play_state_paused' | 'animation_play_listener'> {
  menuData?: MenuSection[]
  menuFilterVos?: GlobalFilterTag[]
  aiRecommendData?: AiRecommendData
  /** The most strips at a time. */
  aiRecommendNum?: number | string
  /** Above the first section. */
  bannerList?: BannerItem[]
  /** Set once the product that the customer must choose is in the cart. */
  pepperyId?: string | number | null
  onBannerClick?(banner: CategoryBannerEntry | BannerItem): unknown
  /** The kind is 1 for the section's own button and 2 for a chosen chip, whose first product must be shown. */
  changeShowMoreMenuList?(
    unfold: boolean,
    classId: string,
    itemIndex: number | undefined,
    kind: 1 | 2,
    sectionName?: string,
  ): unknown
  showAllSoldOut?(show: boolean, classId: string): unknown
  /** The page then jumps or filters. */
  onFilterSelect?(choice: FilterChoice): unknown
  /** The picture of a product that has a detail page. */
  onPress?(item: MenuSectionItem, recommending: Recommending): unknown
  onPlus?(item: MenuSectionItem, from: FlyLayout, recommending: Recommending, extra?: unknown): unknown
  /** By how much the typed count differs from the one before. */
  onPressNum?(item: MenuSectionItem, change: number): unknown
}

/** What a list hands on to each of its cards. */
export const cardSettingOf = (list: ProductListProps) => ({
  productCountMap: list.productCountMap,
  defaultImg: list.productDefaultImg,
  source_page: list.source_page,
  storeCode: list.storeCode,
  currentStore: list.currentStore,
  orderId: list.orderId,
  gFilterName: list.gFilterName,
  trackingBl: list.trackingBl,
  isEnterprise: list.isEnterprise,
  isOrderSecretary: list.isOrderSecretary,
  cardRuntimeContext: list.cardRuntimeContext,
  isDirectAdd: list.isDirectAdd,
  onCardChooseStore: list.onCardChooseStore,
  onArrivalReminderPress: list.onArrivalReminderPress,
})
