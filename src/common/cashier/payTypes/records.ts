import type { PaymentChannel } from '@/common/cashier/api/wire'
import {
  BIZPAYCHANNELS,
  isStoredValue,
  type PayTypeSortEntry,
  type StoredValueCode,
} from '@/common/cashier/channels'
import type { GoodsLine, PayNo } from '@/common/cashier/params'
import { type CashierState, donationOf, totalPayAmount } from '@/common/cashier/state'

export interface PayType extends PayTypeSortEntry {
  payment: PaymentChannel
  /** The server does not allow it for this order. */
  disabled: boolean
  /** Allowed, but of no use as things stand. */
  freeze: boolean
  /** These three are 0 unless it is a stored value: what it holds, what it would pay, and what is left then. */
  accountBalance: number
  firstAmount: number
  leftAmount: number
}

/** How much of the total a stored value pays. A donation is never paid from it. */
function splitAmount(total: number, balance: number, donation: number) {
  if (donation > total) return { firstAmount: 0, leftAmount: 0 }
  const firstAmount = Math.max(0, Math.min(balance, total - donation))
  return { firstAmount, leftAmount: total - firstAmount }
}

/** Nothing for a stored value that is not on offer. */
function storedValue(state: CashierState, code: StoredValueCode) {
  const { primary, balances, comboPayBalance: paid, donationInfo } = state
  const accountBalance = balances[code] ?? 0
  if (code !== primary && code !== 'orucard') return
  if (accountBalance <= 0 && code !== 'gatpay') return

  const donation = donationOf(state)
  const split = splitAmount(totalPayAmount(state), accountBalance, donation)
  // The rest of a combination is paid in one piece, and a gift card is the only stored value that may pay it.
  const paysTheRest =
    code === 'orucard' && !['CBPAY', 'EGIFTPAY'].includes(paid?.channel ?? '') && !split.leftAmount
  if (paid && !paysTheRest) return
  const freeze = split.firstAmount === 0 || (donation > 0 && !donationInfo.paySwitch[code])
  return { accountBalance, ...split, freeze }
}

const channelOnly = { accountBalance: 0, firstAmount: 0, leftAmount: 0, freeze: false }

/** The pay types that the customer sees, in their order. */
export function mixPayChannels(state: CashierState): PayType[] {
  const payTypes = state.sortList.flatMap((entry) => {
    const payment = state.payments.findLast(({ channel }) => BIZPAYCHANNELS[channel] === entry.code)
    if (!payment || Number(payment.unavailableReasonCode) === 30) return []
    const amounts = isStoredValue(entry.code) ? storedValue(state, entry.code) : channelOnly
    return amounts
      ? [{ ...entry, ...amounts, payment, disabled: Number(payment.isAvailable ?? 1) !== 1 }]
      : []
  })
  return payTypes.sort((one, other) => one.sortRank - other.sortRank)
}

export const getSelectablePayType = (state: CashierState, code: string | undefined) =>
  mixPayChannels(state).find((payType) => payType.code === code && !payType.disabled)

export const canPayWith = (state: CashierState, code: string | undefined) =>
  getSelectablePayType(state, code)?.freeze === false

export const getWeakPayTypes = (state: CashierState) =>
  state.sortList.filter(({ isHidden }) => Number(isHidden)).map(({ code }) => code)

/** The groups on the screen: stored values, channels, those behind "更多支付方式", and those not allowed. */
export function dividePayTypes(state: CashierState) {
  const payTypes = mixPayChannels(state)
  const enabled = payTypes.filter(({ disabled }) => !disabled)
  const main = enabled.filter(({ code }) => isStoredValue(code))
  const other = enabled.filter(({ code }) => !isStoredValue(code))
  const source = other.length > 0 ? other : main
  // Where the digital currency is offered, nothing may be folded away.
  const weak = source.some(({ code }) => code === 'dceppay') ? [] : getWeakPayTypes(state)
  const extra = source.filter(({ code }) => weak.includes(code))
  return {
    main: main.filter((payType) => !extra.includes(payType)),
    other: other.filter((payType) => !extra.includes(payType)),
    extra,
    disabled: payTypes.filter(({ disabled, subtype }) => disabled && !subtype),
  }
}

export function getRecommendPayTypes(state: CashierState): string[] {
  const weak = getWeakPayTypes(state)
  return dividePayTypes(state)
    .other.map(({ code }) => code)
    .filter((code) => !weak.includes(code))
}

/** A recharge is offered only where the balance could pay. */
export function rechargeOffersOf(state: CashierState) {
  const toppedUp = { ...state, balances: { balance: 1 } }
  return state.ready && getSelectablePayType(toppedUp, 'balance') ? state.rechargeOffers : []
}

/** The order's lines because of which some channel is not allowed. */
export function getUnavailableItems({ payments, orderInfo }: CashierState): GoodsLine[] {
  const named = (reason: number) =>
    payments
      .filter(({ unavailableReasonCode }) => Number(unavailableReasonCode) === reason)
      .flatMap(({ unavailableReason }) => (unavailableReason ? unavailableReason.split(',') : []))
  const [goods, departments] = [named(20), named(50)]
  return (orderInfo.goodsDetail ?? []).filter(
    (line) =>
      goods.includes(String(line.goodsId)) || departments.includes(String(line.financeDepartmentCode)),
  )
}

/** 0 for one payment, 1 for a stored value that needs a second, 99 when only the second is left. */
export function getComboPayFlag(state: CashierState): PayNo {
  if (state.comboPayBalance) return 99
  const [first, second] = state.selectedUniqueIds
  return second || getSelectablePayType(state, first)?.leftAmount ? 1 : 0
}

export function isPayDisabled(state: CashierState): boolean {
  const total = totalPayAmount(state)
  const needed = getComboPayFlag(state) === 1 ? 2 : 1
  return (
    !(total > 0) || state.payFinished || state.selectedUniqueIds.length < needed || donationOf(state) > total
  )
}
