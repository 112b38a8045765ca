import { Api } from '@table/config/api'
import { pageFlag } from '@table/config/pages'
import { tableRequest } from '@table/request/tableRequest'
import { miscState } from '@table/state/misc/slice'
import { fetchPrimeCardUserProtocol } from '@table/state/offers/primeProtocol'
import { buildMenuPromotionTips } from '@table/state/offers/promotions'
import {
  checkOrderVGold,
  exchangeVGoldLuckyPacket,
  loadVGoldRules,
  onChangeUseVjin,
  queryVInfo,
  takeVInfo,
} from '@table/state/offers/vgold'
import { vjinActions } from '@table/state/offers/vjinSlice'
import { converOrderToMenuMap } from '@table/state/orders/menuSelection'
import { orderId, tableOrder } from '@table/state/orders/slice'
import { takeOrder } from '@table/state/orders/takeOrder'
import type { VGoldRule } from '@table/wire/order'
import { addOperations, register } from '@/common/base-core/moduleRegistry'
import { store } from '@/common/base-core/store/store'
import {
  decodeHtmlEntities,
  normalizePrimeCardProtocolData,
  normalizeProtocolContent,
  PRIME_PROTOCOL_KEY,
  type WireProtocol,
} from '@/qv/ordering-shared/primeProtocol'
import { dispatched } from './dispatched'
import { SharedData } from './globalData'
import { recordUnusableDiscounts } from './orders'

const operations = {
  queryVInfo: ({ showLoading = true } = {}) => queryVInfo({ showLoading }),

  /** From the last answer about the diner, which is there already. */
  queryVInfoCopy() {
    const { vgoldInfo } = miscState().userData ?? {}
    if (vgoldInfo) takeVInfo(vgoldInfo, { withMenu: true })
    return SharedData.queryUserDataConfig
  },

  /** What is missing for the next offer. */
  async loadOrderPromotionTips({ showLoading = true, notUpdateList = false } = {}, withOrder = false) {
    try {
      const dayParts = tableOrder()?.store?.dayParts ?? []
      const reply = await tableRequest({
        url: Api.queryOrderPromotionTips,
        param: { orderId: orderId(), dayParts, ignoreUnavailable: 0, frontPage: pageFlag() },
        showLoading,
        confirm: false,
      })
      if (reply.code !== 0) return reply
      const { promotionsTips, order } = reply.data ?? {}
      store.dispatch(vjinActions.setPromotionsList(promotionsTips ? promotionsTips.split('|') : []))
      if (!notUpdateList) converOrderToMenuMap()
      if (withOrder) takeOrder(order)
      return reply
    } catch (error) {
      console.warn('loadOrderPromotionTips', error)
      return false
    }
  },

  buildMenuPromotionTips,
  recordUnusableDiscounts,
  onChangeUseVjin: (use: boolean, rule?: VGoldRule | null) =>
    onChangeUseVjin(use, rule ?? undefined, { quiet: true }).catch(
      (error) => void console.warn('onChangeUseVjin', error),
    ),
  loadVGoldRules,
  checkOrderVGold: async () => (await checkOrderVGold()) ?? {},
  exchangeVGoldLuckyPacket: async (more?: { code?: string }) => (await exchangeVGoldLuckyPacket(more)) ?? {},
}

const published = 'tableorderingExtraWarehouseKxmubeqvtableorderingcommonReduxVjin'
addOperations(published, dispatched(operations))

register(`${published}PrimeProtocol`, {
  PRIME_PROTOCOL_KEY,
  decodeHtmlEntities,
  normalizeProtocolContent,
  normalizePrimeProtocolData: (reply?: { data?: WireProtocol | null } | null) =>
    normalizePrimeCardProtocolData(reply ?? {}),
  fetchPrimeCardUserProtocol,
})
