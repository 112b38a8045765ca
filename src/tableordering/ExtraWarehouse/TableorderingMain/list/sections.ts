import { filterFoodsByTags } from '@table/menu/foodDetailInfo'
import { type MenuRow, type MenuSection, productOf } from '@table/menu/menuData'
import { type FilledTab, resetFilterCondition } from '@table/menu/menuTool'
import { getClassPropImage, getImageUrl } from '@table/menu/pictures'
import { getOperateType } from '@table/menu/sale'
import type { TableMenuState } from '@table/state/menu/slice'
import { MENU_FILTER_TYPE } from '@/qv/common-components/menu-list/constants'
import { showsSoldOutFold } from '@/qv/common-components/menu-list/geometry'
import type { MenuSection as KitSection } from '@/qv/common-components/menu-list/menuSection'

/** A class as the list shows it now: folded, filtered, and with what is sold out at its end. */
export interface ListedSection extends KitSection {
  data: MenuRow[]
  /** With what is folded away, in the same order. */
  whole: MenuRow[]
  /** So many of these can be ordered; the others follow them. */
  availableCount: number
}

/** What the diner has chosen to see. */
export interface ListChoices extends Pick<TableMenuState, 'tagsNumber' | 'openRnMore'> {
  /** Link ids of what turned out to be sold out after the menu was loaded. */
  soldOut: string[]
  /** By class id: the code of the tab that filters the class. */
  filters: Record<string, string | undefined>
  /** Class ids: their sold-out dishes are shown. */
  unfoldedSoldOut: string[]
  showsAllBought: boolean
}

export const ALL_TAGS = '0'
/** Of a tab that filters a class. */
export const ALL_CODE = '0'

const FEW_BOUGHT = 3

const rowsOf = ({ keys, children }: FilledTab) => keys ?? children?.[0]?.keys ?? []

/** The picture of a tab is that of the option that the class's first dishes have. */
function tabPicture({ keys }: MenuSection, specId: string, code: string) {
  for (const { linkId } of keys) {
    const level = productOf(linkId)?.groupSpec?.find((spec) => spec.specId === specId)
    const url = level?.specDetails?.find(({ specCode }) => specCode === code)?.filterUrl
    if (url) return getImageUrl(url)
  }
}

export function isOut({ linkId }: Pick<MenuRow, 'linkId'>, soldOut: string[]): boolean {
  const product = productOf(linkId)
  return !product || getOperateType(product) !== 0 || soldOut.includes(linkId)
}

function classSection(section: MenuSection, choices: ListChoices): ListedSection {
  const { classId, className, imgUrl, children, classExtAttributeValues: attributes } = section
  const { tagsNumber, openRnMore, soldOut, filters, unfoldedSoldOut } = choices
  const filter = resetFilterCondition(section)
  const tab = filter?.conditions.find(({ code }) => code === filters[classId])

  const rows = filterFoodsByTags(tab ? rowsOf(tab) : section.keys, tagsNumber)
  const out = rows.filter((row) => isOut(row, soldOut))
  const outRows = new Set(out)
  const available = rows.filter((row) => !outRows.has(row))

  const [, ...ownClasses] = children
  const fold = tagsNumber.includes(ALL_TAGS) ? openRnMore[classId] : undefined
  const leading = ownClasses.slice(0, attributes?.moreTypesOfNum).map((child) => child.classId)
  const led = available.filter(({ childrenClassId = '' }) => leading.includes(childrenClassId))
  // What leads may be sold out, and the rest is not.
  const isFolded = led.length > 0 && fold?.[0]
  const listed = isFolded ? led : available

  const look: KitSection = {
    classId,
    nameCn: className,
    imgUrl: getClassPropImage(imgUrl),
    data: [],
    bannerArr: tagsNumber.includes(ALL_TAGS)
      ? section.banners?.map((banner) => ({
          ...banner,
          imageUrl: getImageUrl(banner.pictureUrl),
          titleText: banner.titleCn,
        }))
      : undefined,
    isLeftSecondary: attributes?.SecondaryPosition === '0',
    showMoreBtn: Boolean(fold) && led.length > 0 && led.length < available.length,
    showAll: !isFolded,
    showMoreSoldOutBtn: out.length > 0 && available.length > 0,
    isShowAllSoldOut: unfoldedSoldOut.includes(classId),
    filterOptionInfo: {
      name: className,
      filterType: MENU_FILTER_TYPE.SCROLL_TO,
      filterOptionArr: ownClasses.map((child) => ({
        id: child.classId,
        name: child.className,
        firstLevelClassId: classId,
        firstItemIndex: available.findIndex(({ childrenClassId }) => childrenClassId === child.classId),
      })),
      ...(filter && {
        scrollWithFilter: true,
        selectId: tab && tab.code !== ALL_CODE ? tab.code : undefined,
        filter: {
          options: filter.conditions
            .filter(({ code }) => code !== ALL_CODE)
            .map((each) => ({
              id: each.code,
              name: each.showName,
              imgUrl: tabPicture(section, filter.id, each.code),
              isEmpty: filterFoodsByTags(rowsOf(each), tagsNumber).length === 0,
            })),
        },
      }),
    },
  }
  const showsOut = available.length === 0 || (look.isShowAllSoldOut && showsSoldOutFold(look))
  return {
    ...look,
    data: [...listed, ...(showsOut ? out : [])],
    whole: [...available, ...out],
    availableCount: available.length,
  }
}

function boughtSection({ classId, className, linkIds = [] }: MenuSection, choices: ListChoices) {
  const whole = linkIds.filter(({ linkId }) => !choices.soldOut.includes(linkId))
  const hasFold = whole.length > FEW_BOUGHT
  const showAll = !hasFold || choices.showsAllBought
  const data = showAll ? whole : whole.slice(0, FEW_BOUGHT)
  const look = { classId, nameCn: className, isGuessYouLike: true, showMoreBtn: hasFold, showAll }
  return { ...look, data, whole, availableCount: whole.length }
}

/** What the diner bought before, then the classes in which something passes the chosen tags. */
export function dealWithMenuForRn(
  classes: MenuSection[],
  regularOrder: MenuSection | null,
  choices: ListChoices,
): ListedSection[] {
  const showsBought = regularOrder && choices.tagsNumber.includes(ALL_TAGS)
  return [
    ...(showsBought ? [boughtSection(regularOrder, choices)] : []),
    ...classes.map((section) => classSection(section, choices)),
  ].filter(({ data }) => data.length > 0)
}

/** The class header's own record: what stands in the column is not offered there again. */
export function headOf(section: ListedSection): KitSection {
  if (!section.isLeftSecondary) return section
  const filterOptionInfo = { ...section.filterOptionInfo, filterOptionArr: [] }
  return { ...section, isLeftSecondary: false, filterOptionInfo }
}
