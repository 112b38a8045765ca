import { Image } from 'react-native'
import { sleep } from '@/common/base-core/utilities/async'
import { getAd4Api, payTypesJsonMgmt } from './api/payTypesJsonMgmt'
import { priorityManager } from './api/priorityManager'
import { awaitedAmong } from './awaitedPayments'
import { loadBalances } from './balances'
import { businessLine } from './businessLines'
import { hideBusy, whileBusy } from './busy'
import type { CashierVisit } from './CashierVisit'
import { donationService } from './donation/donationService'
import type { DonationConfig } from './donation/wire'
import { checkOrder, type PayCheckResult } from './paying/orderStatus'
import { prepareOrderDetail } from './paying/outcome'
import type { PayFlow } from './paying/PayFlow'
import { shrinkGoods } from './paying/payRequest'
import { getWeakPayTypes } from './payTypes/records'
import { checkDefaultPayType, validatePayTypeIds, withSelection } from './payTypes/selection'
import { rechargeService } from './recharge/rechargeService'
import type { Campaign } from './recharge/wire'
import type { CashierState } from './state'
import { trackPageLoad } from './tracking'

/** So long the ways to pay wait for what stands above them. */
const patience = 100

const earningVGold = ['QVHS', 'QVDI_CO', 'QVHS_CH', 'QVDI_CO_CH']

/** A donation is asked for when the order is new; later the card only shows the one that the order has. */
const hasDonationCard = ({ params, state }: CashierVisit) =>
  !['orderDetail', 'orderList'].includes(params.opener ?? '') || state.donationInfo.originalValue > 0

async function getDonationConfig(visit: CashierVisit) {
  // Once a visit: a donation that is chosen must not lose its card when the page loads again.
  if (hasDonationCard(visit) && !visit.state.donationItems) return donationService.getDonationConfig()
}

/** The card turns over soon after it has come, so it does not come before its pictures, unless they are slow. */
async function getDonationCard(visit: CashierVisit) {
  const config = await getDonationConfig(visit)
  if (!config) return
  const { banner, items } = donationService.getItems(config)
  const pictures = [banner, ...items.map(({ path }) => path)].filter(Boolean)
  await Promise.race([Promise.allSettled(pictures.map((uri) => Image.prefetch(uri))), sleep(1000)])
  return config
}

function withDonation({ state, params }: CashierVisit, config?: DonationConfig): Partial<CashierState> {
  if (!config) return {}
  const paySwitch = donationService.getPaySwitch(config, params.orderInfo.businessApp)
  return {
    donationItems: donationService.getItems(config),
    donationInfo: { ...state.donationInfo, paySwitch },
  }
}

async function loadDonationSwitchConfig(visit: CashierVisit): Promise<Partial<CashierState>> {
  if (!hasDonationCard(visit)) return {}
  const isOn = await donationService.getFlag(visit.params.orderInfo.businessApp)
  return { donationShow: isOn || visit.state.donationInfo.value > 0 }
}

/** What stands above the ways to pay, and would move them under the customer's finger. */
interface Above {
  donationSwitch: Promise<Partial<CashierState>>
  recharges: Promise<Campaign[]>
}

/** An employer's allowance is not topped up. */
const withRecharges = ({ primary }: Pick<CashierState, 'primary'>, rechargeOffers: Campaign[]) =>
  primary === 'cbpay' ? {} : { rechargeOffers }

/** What the page can do without. It comes all at once, so that rows that still move do so once. */
async function loadOrnaments(visit: CashierVisit, { donationSwitch, recharges }: Above) {
  const { params, service } = visit
  const { orderInfo, abVersion } = params
  const tellsOfVGold = abVersion === '1' && earningVGold.includes(orderInfo.businessApp)
  const [shown, config, ads, offers, preVGold] = await Promise.all([
    donationSwitch,
    getDonationCard(visit),
    getAd4Api(orderInfo),
    recharges,
    tellsOfVGold ? service.getPreVGoldInfo(orderInfo.orderId) : undefined,
  ])
  const donation = withDonation(visit, config)
  visit.set({
    ...shown,
    ...donation,
    ...withRecharges(visit.state, offers),
    ads,
    preVGold,
    hasOrnaments: true,
  })
}

/**
 * Asks for all that the choice depends on, side by side, and makes the first selection. The order is asked
 * too: the caller's record of it may be older than a payment. Answers with an order that is over already.
 */
async function loadPayTypes(visit: CashierVisit, above: Above): Promise<PayCheckResult | undefined> {
  const { service, params } = visit
  const { orderInfo } = params
  const { orderId, businessApp, storeCode, goodsDetail, orderAmount } = orderInfo
  const channels = service.getPaymentChannelList({
    orderId,
    businessApp,
    storeCode,
    payDetail: [{ portalType: businessLine(businessApp).portalType }],
    goodsDetail: shrinkGoods(goodsDetail),
  })
  const [sortList, payments, balances, rule, order, donation] = await whileBusy(
    'normal',
    Promise.all([
      payTypesJsonMgmt.getPayTypeSortList(orderInfo),
      channels,
      loadBalances(visit, channels),
      payTypesJsonMgmt.getRule(businessApp),
      checkOrder(service, orderInfo).catch(() => undefined),
      // The stored values that may pay are fewer for an order with a donation.
      visit.state.donationInfo.originalValue > 0 ? getDonationConfig(visit) : undefined,
    ]),
  )
  if (order?.orderPaied || order?.isClosed) return order

  const isPartPaid = Number(order?.paidPart?.payAmount) < orderAmount
  const comboPayBalance = isPartPaid ? order?.paidPart : visit.state.comboPayBalance
  const known = { ...visit.state, ...withDonation(visit, donation) }
  const state = { ...known, ...balances, sortList, payments, comboPayBalance, ready: true }
  const proposed = priorityManager.getPriorityPayType(businessApp, rule, getWeakPayTypes(state))
  const ids = checkDefaultPayType(state, proposed)
  // Mostly these have come as quickly, and nothing moves afterwards.
  const [shown, offers] = await Promise.race([
    Promise.all([above.donationSwitch, above.recharges]),
    sleep(patience).then((): [Partial<CashierState>, Campaign[]] => [{}, []]),
  ])
  visit.set({ ...state, ...shown, ...withRecharges(state, offers), ...withSelection(state, ids) })
  trackPageLoad(params, validatePayTypeIds(state, proposed).at(-1))
}

/**
 * Loads the page, and again after a recharge. A phone keeps only six connections to a host, so the ornaments
 * wait for the pay types; only what stands above these starts with them.
 */
export async function startUp(visit: CashierVisit, flow: PayFlow) {
  const above: Above = {
    donationSwitch: loadDonationSwitchConfig(visit),
    recharges: visit.state.refreshPage ? Promise.resolve([]) : rechargeService.getMealRecharge(visit.params),
  }
  const { orderId } = visit.params.orderInfo
  const awaited = awaitedAmong([{ orderId, isUnpaid: true }])
  const order = await loadPayTypes(visit, above)
  hideBusy()
  if (order) return flow.endedElsewhere(order)
  if ((await awaited).length > 0) void flow.warnOfSecondPayment()
  await loadOrnaments(visit, above)
  prepareOrderDetail()
}
