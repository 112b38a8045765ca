import { getAd4Api, payTypesJsonMgmt } from './api/payTypesJsonMgmt'
import { priorityManager } from './api/priorityManager'
import { businessLine } from './businessLines'
import { whileBusy } from './busy'
import type { CashierVisit } from './CashierVisit'
import { checkOrder } from './paying/orderStatus'
import { shrinkGoods } from './paying/payRequest'
import { getWeakPayTypes } from './payTypes/records'
import { checkDefaultPayType, withSelection } from './payTypes/selection'
import type { CashierState } from './state'
import { trackPageLoad } from './tracking'

const earningVGold = ['QVHS', 'QVDI_CO', 'QVHS_CH', 'QVDI_CO_CH']

/** What the page can do without: it comes when it comes. */
export function loadOrnaments(visit: CashierVisit) {
  const { orderInfo, abVersion } = visit.params
  getAd4Api(orderInfo).then((ads) => visit.set({ ads }))
  if (abVersion === '1' && earningVGold.includes(orderInfo.businessApp)) {
    visit.service.getPreVGoldInfo(orderInfo.orderId).then((preVGold) => visit.set({ preVGold }))
  }
}

async function loadBalances({
  service,
  state,
}: CashierVisit): Promise<Pick<CashierState, 'balances' | 'primary'>> {
  const isForEmployees = businessLine(state.orderInfo.businessApp).balanceChannel === 'CBPAY'
  const [account, cbpay] = await Promise.all([
    service.getBalance(),
    isForEmployees || state.primary === 'cbpay' ? service.getMealAllowance() : 0,
  ])
  return {
    balances: { balance: account?.balance, orucard: account?.oruBalance, cbpay },
    primary: cbpay > 0 ? 'cbpay' : state.primary,
  }
}

/**
 * Asks for all that the choice depends on, side by side, and makes the first selection. The order is asked
 * too: the caller's record of it may be older than a payment. Answers whether it is paid already.
 */
export async function loadPayTypes(visit: CashierVisit): Promise<boolean> {
  const { service, params } = visit
  const { orderInfo } = params
  const { orderId, businessApp, storeCode, goodsDetail, orderAmount } = orderInfo
  const [sortList, payments, balances, rule, order] = await whileBusy(
    'normal',
    Promise.all([
      payTypesJsonMgmt.getPayTypeSortList(orderInfo),
      service.getPaymentChannelList({
        orderId,
        businessApp,
        storeCode,
        payDetail: [{ portalType: businessLine(businessApp).portalType }],
        goodsDetail: shrinkGoods(goodsDetail),
      }),
      loadBalances(visit),
      payTypesJsonMgmt.getRule(businessApp),
      checkOrder(service, orderInfo),
    ]),
  )
  if (order?.orderPaied) return true

  const isPartPaid = Number(order?.paidPart?.payAmount) < orderAmount
  const comboPayBalance = isPartPaid ? order?.paidPart : visit.state.comboPayBalance
  const state = { ...visit.state, ...balances, sortList, payments, comboPayBalance, ready: true }
  const proposed = priorityManager.getPriorityPayType(businessApp, rule, getWeakPayTypes(state))
  const ids = checkDefaultPayType(state, proposed)
  visit.set({ ...state, ...withSelection(state, ids) })
  trackPageLoad(params, ids.at(-1))
  return false
}
