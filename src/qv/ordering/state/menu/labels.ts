import { DataControl } from '@/qv/ordering/core/DataControl'
import { MENU_FILTER_ID } from '@/qv/ordering/wire/codes'
import type { MenuReply, ProductLabels } from '@/qv/ordering/wire/menu'
import { separateLightPrice } from '@/qv/ordering-shared/priceCalculation'
import { withCardLayout } from './menuItem'
import type { MenuClass, MenuItem } from './records'

export type LabelMap = Record<string, ProductLabels | undefined>

const guideFilterId = (guideId: string) => `zdk-horizontal-${guideId}`

/** Tags of the filter bar that the editors have filled by hand. */
export function formatZdkHorizontalFilters({ menuTab = [], tipResList = [] }: Partial<MenuReply>) {
  return menuTab
    .filter((tab) => tab.guideId && tab.guideName && Number(tab.guideSceneType) !== 1)
    .map(({ guideId, guideName, relationTips = [], relationBanners = [] }, sort) => ({
      id: guideFilterId(guideId),
      guideId,
      filterName: guideName,
      bubble: tipResList.find(({ tipId }) => relationTips.includes(tipId))?.tipTitle ?? '',
      relationBanners,
      sort,
      show: true,
      isZdkHorizontalMenu: true,
    }))
}

function labelFilterIds(labels: ProductLabels): string[] {
  const tags = [
    [MENU_FILTER_ID.HOT, labels.rankLabel],
    [MENU_FILTER_ID.PRIME, labels.primeLabel || labels.primeCardName],
    [MENU_FILTER_ID.DISCOUNT, labels.discountProduct],
    [MENU_FILTER_ID.NEW, labels.newProduct],
    [MENU_FILTER_ID.LIGHTNING, labels.lightningTake === '1'],
  ] as const
  return tags.filter(([, label]) => label).map(([id]) => String(id))
}

/** Every field is named, so that a label which is gone (after a change of account, say) goes from the card too. */
export function labelFields(labels: ProductLabels, { ownLabels }: MenuItem) {
  return {
    hotSaleLabel: labels.rankLabel,
    promotionTip: labels.tipTitle || ownLabels?.promotionTip,
    lightningTake: labels.lightningTake || ownLabels?.lightningTake,
    primeLabel: labels.primeLabel || labels.primeCardName,
    primeCardId: labels.primeCardId,
    primeLabelType: labels.primeLabelType,
    primeLabelPrice: separateLightPrice(labels.primePrice ?? labels.primeLabelPrice),
  }
}

/** "9.5折" is nothing to boast of. */
export function discountLabelOf({
  discountFinal,
  discountLabel,
}: Pick<MenuItem, 'discountFinal' | 'discountLabel'>) {
  const limit = Number.parseInt(String(DataControl.getValue('discountLabelLimit')), 10)
  return discountFinal && discountFinal >= limit ? undefined : discountLabel
}

export function applyItemLabels(
  items: MenuItem[],
  { labels, isGuessYouLike }: { labels: LabelMap; isGuessYouLike?: boolean },
): MenuItem[] {
  return items.map((item) => {
    const own = labels[item.linkId] ?? {}
    return withCardLayout({
      ...item,
      ...labelFields(own, item),
      discountLabel: discountLabelOf(item),
      gFilter: isGuessYouLike
        ? undefined
        : [...(item.guideIds ?? []).map(guideFilterId), ...labelFilterIds(own)],
    })
  })
}

export function applyMenuLabels(labels: LabelMap, classes: MenuClass[]): MenuClass[] {
  return classes.map((each) => ({
    ...each,
    menuOriginList: applyItemLabels(each.menuOriginList, { labels, isGuessYouLike: each.isGuessYouLike }),
    disabledMenuList: applyItemLabels(each.disabledMenuList, { labels, isGuessYouLike: each.isGuessYouLike }),
  }))
}

/** A tag that no dish has would empty the menu. */
export function tagIdsIn(classes: MenuClass[]): Set<string> {
  const dishes = classes.flatMap((each) => [...each.menuOriginList, ...each.disabledMenuList])
  return new Set([String(MENU_FILTER_ID.ALL), ...dishes.flatMap(({ gFilter = [] }) => gFilter)])
}
