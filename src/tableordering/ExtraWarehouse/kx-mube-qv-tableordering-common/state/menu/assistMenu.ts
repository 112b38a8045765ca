import { Api } from '@table/config/api'
import { reBuildFood } from '@table/menu/reBuildFood'
import { isOrderable } from '@table/menu/sale'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import type { TradeUpFood } from '@table/state/offers/discountsSlice'
import { orderId, ordersState } from '@table/state/orders/slice'
import type { AssistItem, AssistMenu } from '@table/wire/menuCalls'
import type { TableMenuItem } from '@table/wire/menuItem'
import { filterTestMenu } from './productRecords'

/** Dishes that close the gap to the next offer, for the panel that suggests them. */

/** Each has a tab: a god coupon, an amount off the order, the member's next level. */
export const COLLECT_TAB = { COUPON: 'coupon', REDUCTION: 'reduction', LEVEL: 'level' } as const
export type CollectTabKey = (typeof COLLECT_TAB)[keyof typeof COLLECT_TAB]

export interface CollectFood extends TableMenuItem {
  /** Its place in the list, from 1. */
  __index: number
  /** The one dish that closes the gap alone. */
  ocdFlag: boolean
}

interface AssistQuestion {
  page?: string | number
  /** Without dishes on trial; as the table has agreed, if nobody says. */
  filterTest?: 0 | 1
  /** Dishes at a special price, which can be suggested too. */
  promotions?: TradeUpFood[]
}

/** Null when they did not come. */
export async function queryAssistMenuByStore({
  page,
  filterTest = filterTestMenu(),
  promotions = [],
}: AssistQuestion = {}): Promise<AssistMenu | null> {
  const { greatTips, makeUpTips, levelTip } = ordersState().collectOrderYellowTip
  const reply = await tableRequest({
    url: Api.queryAssistMenuByStore,
    param: {
      orderId: orderId(),
      user: diner(),
      page,
      promotions: promotions.map(({ linkId, roundId, maxCount, promotionCode, price, orgPrice }) => ({
        linkId,
        roundId,
        maxCount,
        promotionCode,
        price,
        orgPrice,
      })),
      filterTestMenu: filterTest,
      filterTestMenuTag: filterTest,
      orderTime: 0,
      showGroupDetail: 0,
      liteMenuType: 1,
      ignoreUnavailable: 0,
      recommendShowCount: -1,
      frontPage: 0,
      couponDiffYuan: greatTips?.diffYuan,
      drDiffYuan: makeUpTips?.diffYuan,
      levelDifferenceAmount: levelTip?.differenceAmount,
    },
    showLoading: false,
    confirm: false,
  }).catch((error) => void console.warn('queryAssistMenuByStore', error))
  return (reply?.code === 0 && reply.data) || null
}

function itemsOf(
  { couponItems = [], drItems = [], levelItems = [] }: AssistMenu,
  tab: CollectTabKey,
): AssistItem[] {
  return { coupon: couponItems, reduction: drItems, level: levelItems }[tab]
}

/** The dishes of one tab. Without any of its own it shows those of the others, the cheapest first. */
export function buildCollectMenuByTab(assist: AssistMenu, tab: CollectTabKey): CollectFood[] {
  const source = assist.menuByStoreInfo.menuData
  const foodsOf = (items: AssistItem[]) =>
    [...new Map(items.map((item) => [item.linkId, item])).values()]
      .map((item) => ({ item, food: reBuildFood({ linkId: item.linkId }, source) }))
      .filter(({ food }) => isOrderable(food))
  const own = foodsOf(itemsOf(assist, tab))
  const others = Object.values(COLLECT_TAB).flatMap((key) => itemsOf(assist, key))
  const shown =
    own.length > 0
      ? own
      : foodsOf(others).sort((one, other) => (one.food.price ?? 0) - (other.food.price ?? 0))
  return shown.map(({ item, food }, place) => ({
    ...food,
    groupId: food.groupId ?? food.linkId,
    isCollectAi: true,
    makeUpFlag: true,
    __index: place + 1,
    ocdFlag: place === 0 && own.length > 0 && Boolean(item.flag),
  }))
}
