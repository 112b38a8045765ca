import type { TableMenuState } from '@table/state/menu/slice'
import { ypx } from '@/common/base-core/metrics'
import type { RowHeights } from '@/platform/components/sectioned-list/sectionLayout'
import { availableOptions, showsSoldOutFold } from '@/qv/common-components/menu-list/geometry'
import type { ListedSection } from './sections'

/** The list measures no row, so whatever it places is exactly as high as this says. */
export const HEIGHTS = {
  MenuItemHeight: ypx(130),
  newMenuItemHeight: ypx(147),
  tagListHight: ypx(51),
  SectionHeader: ypx(32),
  ModeSectionHeader: ypx(149) + ypx(19),
  SecondClass: ypx(36),
  RegularOrderHeader: ypx(30),
  RegularOrderItemHeight: ypx(24),
  RegularOrderItemHeightMargin: ypx(12),
  RegularOrderFootHeight: ypx(24),
  SectionBanner: ypx(96),
  MOREBTNHEIGHT: ypx(29),
  sellObjClassHeight: ypx(36),
}

const none: TableMenuState['menuFoodList'] = {}

/** What is recommended under a dish; a tag shows its own dishes only. */
export const recommendedIn = ({
  menuFoodList,
  tagsNumber,
}: Pick<TableMenuState, 'menuFoodList' | 'tagsNumber'>) => (tagsNumber.includes('0') ? menuFoodList : none)

/** Of what is recommended under a dish. */
const stripHeight = (count: number) => (count === 0 ? 0 : ypx(count === 1 ? 133 : 170))

export function getSectionHeaderHeight({
  isGuessYouLike,
  isLeftSecondary,
  filterOptionInfo: info,
}: ListedSection) {
  if (isGuessYouLike) return 0
  const seam = 2
  if (info?.filter) return HEIGHTS.ModeSectionHeader - (isLeftSecondary ? ypx(41) : 0) + seam
  const hasChips = !isLeftSecondary && availableOptions(info).length > 0
  return HEIGHTS.SectionHeader + (hasChips ? HEIGHTS.SecondClass : 0) + seam
}

export function getSectionFooterHeight(section: ListedSection) {
  const { isGuessYouLike, showMoreBtn } = section
  if (isGuessYouLike) return showMoreBtn ? HEIGHTS.RegularOrderFootHeight : 0
  return (
    (showMoreBtn ? HEIGHTS.MOREBTNHEIGHT : 0) + (showsSoldOutFold(section) ? HEIGHTS.sellObjClassHeight : 0)
  )
}

function regularOrderHeight(index: number, { data }: ListedSection) {
  const { RegularOrderHeader, RegularOrderItemHeight, RegularOrderItemHeightMargin } = HEIGHTS
  return (
    (index === 0 ? RegularOrderHeader : 0) +
    RegularOrderItemHeight +
    (index < data.length - 1 ? RegularOrderItemHeightMargin : 0)
  )
}

/** `menuFoodList` holds what is recommended under a dish, `menuHeightArr` the dishes with a taller card. */
export const createRowHeights = ({
  menuFoodList,
  menuHeightArr,
}: Pick<TableMenuState, 'menuFoodList' | 'menuHeightArr'>): RowHeights<ListedSection> => ({
  header: getSectionHeaderHeight,
  item: ({ linkId }, index, section) =>
    section.isGuessYouLike
      ? regularOrderHeight(index, section)
      : (index === 0 && section.bannerArr?.length ? HEIGHTS.SectionBanner : 0) +
        (menuHeightArr.includes(linkId) ? HEIGHTS.newMenuItemHeight : HEIGHTS.MenuItemHeight) +
        stripHeight(menuFoodList[linkId]?.length ?? 0),
  footer: getSectionFooterHeight,
})

/** How wide the category column is. */
export const columnWidth = ypx(78)
