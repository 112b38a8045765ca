import { GlobalData } from '@table/globalData'
import { COLLECT_TAB, type CollectTabKey } from '@table/state/menu/assistMenu'
import { parseTabTipLines, type TipPart } from '@table/state/offers/tipTemplate'
import type { CollectOrderTab } from '@table/state/orders/slice'
import { isLevelTipUsable } from '@table/state/orders/tips'
import type { OrderMoreTips } from '@table/wire/promotionCalls'
import { register } from '@/common/base-core/moduleRegistry'

/** The goals that a little more would reach, each with a tab. */

const tabs: Record<CollectTabKey, CollectOrderTab> = {
  coupon: { type: '0', typeName: '神券' },
  reduction: { type: '1', typeName: '满减' },
  level: { type: '2', typeName: '会员等级', isLevelTab: true },
}

export const keyOfTab = ({ type }: CollectOrderTab) =>
  Object.values(COLLECT_TAB).find((key) => tabs[key].type === type) ?? COLLECT_TAB.REDUCTION

export function collectTabsOf({ greatTips, makeUpTips, levelTip }: OrderMoreTips): CollectOrderTab[] {
  return [
    greatTips?.available && tabs.coupon,
    makeUpTips?.available && tabs.reduction,
    GlobalData.tierUpgradeOrRetainEnabled && isLevelTipUsable(levelTip) && tabs.level,
  ].filter((tab) => Boolean(tab)) as CollectOrderTab[]
}

const withNumbers = (text = ''): TipPart[] =>
  text
    .split(/(\d+(?:\.\d+)?)/)
    .filter(Boolean)
    .map((content) => ({ content, type: /^\d/.test(content) ? 'number' : 'text' }))

/** What is still missing for a tab's goal, and in yuan where that is known; -1 where it is not. */
export function gapOf(tab: CollectOrderTab, { greatTips, makeUpTips, levelTip }: OrderMoreTips) {
  const key = keyOfTab(tab)
  if (key === COLLECT_TAB.LEVEL)
    return {
      text: levelTip ? parseTabTipLines(levelTip, { remind: levelTip.levelRemind }).flat() : [],
      yuan: -1,
    }
  const tips = key === COLLECT_TAB.COUPON ? greatTips : makeUpTips
  const yuan = tips?.diffYuan ?? -1
  const text = key === COLLECT_TAB.COUPON ? greatTips?.tips : `再买${yuan}元享满减`
  return { text: tips?.available ? withNumbers(text) : [], yuan: tips?.available ? yuan : 0 }
}

const several = (list: CollectOrderTab[]) => list.length > 1

export const shouldUseLevelTabStyle = (list: CollectOrderTab[] = [], tab: Partial<CollectOrderTab> = {}) =>
  several(list) && tab.isLevelTab === true

export const shouldUseActiveTabBackground = (
  list: CollectOrderTab[] = [],
  tab: Partial<CollectOrderTab> = {},
  current: string | number = '0',
) => several(list) && String(current) === String(tab.type)

/** The amount in the tab jumps when less is missing than before. */
export const shouldPlayDiffAmountAnimation = (tab: Partial<CollectOrderTab> = {}, now = -1, before = -1) =>
  tab.isLevelTab !== true && now > -1 && before > -1 && now < before

export const shouldPlaceOverIconInFirstLine = (tab: Partial<CollectOrderTab> = {}, isOver = false) =>
  tab.isLevelTab === true && isOver

register(
  'tableorderingExtraWarehouseKxmubeqvtableorderingcomponentCollectOrderComponentsCollectOrderHeaderHelper',
  {
    shouldUseLevelTabStyle,
    shouldUseActiveTabBackground,
    shouldPlayDiffAmountAnimation,
    shouldPlaceOverIconInFirstLine,
  },
)
