import { isBFH } from '@/common/cashier/businessLines'
import { isStoredValue } from '@/common/cashier/channels'
import { type CashierState, donationOf, isDonationFixed, totalPayAmount } from '@/common/cashier/state'
import {
  canPayWith,
  dividePayTypes,
  getRecommendPayTypes,
  getSelectablePayType,
  mixPayChannels,
  type PayType,
} from './records'

/**
 * What can be selected together: one pay type alone, or a stored value and a second pay type for the rest.
 * Stored values are switches, channels exclude each other.
 */

const balanceOf = (state: CashierState, code: string) =>
  getSelectablePayType(state, code)?.accountBalance ?? 0
const paysAlone = (state: CashierState, code: string) =>
  isStoredValue(code) && getSelectablePayType(state, code)?.leftAmount === 0
const coverTogether = (state: CashierState) =>
  totalPayAmount(state) <= balanceOf(state, state.primary) + balanceOf(state, 'orucard')

/** Two stored values stay together only when both are needed and enough. */
function validate2Switchers(state: CashierState, ids: string[]): string[] {
  if (ids.filter(isStoredValue).length !== 2) return ids
  if (!coverTogether(state) || donationOf(state)) return [ids[0]]
  const exact = [state.primary, 'orucard'].find((code) => balanceOf(state, code) === totalPayAmount(state))
  return exact ? [exact] : ids
}

export const TOO_MANY = '仅支持最多两种组合方式'

/** It would be one too many; a channel takes the place of another one instead. */
const isThird = ({ selectedUniqueIds: selected }: CashierState, code: string) =>
  selected.length >= 2 && !selected.includes(code) && (isStoredValue(code) || selected.every(isStoredValue))

/** Why a tap changes nothing; the empty text when that needs no words. */
export function refusalOfTap(state: CashierState, { code, accountBalance, freeze, disabled }: PayType) {
  const { orderInfo, balances, selectedUniqueIds: selected, donationInfo } = state
  if (code === 'gatpay' && accountBalance === 0) return '暂无积分'
  if (isBFH(orderInfo.businessApp)) {
    if (code !== 'gatpay' && (balances.gatpay ?? 0) >= orderInfo.orderAmount) return '优先使用积分'
    if (code === 'gatpay' && selected.includes(code)) return ''
  }
  if (disabled) return ''
  if (freeze) {
    const isForDonation = donationOf(state) > 0 && isStoredValue(code) && !donationInfo.paySwitch[code]
    return isForDonation ? '含捐款的订单不支持使用预付卡或账户余额支付' : ''
  }
  if (coverTogether(state) && isThird(state, code)) return TOO_MANY
}

function afterUnchecking(state: CashierState, clicked: string): string[] {
  const rest = state.selectedUniqueIds.filter((code) => code !== clicked)
  if (rest.length === 0) {
    if (!isStoredValue(clicked)) return [clicked]
    const [before] = state.lastUniqueIds
    return before !== clicked && canPayWith(state, before)
      ? [before]
      : getRecommendPayTypes(state).slice(0, 1)
  }
  // Nothing else could pay the rest.
  if (!isStoredValue(clicked) && !coverTogether(state)) return [rest[0], clicked]
  return rest.some((code) => paysAlone(state, code)) ? [] : rest
}

function afterChecking(state: CashierState, clicked: string): string[] {
  if (state.comboPayBalance) return [clicked]
  const { selectedUniqueIds: selected, primary } = state
  const switches = [primary, 'orucard'].filter((code) => code === clicked || selected.includes(code))
  const channels = isStoredValue(clicked) ? selected.filter((code) => !isStoredValue(code)) : [clicked]
  if (donationOf(state) || !coverTogether(state)) {
    return [...(isStoredValue(clicked) ? [clicked] : switches.slice(0, 1)), ...channels]
  }
  if (switches.length === 2 && !paysAlone(state, primary)) return switches
  if (switches.some((code) => paysAlone(state, code))) return [clicked]
  return validate2Switchers(state, [...switches, ...channels].slice(0, 2))
}

export function selectionAfterTap(state: CashierState, clicked: string): string[] {
  return state.selectedUniqueIds.includes(clicked)
    ? afterUnchecking(state, clicked)
    : afterChecking(state, clicked)
}

/** Makes a proposal fit the order: what cannot pay goes, and what cannot pay alone gets a partner. */
export function validatePayTypeIds(state: CashierState, proposed: string[]): string[] {
  const usable = proposed.filter((code) => canPayWith(state, code))
  if (usable.length > 0 && paysAlone(state, usable[0])) return [usable[0]]
  const ids = validate2Switchers(state, usable)
  const needsPartner = ids.length === 1 && isStoredValue(ids[0]) && !paysAlone(state, ids[0])
  if (ids.length > 0 && !needsPartner) return ids

  const candidates = [...getRecommendPayTypes(state), ...mixPayChannels(state).map(({ code }) => code)]
  const partner = candidates.find((code) => canPayWith(state, code) && !(needsPartner && isStoredValue(code)))
  return partner ? [...ids, partner] : ids
}

/** The first selection. A balance just topped up, and benefit points, go before what is proposed. */
export function checkDefaultPayType(state: CashierState, proposed: string[]): string[] {
  const ids = validatePayTypeIds(state, proposed)
  const prefersBalance =
    state.refreshPage && state.primary === 'balance' && ids.length <= 1 && !donationOf(state)
  const preferred = state.primary === 'gatpay' ? 'gatpay' : prefersBalance ? 'balance' : undefined
  if (!preferred || !canPayWith(state, preferred)) return ids
  const partner = preferred === 'balance' ? ids.find((code) => code !== preferred) : undefined
  return validatePayTypeIds(state, [preferred, partner ?? 'alipay'])
}

/** Shown faint, because it cannot join the two that are selected. */
export const isGray = (state: CashierState, code: string): boolean =>
  isThird(state, code) && (coverTogether(state) || isStoredValue(code))

/** The change of state that selects these; what is selected is never folded away. */
export function withSelection(state: CashierState, ids: string[]): Partial<CashierState> {
  const { main, other, extra } = dividePayTypes(state)
  const mustUnfold = main.length + other.length === 0 || extra.some(({ code }) => ids.includes(code))
  return {
    selectedUniqueIds: ids,
    lastUniqueIds: state.selectedUniqueIds,
    expandExtra: state.expandExtra || (mustUnfold && extra.length > 0),
  }
}

/** The change of state that adds this donation, or takes it back with 0, and fits the selection to it. */
export function withDonation(state: CashierState, value: number): Partial<CashierState> {
  if (isDonationFixed(state)) return {}
  const donationInfo = { ...state.donationInfo, value }
  const next = { ...state, donationInfo }
  return { donationInfo, ...withSelection(next, validatePayTypeIds(next, state.selectedUniqueIds)) }
}
