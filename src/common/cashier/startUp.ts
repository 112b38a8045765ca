import { getAd4Api, payTypesJsonMgmt } from './api/payTypesJsonMgmt'
import { priorityManager } from './api/priorityManager'
import { businessLine, isBFH } from './businessLines'
import { whileBusy } from './busy'
import type { CashierVisit } from './CashierVisit'
import { donationService } from './donation/donationService'
import { checkOrder } from './paying/orderStatus'
import { shrinkGoods } from './paying/payRequest'
import { getWeakPayTypes } from './payTypes/records'
import { checkDefaultPayType, withSelection } from './payTypes/selection'
import { gatBalance } from './points/assets'
import { gatAssetService } from './points/GatAssetService'
import { rechargeService } from './recharge/rechargeService'
import type { CashierState } from './state'
import { trackPageLoad } from './tracking'

const earningVGold = ['QVHS', 'QVDI_CO', 'QVHS_CH', 'QVDI_CO_CH']

/** A donation is asked for when the order is new; later the card only shows the one that the order has. */
const hasDonationCard = ({ params, state }: CashierVisit) =>
  !['orderDetail', 'orderList'].includes(params.opener ?? '') || state.donationInfo.originalValue > 0

/** What the page can do without: it comes when it comes. */
export function loadOrnaments(visit: CashierVisit) {
  const { orderInfo, abVersion } = visit.params
  getAd4Api(orderInfo).then((ads) => visit.set({ ads }))
  if (hasDonationCard(visit)) {
    donationService.getFlag(orderInfo.businessApp).then((donationShow) => visit.set({ donationShow }))
  }
  if (visit.state.primary !== 'cbpay') {
    rechargeService.getMealRecharge(visit.params).then((rechargeOffers) => visit.set({ rechargeOffers }))
  }
  if (abVersion === '1' && earningVGold.includes(orderInfo.businessApp)) {
    visit.service.getPreVGoldInfo(orderInfo.orderId).then((preVGold) => visit.set({ preVGold }))
  }
}

async function loadBalances({
  service,
  state,
}: CashierVisit): Promise<Pick<CashierState, 'balances' | 'primary' | 'totalAssets'>> {
  const { businessApp, openId } = state.orderInfo
  const isForEmployees = businessLine(businessApp).balanceChannel === 'CBPAY'
  const [account, cbpay, totalAssets] = await Promise.all([
    service.getBalance(),
    isForEmployees || state.primary === 'cbpay' ? service.getMealAllowance() : 0,
    isBFH(businessApp) ? gatAssetService.getGuanAiTongBalance(openId) : [],
  ])
  return {
    balances: {
      balance: account?.balance,
      orucard: account?.oruBalance,
      cbpay,
      gatpay: gatBalance(totalAssets),
    },
    totalAssets,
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
  const [sortList, payments, balances, rule, order, donationConfig] = await whileBusy(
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
      // Once a visit: a donation that is chosen must not lose its card when the page loads again.
      hasDonationCard(visit) && !visit.state.donationItems ? donationService.getDonationConfig() : undefined,
    ]),
  )
  if (order?.orderPaied) return true

  const isPartPaid = Number(order?.paidPart?.payAmount) < orderAmount
  const comboPayBalance = isPartPaid ? order?.paidPart : visit.state.comboPayBalance
  const donation = donationConfig && {
    donationItems: donationService.getItems(donationConfig),
    donationInfo: {
      ...visit.state.donationInfo,
      paySwitch: donationService.getPaySwitch(donationConfig, businessApp),
    },
  }
  const state = { ...visit.state, ...balances, ...donation, sortList, payments, comboPayBalance, ready: true }
  const proposed = priorityManager.getPriorityPayType(businessApp, rule, getWeakPayTypes(state))
  const ids = checkDefaultPayType(state, proposed)
  visit.set({ ...state, ...withSelection(state, ids) })
  trackPageLoad(params, ids.at(-1))
  return false
}
