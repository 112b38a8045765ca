/*
 * Words the pay button from the current selection and amounts, with different texts for a single
 * payment and for a combination.
 */
import { formatPrice } from '@/common/cashier/formatPrice'
import { getComboPayFlag, getSelectablePayType } from '@/common/cashier/payTypes/records'
import { type CashierState, totalPayAmount } from '@/common/cashier/state'

const names: Record<string, { step: string; asset: string }> = {
  balance: { step: '余额密码', asset: '余额' },
  gatpay: { step: '积分', asset: '积分' },
  cbpay: { step: '企业餐补', asset: '餐补' },
  orucard: { step: '心意卡', asset: '心意美食卡' },
}

/** What the pay button says; a combination also has a second line, and a tip above the button. */
export function payButtonTexts(state: CashierState): { label: string; deduction?: string; tip?: string } {
  const [first, second] = state.selectedUniqueIds
  const stored = getSelectablePayType(state, first)
  // Once the first part of a combination is paid the flag is 99, so the remaining payment reads
  // like a single one. A first choice that is no longer selectable also ends here, which
  // guarantees the amounts used below.
  if (getComboPayFlag(state) !== 1 || !stored) {
    return { label: formatPrice(totalPayAmount(state), first === 'balance' ? '余额支付 ¥' : '确认支付 ¥') }
  }
  const { step, asset } = names[first] ?? names.balance
  // With an order of 50 yuan, a donation of 1 and a balance of 120, the balance pays 50 and the
  // label asks for ¥1. A second choice not yet made is described as a third-party platform.
  return {
    label: formatPrice(stored.leftAmount, '还需支付 ¥'),
    deduction: `(${asset}已抵扣  ${formatPrice(stored.firstAmount, '¥')})`,
    tip: `组合支付：1:${step}支付 > 2:${second === 'orucard' ? '心意卡' : '第三方平台'}支付`,
  }
}
