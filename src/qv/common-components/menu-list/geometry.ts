import { rpx } from '@/common/base-core/metrics'
import type { RowHeights } from '@/platform/components/sectioned-list/sectionLayout'
import { CARD_HEIGHT } from '@/qv/common-components/advanced/menu-card/cardHeight'
import { GLOBAL_FILTER, ELEMENT_HEIGHTS as HEIGHTS, MENU_FILTER_TYPE } from './constants'
import {
  type AiRecommendData,
  aiRecommendKey,
  type FilterOption,
  type FilterOptionInfo,
  type MenuSection,
  type MenuSectionItem,
  type OptionId,
} from './menuSection'

interface Recommendations {
  aiRecommendData?: AiRecommendData
  gFselectedIds?: OptionId[]
}

/** Where a section lies, in screen units from the end of the top content. */
export interface SectionTopEntry {
  /** That of the first section lies before the menu's banner. */
  top: number
  bannerHeight: number
  categoryBanner: number
  /** Where each product ends, from the start of the first one. */
  total_height_list: number[]
  isGuessYouLike?: boolean
}

export const showsWholeMenu = ({ gFselectedIds }: Recommendations) =>
  gFselectedIds?.includes(GLOBAL_FILTER.ALL) ?? false

/** What is recommended under a product; nothing while the menu is filtered. */
export const recommendedAfter = (item: MenuSectionItem, menu: Recommendations) =>
  (menu.aiRecommendData && showsWholeMenu(menu) && menu.aiRecommendData[aiRecommendKey(item)]?.list) || []

export const leadsToProducts = (info?: FilterOptionInfo) => info?.filterType === MENU_FILTER_TYPE.SCROLL_TO

export const availableOptions = (info?: FilterOptionInfo) =>
  info?.filterOptionArr?.filter((option) =>
    leadsToProducts(info) ? option.firstItemIndex !== -1 : !option.isEmpty,
  ) ?? []

export const showsSoldOutFold = ({ showMoreSoldOutBtn, showMoreBtn, showAll }: MenuSection) =>
  Boolean(showMoreSoldOutBtn && (showAll || !showMoreBtn))

function headerHeight({ isGuessYouLike, isLeftSecondary, filterOptionInfo: info }: MenuSection) {
  if (isGuessYouLike) return 0
  if (info?.filterType === MENU_FILTER_TYPE.FILTER) return HEIGHTS.SECTION_HEADER4
  if (info?.scrollWithFilter) return HEIGHTS.SECTION_HEADER3
  return !isLeftSecondary && availableOptions(info).length > 0
    ? HEIGHTS.SECTION_HEADER2
    : HEIGHTS.SECTION_HEADER
}

/** Of what stands in the first row above its product. */
function leadHeight({ isGuessYouLike, bannerArr }: MenuSection) {
  if (isGuessYouLike) return HEIGHTS.BUYED_HEADER
  return bannerArr?.length ? HEIGHTS.CATEGORY_BANNER : 0
}

/** Of a strip with so many recommendations. */
export const stripHeight = (count: number) =>
  count > 1 ? HEIGHTS.AI_RECOMMEND_HEIGHT_MULTI : count * HEIGHTS.AI_RECOMMEND_HEIGHT_SINGLE

function productHeight(item: MenuSectionItem, section: MenuSection, menu: Recommendations) {
  if (section.isGuessYouLike) return HEIGHTS.BUYED_ITEM
  return (item.menu_card_height ?? CARD_HEIGHT) + stripHeight(recommendedAfter(item, menu).length)
}

function footerHeight(section: MenuSection) {
  if (section.isGuessYouLike) return section.showMoreBtn ? HEIGHTS.BUYED_MORE : 0
  return (
    (showsSoldOutFold(section) ? HEIGHTS.SOLD_OUT_MORE : 0) + (section.showMoreBtn ? HEIGHTS.MENU_MORE : 0)
  )
}

export function createRowHeights(menu: Recommendations): RowHeights<MenuSection> {
  const unit = rpx(1)
  return {
    header: (section) => unit * headerHeight(section),
    item: (item, index, section) =>
      unit * ((index ? 0 : leadHeight(section)) + productHeight(item, section, menu)),
    footer: (section) => unit * footerHeight(section),
  }
}

export function createMenuTopList(
  sections: MenuSection[],
  menu: Recommendations,
  banner: number,
): SectionTopEntry[] {
  const unit = rpx(1)
  let top = 0
  return sections.map((section, index) => {
    const { data, isGuessYouLike } = section
    const lead = data.length > 0 ? unit * leadHeight(section) : 0
    let products = 0
    const entry = {
      top,
      isGuessYouLike,
      bannerHeight: index === 0 ? banner : 0,
      categoryBanner: isGuessYouLike ? 0 : lead,
      total_height_list: data.map((item) => (products += unit * productHeight(item, section, menu))),
    }
    top += entry.bannerHeight + lead + products + unit * (headerHeight(section) + footerHeight(section))
    return entry
  })
}

const productsTop = (entry: SectionTopEntry) => entry.top + entry.bannerHeight + entry.categoryBanner

/** The offset at which a product stands under its section's pinned header; NaN for a section that is not there. */
export function getScrollTop(topList: SectionTopEntry[], sectionIndex = -1, itemIndex = 0): number {
  const entry: SectionTopEntry | undefined = topList[sectionIndex]
  if (!entry) return Number.NaN
  const title = entry.isGuessYouLike ? rpx(HEIGHTS.BUYED_HEADER) : 0
  return productsTop(entry) + title + (entry.total_height_list.slice(0, itemIndex).at(-1) ?? 0)
}

/** The product under the pinned header. A section counts from a little after its start. */
export function productAt(topList: SectionTopEntry[], offset: number) {
  const sectionIndex = Math.max(
    0,
    topList.findLastIndex(({ top }) => offset >= top + 10),
  )
  const entry: SectionTopEntry | undefined = topList[sectionIndex]
  if (!entry || entry.isGuessYouLike) return { sectionIndex, itemIndex: 0 }
  const itemIndex = entry.total_height_list.findIndex((end) => end > offset - productsTop(entry))
  return { sectionIndex, itemIndex: Math.max(0, itemIndex) }
}

/** The index of the secondary class that a product belongs to. */
export const optionIndexOf = (options: FilterOption[], itemIndex: number) =>
  Math.max(
    0,
    options.findLastIndex(({ firstItemIndex = -1 }) => firstItemIndex !== -1 && firstItemIndex <= itemIndex),
  )
