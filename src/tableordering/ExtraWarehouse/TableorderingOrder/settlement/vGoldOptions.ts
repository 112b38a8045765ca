import type { VjinState } from '@table/state/offers/vjinSlice'
import type { VGoldRule } from '@table/wire/order'
import { yuan } from '@/common/base-core/number'
import type { ShownVGoldOption } from '@/qv/common-components/business/bill/VGoldOptionCard'

/** A deduction as its card reads. Money is fen, and yuan on the card. */
export function ruleOption({ pointThreshold, deductionAmount = 0, limits, status, isDefault }: VGoldRule) {
  const { minOrderAmount = 0 } = typeof limits === 'object' ? limits : {}
  const option: ShownVGoldOption = {
    // What was drawn for an earlier choice is paid for already.
    activityTitle: pointThreshold ? `${pointThreshold}V金抵扣` : '已抽中的随机立减',
    price: deductionAmount / 100,
    priceDesc: minOrderAmount ? `满${yuan(minOrderAmount)}元可用` : '',
    disable: Number(status) !== 1,
    message: '本单暂不可用',
    isBestOffer: Number(isDefault) === 1,
  }
  return option
}

/** What the panel opens with: the deduction on the order, else the draw where there is one, else the usual rule. */
export function initialChoice(
  { ruleVos, luckyRule }: Pick<VjinState, 'ruleVos' | 'luckyRule'>,
  applied?: VGoldRule,
): { currSelect: Partial<VGoldRule>; selectRandom: boolean } {
  if (applied?.code) {
    const rule = ruleVos.find(({ code }) => code === applied.code)
    return { currSelect: rule ? { ...rule, isDefault: 1 } : {}, selectRandom: !rule }
  }
  if (luckyRule?.randomOrList || luckyRule?.status !== 1)
    return { currSelect: ruleVos.find(({ isDefault }) => Number(isDefault) === 1) ?? {}, selectRandom: false }
  return { currSelect: {}, selectRandom: true }
}

/** In units of a design 375 wide. More than three rules and a half scroll. */
export function panelHeight({ ruleVos, luckyRule }: Pick<VjinState, 'ruleVos' | 'luckyRule'>): number {
  const rules = Math.min(688, 196 * ruleVos.length)
  return (188 + rules + 164) / 2 + (luckyRule ? 117 : 0) + 10
}
