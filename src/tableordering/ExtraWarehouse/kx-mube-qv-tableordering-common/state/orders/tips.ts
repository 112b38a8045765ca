import { Api } from '@table/config/api'
import { isOnPage } from '@table/config/pages'
import { GlobalData } from '@table/globalData'
import { tableRequest } from '@table/request/tableRequest'
import { diner } from '@table/state/global/slice'
import type { TableOrder, TableOrderItem } from '@table/wire/order'
import type { LevelTip, OrderMoreTips, TipsModule } from '@table/wire/promotionCalls'
import type { TableReply } from '@table/wire/reply'
import { store } from '@/common/base-core/store/store'
import { newestOnly } from '@/platform/newestOnly'
import { isDish } from './lines/cartItem'
import { orderActions, ordersState, tableOrder } from './slice'

/** What invites the diners to order a little more. */

export const hasMenuCartItems = (lines: Partial<TableOrderItem>[] = []) =>
  lines.some((line) => isDish(line) && (line.quantity ?? 0) > 0)

export const isLevelTipUsable = (tip?: LevelTip): boolean => Boolean(tip?.tip || tip?.tabTip)

/** Decided once for each visit to the settlement page, so that the tip does not come and go there. */
function noteSettlementVisit(levelTip?: LevelTip) {
  if (GlobalData.settlementLevelTipPageInitialized) return
  GlobalData.settlementLevelTipPageInitialized = true
  GlobalData.settlementLevelTipPageAllowed = isLevelTipUsable(levelTip)
}

function isLevelTipHidden(module: TipsModule) {
  const { tierUpgradeOrRetainEnabled, settlementLevelTipPageAllowed } = GlobalData
  return !tierUpgradeOrRetainEnabled || (module === 0 && !settlementLevelTipPageAllowed)
}

/** In the panel, a goal that was shown stays until it is reached or a better one comes. */
function keepShown(next: OrderMoreTips): OrderMoreTips {
  const shown = ordersState().collectOrderYellowTip
  const { greatTips, makeUpTips, levelTip } = next
  const tellsCoupon = greatTips?.available || greatTips?.frontStatus === 1
  const tellsReduction = makeUpTips?.available || makeUpTips?.diffYuan === 0
  const isUsable = isLevelTipUsable(levelTip)
  if (!tellsCoupon && !tellsReduction && !isUsable) return shown
  const { tierUpgradeOrRetainEnabled, settlementLevelTipPageAllowed } = GlobalData
  const keepsLevel = !isUsable && tierUpgradeOrRetainEnabled && settlementLevelTipPageAllowed
  return {
    ...next,
    greatTips: tellsCoupon ? greatTips : shown.greatTips,
    makeUpTips: tellsReduction ? makeUpTips : shown.makeUpTips,
    levelTip: keepsLevel ? shown.levelTip : levelTip,
  }
}

/** By module. */
const questions = [newestOnly(), newestOnly(), newestOnly()]

/** For the settlement page (0), the panel of suggestions (1) or the menu's cart bar (2). The page does without a reply. */
export async function getGodCouponAndMakeUpOrderTips(
  frontEndModule: TipsModule,
): Promise<TableReply<OrderMoreTips> | undefined> {
  const { orderId, store: { storeTypeCode, dayParts = [] } = {} } = tableOrder() ?? {}
  const frontPage = isOnPage('settlement') && !ordersState().isPreOrdering ? 1 : 0
  const isNewest = questions[frontEndModule].ask()
  const reply = await tableRequest({
    url: Api.getGodCouponAndMakeUpOrderTips,
    param: {
      offset: 0,
      pageSize: 0,
      orderId,
      userCode: diner().userCode,
      storeTypeCode,
      promotionsCouponType: 5,
      dayParts,
      frontPage,
      frontEndModule,
    },
    showLoading: false,
    confirm: false,
  }).catch((error) => void console.warn('getGodCouponAndMakeUpOrderTips', error))

  const data = reply?.code === 0 ? reply.data : undefined
  // The order has changed again, or another table is served by now.
  if (!isNewest() || tableOrder()?.orderId !== orderId) return reply ?? undefined
  if (frontEndModule === 2) store.dispatch(orderActions.updateMenuCartLevelTip(data?.levelTip ?? {}))
  else if (data) {
    if (frontEndModule === 0 && frontPage) noteSettlementVisit(data.levelTip)
    const tips = isLevelTipHidden(frontEndModule) ? { ...data, levelTip: {} } : data
    store.dispatch(orderActions.updateCollectOrderYellowTip(frontEndModule === 1 ? keepShown(tips) : tips))
  }
  store.dispatch(orderActions.updateTipsLoaded(true))
  return reply ?? undefined
}

/** Members see on the menu what is missing for their next level. */
export function refreshMenuCartLevelTip(order: Partial<TableOrder> | null = tableOrder()) {
  if (!diner().token || !hasMenuCartItems(order?.items)) {
    questions[2].forget()
    store.dispatch(orderActions.updateMenuCartLevelTip({}))
    return
  }
  const { isPreOrdering, selectOrderVisible } = ordersState()
  if (isPreOrdering || selectOrderVisible || isOnPage('settlement')) return
  if (order?.orderId && order.store?.storeTypeCode) void getGodCouponAndMakeUpOrderTips(2)
}

/** After the panel of suggestions has changed the order, the settlement page tells what is missing now. */
export function refreshCollectOrderTips() {
  const { needFetchTips } = GlobalData
  GlobalData.needFetchTips = false
  if (needFetchTips && isOnPage('settlement')) void getGodCouponAndMakeUpOrderTips(0)
}
