/** "Order a little more and…": the tips, and the products that would fill the gap. */
import { formatYellowTip } from '@/qv/ordering/core/lineTexts'
import { applyItemLabels, type LabelMap } from '@/qv/ordering/state/menu/labels'
import { formatMenuItem } from '@/qv/ordering/state/menu/menuItem'
import type { MenuItem } from '@/qv/ordering/state/menu/records'
import type { DataOf } from '@/qv/ordering/wire/calls'
import type { DiscountTip } from '@/qv/ordering/wire/cart'
import { COLLECT_TYPE, type CollectType } from '@/qv/ordering/wire/codes'
import type { TradeUpItem } from './tradeUp'

export type CollectProducts = DataOf<'/api/v2/cart/collectProducts'>

interface TipPart {
  text: string
  isRed: boolean
  /** The name of the tier that the order leads to. */
  isLevelRemindFlag?: boolean
}

export interface SmartOrderTip extends DiscountTip {
  title: string
  innerTips: TipPart[]
}

export type GatheredItem = MenuItem &
  Partial<
    Pick<
      TradeUpItem,
      'promotionCode' | 'conflicted' | 'promotionMaxCount' | 'promotionCurrentCount' | 'currentQuantity'
    >
  > & { collectType?: CollectType[] }

export function parseTipText(marked: string, isLevelRemind = false): TipPart[] {
  const pieces = marked.split('<^price$>').filter(Boolean)
  return pieces.map((piece, index) => {
    const text = piece.replace(/^<(red|tier)>/, '')
    if (!piece.startsWith('<tier>')) return { isRed: text !== piece, text }
    return { isRed: true, isLevelRemindFlag: isLevelRemind && index === pieces.length - 1, text }
  })
}

function titleOf({ collectType, freeDeliveryType = 0 }: DiscountTip): string {
  return collectType === COLLECT_TYPE.MENU_FULL_REDUCE
    ? '满减'
    : (['减配送费', '免配送费'][freeDeliveryType - 1] ?? '')
}

export function formatSmartOrderTips(tips: (DiscountTip & { innerTips?: TipPart[] })[]): SmartOrderTip[] {
  const kinds: CollectType[] = [COLLECT_TYPE.MENU_FULL_REDUCE, COLLECT_TYPE.FREE_SHIPPING]
  return tips
    .filter(({ collectType, tip, labelList }) => kinds.includes(collectType) && tip && labelList)
    .map((tip) => ({
      ...tip,
      title: titleOf(tip),
      innerTips: tip.innerTips ?? parseTipText(formatYellowTip([tip])[0]),
    }))
}

export function gatheredItems(products: CollectProducts, labels: LabelMap): GatheredItem[] {
  const items = products.map((item) => formatMenuItem({ item, type: 'gathered' }))
  return applyItemLabels(items, { labels })
}

function asTradeUp(item: GatheredItem, tradeUpItems: TradeUpItem[]): GatheredItem {
  const offer = tradeUpItems.find(
    ({ promotionCode, linkId }) => promotionCode === item.promotionCode && linkId === item.linkId,
  )
  if (!offer) return item
  const { conflicted, promotionMaxCount, promotionCurrentCount, currentQuantity } = offer
  const prices = {
    price: offer.showPrice,
    showPriceInfo: offer.showPriceInfo,
    showOriginPriceInfo: offer.showOriginPriceInfo,
  }
  return { ...item, ...prices, conflicted, promotionMaxCount, promotionCurrentCount, currentQuantity }
}

export interface SmartOrderProducts {
  smartOrderItems: CollectProducts
  collectTypes: CollectType[]
  tradeUpItems?: TradeUpItem[]
  menuFilterLabelVoMap: LabelMap
}

export function itemsByCollectType({ collectTypes, tradeUpItems = [], ...sent }: SmartOrderProducts) {
  const items = gatheredItems(sent.smartOrderItems, sent.menuFilterLabelVoMap).map((item) =>
    asTradeUp(item, tradeUpItems),
  )
  const lists: Partial<Record<CollectType, GatheredItem[]>> = {}
  for (const type of Object.values(COLLECT_TYPE))
    if (collectTypes.includes(type)) lists[type] = items.filter((item) => item.collectType?.includes(type))
  return lists
}
