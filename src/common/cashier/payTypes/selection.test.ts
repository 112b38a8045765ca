/*
 * Checks how payment choices are proposed, changed by taps and limited by what the stored values
 * hold. Most cases build a cashier state for an order of 50 yuan, run one rule on it and compare
 * the resulting codes, whose order matters: the stored value that pays first stands first.
 * Refusals are compared by the text that the customer would read.
 */
import { expect, test } from 'vitest'
import { ALLPAYTYPES } from '@/common/cashier/channels'
import { payButtonTexts } from '@/common/cashier/parts/payButtonTexts'
import type { CashierState } from '@/common/cashier/state'
import { cashierState } from '@/common/cashier/testing/cashierState'
import { dividePayTypes, getSelectablePayType, isPayDisabled, rechargeOffersOf } from './records'
import { checkDefaultPayType, refusalOfTap, selectionAfterTap, withDonation } from './selection'

/**
 * Splitting an empty string gives one empty code; the filter turns that into an empty selection.
 */
const list = (codes: string) => codes.split(' ').filter(Boolean)
/**
 * Takes yuan for readable tables and stores fen, so 30 becomes 3000.
 */
const holding = (balance: number, orucard: number, selected = '') =>
  cashierState({
    balances: { balance: balance * 100, orucard: orucard * 100 },
    selectedUniqueIds: list(selected),
  })
/**
 * A refusal wins over the new selection, as in the real tap handler. The tapped type must be
 * selectable in the given state, so a stored value needs more than 0 in these tables.
 */
const tap = (state: CashierState, code: string) =>
  refusalOfTap(state, getSelectablePayType(state, code)!) ?? selectionAfterTap(state, code).join(' ')

// Each row gives balance, card, current selection, tapped code and result. A balance of 30 leaves
// 20, which a card of 100 can cover, so both stay. A card of 10 cannot cover it, so it takes the
// balance's place and a channel pays the rest.
test.each([
  [30, 100, 'balance', 'orucard', 'balance orucard'],
  [30, 100, 'balance orucard', 'alipay', '仅支持最多两种组合方式'],
  [30, 100, 'balance alipay', 'wxpay', 'balance wxpay'],
  [30, 100, 'balance orucard', 'balance', ''],
  [30, 100, 'alipay', 'orucard', 'orucard'],
  [100, 0, 'balance', 'alipay', 'alipay'],
  [100, 0, 'alipay', 'balance', 'balance'],
  [100, 0, 'balance', 'balance', 'alipay'],
  [30, 0, 'balance', 'wxpay', 'balance wxpay'],
  [30, 0, 'balance alipay', 'alipay', 'balance alipay'],
  [30, 0, 'balance alipay', 'balance', 'alipay'],
  [30, 10, 'balance alipay', 'orucard', 'orucard alipay'],
  [0, 0, 'alipay', 'alipay', 'alipay'],
])(
  'of 50 yuan with balance %i and card %i, "%s" and a tap on %s give "%s"',
  (balance, card, selected, code, after) => {
    expect(tap(holding(balance, card, selected), code)).toBe(after)
  },
)

// Here a proposed selection is corrected before the customer has tapped anything. Two stored
// values of 10 make only 20 of 50, so the second gives way to a channel.
test.each([
  ['a balance that falls short gets a partner', 30, 0, 'balance', 'balance alipay'],
  ['a balance that is used up goes', 0, 0, 'balance wxpay', 'wxpay'],
  ['a balance that is enough stays alone', 80, 0, 'balance wxpay', 'balance'],
  ['two stored values that fall short', 10, 10, 'balance orucard', 'balance alipay'],
  ['a channel that this order lacks', 0, 0, 'jdpay', 'alipay'],
])('the first selection fits the order: %s', (_case, balance, card, proposed, selected) => {
  expect(checkDefaultPayType(holding(balance, card), list(proposed))).toEqual(list(selected))
})

