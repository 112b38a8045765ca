/*
 * Gives callers outside the operations on promotions: reading them, choosing a gift, asking for
 * suggested offers, taking an offer's dish off again and reporting what was shown. The changing
 * operations first wait for the server's answer, then reset the click flag in the discounts state,
 * and only then leave the gift sheet, which may lead on to the next page. A refused change stops
 * before these steps.
 */
import { Api } from '@table/config/api'
import { tableRequest } from '@table/request/tableRequest'
import {
  discountsActions,
  discountsState,
  type OfferedFood,
  type TradeUpFood,
} from '@table/state/offers/discountsSlice'
import {
  getAiPromotions,
  getMenuPromotions,
  menuPromotionGroups,
  queryAiPromotions,
  selectGiveFullGift,
  takeMenuPromotions,
  takePieceOff,
  takeTradeUps,
} from '@table/state/offers/promotions'
import { orderId } from '@table/state/orders/slice'
import { addOperations } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import { hideGiveFull } from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/giveFull'
import { openNextPage } from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/goToPay'
import { dispatched } from './dispatched'
import { SharedData } from './globalData'

/** From the sheet in which a gift is chosen the diner goes on, unless the cart has opened it. */
function leaveGifts() {
  // Read before the sheet is hidden, so that whatever hiding does to the state cannot alter where
  // the diner goes.
  const { givefullPopupNojump: stays } = discountsState()
  hideGiveFull()
  return stays ? undefined : openNextPage()
}

interface PromotionLine {
  linkId: string
  /** The promotion's. */
  code?: string
  source?: number
  /** In the panel of suggestions a dish is known by its link id alone. */
  isCollectAi?: boolean
  isAi?: boolean
  /** It leads on, as a chosen gift does. */
  link?: boolean
  showLoading?: boolean
}

const operations = {
  getMenuPromotionsAndHandleData: menuPromotionGroups,

  // Without the flag this answers the promotions as checked, or false. With it the promotions are
  // taken in anew and only the full gift group is answered, or false if that group has no entries.
  getMenuPromotions(ignoreValidate = false) {
    if (!ignoreValidate) return getMenuPromotions() ?? false
    takeMenuPromotions()
    const { fullGift } = menuPromotionGroups()
    return fullGift.allGiveFull.length > 0 && fullGift
  },

  async selectGiveFullGift(gift: OfferedFood & { giveFull?: boolean }) {
    if (!(await selectGiveFullGift(gift))) return false
    store.dispatch(discountsActions.updateAlClickOnce(false))
    if (gift.giveFull) await leaveGifts()
    return true
  },

  // The reply is handed back whatever its code. The trade-ups in the state change only on code 0,
  // and not at all with onlyReply.
  async getAiPromotions(onlyReply = false) {
    const reply = await queryAiPromotions()
    if (reply.code === 0 && !onlyReply) takeTradeUps(reply.data?.promotions)
    return reply
  },

  async updateShoppingCart({
    linkId,
    code,
    source,
    isCollectAi,
    isAi,
    link,
    showLoading = false,
  }: PromotionLine) {
    // A suggestion is found by its link id, any other line by belonging to the offer of this code.
    // Source 1 sends cancelType 0; every other source, a missing one too, sends 1.
    const reply = await takePieceOff(
      code,
      (line, isOfOffer) => (isCollectAi ? line.linkId === linkId : isOfOffer),
      { cancelType: source === 1 ? 0 : 1, showLoading },
    )
    if (reply?.code !== 0) return
    if (isAi) await getAiPromotions()
    store.dispatch(discountsActions.updateAlClickOnce(false))
    if (link) await leaveGifts()
    return reply.data
  },

  /** Tells the service which offers were shown, and why others were not. */
  async exposurePromotion(more: object = {}, showLoading = false) {
    // The reasons travel as one JSON text. Fields in more are spread last, so they win over
    // orderId and filterReason.
    const filterReason = JSON.stringify(SharedData.aiExposureFilterMes)
    await tableRequest({
      url: Api.exposurePromotion,
      param: { orderId: orderId(), filterReason, ...more },
      showLoading,
      confirm: false,
    }).catch((error) => console.warn('exposurePromotion', error))
  },

  alreadySelectTradeup(food: TradeUpFood, mode?: string) {
    // The dish is dropped first in either mode, so it never stands twice. With A and B chosen,
    // adding A gives B, A; any mode but 'add' leaves B.
    const others = discountsState().tradeUpSelect.filter(({ linkId }) => linkId !== food.linkId)
    store.dispatch(discountsActions.updateStoreTradeupSelect(mode === 'add' ? [...others, food] : others))
  },
}

addOperations('tableorderingExtraWarehouseKxmubeqvtableorderingcommonReduxDiscounts', dispatched(operations))
