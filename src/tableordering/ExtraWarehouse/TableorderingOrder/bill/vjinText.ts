/*
 * Chooses the text and style of the V-gold row by the first case that fits: a deduction already on
 * the order, a refusal with its message, nothing usable, or the most that could be saved.
 */
import { DRAWABLE, type VjinState } from '@table/state/offers/vjinSlice'
import type { TableOrder } from '@table/wire/order'
import { yuan } from '@/common/base-core/number'

const nothing = '暂无可用优惠'
const LACKING = '3'
const TOO_LITTLE = '4'

interface VGoldText {
  className: 'vjin-box-right-text-use' | 'vjin-box-right-text-noUse' | 'vjin-box-right-text-red'
  msg: string
  /** 0: nothing can be chosen. */
  code?: 0
  /** In yuan: what could be had. */
  _vjinPrice?: number
}

/** What the order's row of V-gold says. */
export function vjinText(
  { ruleVo }: Pick<Partial<TableOrder>, 'ruleVo'>,
  {
    ruleVos,
    vSuccess,
    vjinRandom,
    vjinRandomMax,
  }: Pick<VjinState, 'ruleVos' | 'vSuccess' | 'vjinRandom' | 'vjinRandomMax'>,
): VGoldText {
  // An amount of 0 falls through and counts as nothing chosen.
  if (ruleVo?.deductionAmount)
    return { className: 'vjin-box-right-text-use', msg: `-¥${yuan(ruleVo.deductionAmount)}` }
  const { vgoldAvailable, vMsg } = vSuccess ?? {}
  // Both cases show the server's message, but code 0 goes with LACKING alone.
  if (vgoldAvailable === LACKING || vgoldAvailable === TOO_LITTLE)
    return {
      className: 'vjin-box-right-text-noUse',
      msg: vMsg || nothing,
      ...(vgoldAvailable === LACKING && { code: 0 }),
    }
  const usable = ruleVos.filter(({ status }) => Number(status) === 1)
  if (usable.length === 0 && vjinRandom?.codeStatus !== DRAWABLE)
    return { className: 'vjin-box-right-text-noUse', msg: nothing, code: 0 }
  // The 0 covers an empty list, when just the random draw is open. With a best of 300 and a random
  // maximum of 500, the row names the random one at 5 yuan; a tie goes to the fixed rule.
  const best = Math.max(0, ...usable.map(({ deductionAmount = 0 }) => deductionAmount))
  const isRandom = vjinRandomMax > best
  const _vjinPrice = (isRandom ? vjinRandomMax : best) / 100
  const lead = isRandom ? '未选择，随机立减最高' : '未选优惠，最高减'
  return { className: 'vjin-box-right-text-red', msg: `${lead}¥${_vjinPrice}`, _vjinPrice }
}