test('a balance just topped up and benefit points go first', () => {
  // The balance covers 30 of 50, so the proposed channel stays as the second payer instead of
  // being replaced.
  expect(checkDefaultPayType({ ...holding(30, 0), refreshPage: true }, ['wxpay'])).toEqual([
    'balance',
    'wxpay',
  ])
  // Points worth 9000 fen cover the 5000 due, so they stand alone and a tap on another channel is
  // turned down.
  const points = cashierState({ balances: { gatpay: 9000 } }, { businessApp: 'QVHS_CH' })
  expect(checkDefaultPayType(points, ['wxpay'])).toEqual(['gatpay'])
  expect(tap(points, 'alipay')).toBe('优先使用积分')
})

test('a donation is never paid from stored value', () => {
  const before = holding(120, 0, 'balance')
  // The donation of 100 fen comes without a switch that lets the balance take part, which freezes
  // the balance although it holds more than enough.
  const barred = { ...before, ...withDonation(before, 100) }
  expect(barred.selectedUniqueIds).toEqual(['alipay'])
  expect(tap(barred, 'balance')).toBe('含捐款的订单不支持使用预付卡或账户余额支付')

  // With the switch on, the balance may pay the order but not the donation: of 5100 it pays 5000,
  // and 100 is left for a second method.
  const open = { ...before, donationInfo: { ...before.donationInfo, paySwitch: { balance: true } } }
  expect(payButtonTexts({ ...open, ...withDonation(open, 100) })).toEqual({
    label: '还需支付 ¥1',
    deduction: '(余额已抵扣  ¥50)',
    tip: '组合支付：1:余额密码支付 > 2:第三方平台支付',
  })
})

test('a stored value that falls short cannot be paid with alone', () => {
  // 20 yuan remain open, so two payers are needed and one is selected; adding a channel meets the
  // count.
  expect(isPayDisabled(holding(30, 0, 'balance'))).toBe(true)
  expect(isPayDisabled(holding(30, 0, 'balance alipay'))).toBe(false)
})

test.each([
  [2000, ['orucard']],
  [1999, []],
])('the rest of a combination is offered to a gift card of %i fen: %j', (orucard, offered) => {
  // 3000 of 5000 fen are already paid from the balance, so 2000 remain. The card must cover them
  // in one go: 2000 does, 1999 would leave 1 fen. The balance is not offered again, whatever it
  // still holds.
  const payDetail = [{ channel: 'EQVHSPAY', payAmount: 3000 }]
  const state = cashierState({ balances: { balance: 9000, orucard } }, { payDetail })
  expect(dividePayTypes(state).main.map(({ code }) => code)).toEqual(offered)
})

test.each([
  ['allowed', {}, 1],
  ['not allowed', { isAvailable: 0 }, 0],
  ['hidden', { unavailableReasonCode: 30 }, 0],
  ['not listed', { channel: 'WXPAY' }, 0],
])('an empty balance that is %s', (_case, row, offered) => {
  // The row is spread last, so it can replace the channel itself; in the last case no payment
  // entry for the balance is left.
  const payments = [{ channel: 'EQVHSPAY', productCode: '', ...row }]
  const product = { activityId: 'R1', name: '预付卡', price: 10_000 }
  const rechargeOffers = [{ activityId: 'R1', activityTitle: '送5元', priority: 1, product }]
  // The balance in this state is empty, yet the offer appears, because the check pretends it holds
  // 1 fen.
  expect(rechargeOffersOf(cashierState({ payments, rechargeOffers }))).toHaveLength(offered)
})

test('a hidden channel is folded away and not proposed, unless the digital currency is offered', () => {
  const state = cashierState({
    sortList: ALLPAYTYPES.map((each) => ({ ...each, isHidden: each.code === 'alipay' })),
  })
  expect(dividePayTypes(state).extra).toMatchObject([{ code: 'alipay' }])
  expect(checkDefaultPayType(state, [])).toEqual(['wxpay'])
  // Changes the same state in place; the groups are computed afresh on each call, so the next line
  // already sees the added channel.
  state.payments.push({ channel: 'DCEPPAY', productCode: 'DCEP_APP' })
  expect(dividePayTypes(state).extra).toEqual([])
})
