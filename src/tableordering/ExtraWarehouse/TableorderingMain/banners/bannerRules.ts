import { GlobalData } from '@table/globalData'
import { foodInClass, type MenuSection, productOf } from '@table/menu/menuData'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { MenuBanner } from '@table/wire/miscCalls'

/** What stands at the menu's top. */

const FEWEST_IN_WINDOW = 3

/** 1 and 3 have a shopping window, 2 has banners, 4 neither. A window needs enough dishes. */
export function resolveShoppingWindowType<Type extends number | string>({
  weaponType,
  productCount = 0,
  hasBanner = false,
}: {
  weaponType: Type
  productCount?: number
  hasBanner?: boolean
}): Type | number {
  const type = Number(weaponType)
  if (type !== 1 && type !== 3) return weaponType
  return productCount >= FEWEST_IN_WINDOW ? type : hasBanner ? 2 : 4
}

/** The dishes of the window, each as its first place in the menu has it. */
export function getPrimeProducts(linkIds: string, classes: MenuSection[]): TableMenuItem[] {
  const places = new Map<string, string>()
  for (const { classId, keys, children } of classes)
    for (const row of [keys, ...children.map((child) => child.keys)].flat())
      if (row.linkId && !row.hide && !places.has(row.linkId))
        places.set(row.linkId, row.parentClassId ?? classId)
  const wanted = new Set(linkIds.split(',').map((linkId) => linkId.trim()))
  return [...wanted].flatMap((linkId) => {
    const parentClassId = places.get(linkId)
    return (parentClassId && foodInClass(parentClassId, linkId)) || productOf(linkId) || []
  })
}

export const isPointsActivityBanner = ({ campaignRuleCode }: MenuBanner) => Boolean(campaignRuleCode)

/** Diners of whom the experiment says so hear nothing of points. */
export const filterPointsActivityBannerByAB = (banners: MenuBanner[], flag = GlobalData.rewardPointsAB) =>
  flag === false ? banners.filter((banner) => !isPointsActivityBanner(banner)) : banners

export const getPointsABExperimentID = (flag: boolean | '') => (flag === '' ? '' : flag ? '积点B' : '积点A')
