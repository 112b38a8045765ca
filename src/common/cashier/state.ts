import type { PayAd } from '@/common/ads/wire'
import type { PaymentChannel } from './api/wire'
import { businessLine, isBFH } from './businessLines'
import { defaultChannelsByPortal, type PayTypeSortEntry, type StoredValueCode } from './channels'
import type { DonationItems } from './donation/donationService'
import type { OrderInfo, PayLine } from './params'
import type { Arrival } from './paying/Arrival'
import type { PointsAsset } from './points/wire'
import type { Campaign, CashOrder } from './recharge/wire'

interface DonationInfo {
  /** Chosen in the cashier. */
  value: number
  /** In the order already. */
  originalValue: number
  /** The stored values that may pay an order with a donation. */
  paySwitch: Partial<Record<StoredValueCode, boolean>>
  /** A payment has begun with this donation, so it stays. */
  submitted?: boolean
  privacyAgreed?: boolean
}

/** A recharge that a channel has been asked to take the money for. */
export interface BegunRecharge {
  /** The mall's. */
  orderId: string
  campaign: Campaign
  /** The balance before it, unless that could not be read. */
  balanceAmount?: number
  arrival: Arrival
  isPaid?: boolean
}

export type Popup =
  | { type: 'unavailableDetails' | 'dialog' }
  | { type: 'popAds'; ad: PayAd }
  /** `requestValue` waits for the customer's consent. */
  | { type: 'donation'; requestValue?: number }
  | { type: 'recharge'; campaign: Campaign }
  | { type: 'rechargeStatus'; recharge: BegunRecharge; order: CashOrder; onEnd: () => void }

/** The facts of one visit to the cashier, amounts in fen. The list of pay types is derived from them. */
export interface CashierState {
  orderInfo: OrderInfo
  /** The server's answers are in, and the first choice is made. */
  ready: boolean
  /** Ads, offers and the donation's card have come too: the rows move no more. */
  hasOrnaments?: boolean
  sortList: PayTypeSortEntry[]
  payments: PaymentChannel[]
  balances: Partial<Record<StoredValueCode, number>>
  /** The order's own stored value; the gift card can stand beside it. */
  primary: StoredValueCode
  /** At most two, a stored value first. */
  selectedUniqueIds: string[]
  /** The selection before this one. */
  lastUniqueIds: string[]
  /** The stored value that is spent already: only the rest is left to pay. */
  comboPayBalance?: PayLine
  donationInfo: DonationInfo
  donationItems?: DonationItems
  /** The business line asks for donations. */
  donationShow?: boolean
  /** The points of an order that came through a benefits platform. */
  totalAssets: PointsAsset[]
  rechargeOffers: Campaign[]
  /** The terms of the prepaid cards are accepted. */
  rechargeAgreed: boolean
  begunRecharge?: BegunRecharge
  expandExtra: boolean
  ads: Record<string, PayAd | undefined>
  preVGold?: number | string
  /** The balance has just been topped up. */
  refreshPage: boolean
  popup?: Popup
  /** From the tap on the pay button until its outcome. */
  payLock: boolean
  payFinished: boolean
}

/** The channel of the order's own stored value. Whoever has no meal allowance pays with the account's balance. */
export function balanceChannel({ orderInfo, primary }: Pick<CashierState, 'orderInfo' | 'primary'>) {
  const channel = businessLine(orderInfo.businessApp).balanceChannel
  return channel === 'CBPAY' && primary !== 'cbpay' ? 'EQVHSPAY' : channel
}

/** The stored value that the order asks for first, as long as nothing is known of the customer's. */
export function primaryOf({ businessApp, payDetail = [] }: OrderInfo): StoredValueCode {
  const isEnterprise = payDetail.some(({ channel, payNo }) => channel === 'CBPAY' && Number(payNo) === 1)
  return isBFH(businessApp) ? 'gatpay' : isEnterprise ? 'cbpay' : 'balance'
}

export function initState(orderInfo: OrderInfo, sortList: PayTypeSortEntry[]): CashierState {
  const { businessApp, orderAmount, payDetail = [], donation = 0 } = orderInfo
  const primary = primaryOf(orderInfo)
  function paidWith(channel?: string) {
    const line = payDetail.find((each) => channel && each.channel === channel)
    if (line && line.payAmount === undefined && Number(line.payNo) > 0)
      console.log('cashier 外部入参余额支付方式必须告知上笔支付金额')
    return Number(line?.payAmount) > 0 ? line : undefined
  }
  const paid = paidWith(balanceChannel({ orderInfo, primary })) ?? paidWith('EGIFTPAY')
  return {
    orderInfo,
    ready: false,
    sortList,
    payments: defaultChannelsByPortal[businessLine(businessApp).portalType] ?? [],
    balances: {},
    primary,
    selectedUniqueIds: [],
    lastUniqueIds: [],
    comboPayBalance: Number(paid?.payAmount) < orderAmount ? paid : undefined,
    donationInfo: { value: 0, originalValue: Math.max(0, donation), paySwitch: {} },
    totalAssets: [],
    rechargeOffers: [],
    rechargeAgreed: false,
    expandExtra: false,
    ads: {},
    refreshPage: false,
    payLock: false,
    payFinished: false,
  }
}

export const donationOf = ({ donationInfo }: CashierState) => donationInfo.value || donationInfo.originalValue

export const isDonationFixed = ({ donationInfo, comboPayBalance }: CashierState) =>
  Boolean(donationInfo.originalValue || donationInfo.submitted || comboPayBalance)

/** A recharge is paid, and the balance does not hold it yet. */
export const isCreditAwaited = ({ begunRecharge: recharge, balances: { balance = 0 } }: CashierState) =>
  Boolean(recharge?.isPaid) && !(balance > (recharge?.balanceAmount ?? 0))

/** What is to be paid now. */
export const totalPayAmount = ({ orderInfo, donationInfo, comboPayBalance }: CashierState) =>
  orderInfo.orderAmount + donationInfo.value - (comboPayBalance?.payAmount ?? 0)
