import { type VjinState, vjinState } from '@table/state/offers/vjinSlice'
import { tableOrder } from '@table/state/orders/slice'
import type { MenuConfig } from '@table/wire/miscCalls'
import type { TableOrderItem } from '@table/wire/order'
import { sumOf, yuan } from '@/common/base-core/number'
import { yellowStripTexts } from './cartGeometry'

/** What counts towards offers on the whole order, in fen, and whether a dish has an offer of the menu's already. */
export const getTotalPriceAndDiscountPrice = (lines: TableOrderItem[] = []) => ({
  joinPrice: sumOf(lines, ({ realPrice, quantity }) => realPrice * quantity),
  hasMenuDiscount: lines.some(({ isMenuDiscount }) => Number(isMenuDiscount) === 1),
})

/** 0.88 of the price is 8.8 tenths of it. */
const tenths = (share: number) => String(Math.round(share * 100) / 10)

const filled = (template = '', m: string, n: string) => template.replaceAll('$m', m).replaceAll('$n', n)

function stepTexts(
  amount: number,
  { discountsMj, discountsMz }: VjinState['discountsData'],
  texts: MenuConfig,
) {
  const missing = (from: number) => yuan(amount < from ? from - amount : from)
  return [
    ...discountsMj.map(({ satisfactionAmount: from = 0, itemUnitDisAmount, promotionValue }) =>
      filled(
        amount < from ? texts.mjTemplate2 : texts.mjTemplate1,
        missing(from),
        yuan(itemUnitDisAmount ?? promotionValue ?? 0),
      ),
    ),
    ...discountsMz.map(({ satisfactionAmount: from = 0, promotionPercent = 1 }) =>
      filled(amount < from ? texts.mzTemplate2 : texts.mzTemplate1, missing(from), tenths(promotionPercent)),
    ),
  ]
}

/** What the order has earned, and what a little more would; nothing beside an offer of the menu's. */
export function getSmallYellowStripText(
  amount?: number,
  discountsData: VjinState['discountsData'] = vjinState().discountsData,
  hasMenuDiscount?: boolean,
): string {
  const ofOrder = () => getTotalPriceAndDiscountPrice(tableOrder()?.items)
  const texts = yellowStripTexts()
  if (!texts || (hasMenuDiscount ?? ofOrder().hasMenuDiscount)) return ''
  const told = stepTexts(amount ?? ofOrder().joinPrice, discountsData, texts)
  return [...new Set(told)].filter(Boolean).join('、')
}

/** Whether ordering more brings another offer. */
export function isMoreAhead(): boolean {
  const { joinPrice } = getTotalPriceAndDiscountPrice(tableOrder()?.items)
  const { discountsMj, discountsMz } = vjinState().discountsData
  return [...discountsMj, ...discountsMz].some(({ satisfactionAmount: from = 0 }) => from > joinPrice)
}

/** For the order as it is: the best step that it has reached, in the place of those below, and the ones ahead. */
export function orderOffersText(): string {
  const { joinPrice } = getTotalPriceAndDiscountPrice(tableOrder()?.items)
  const { discountsMj, discountsMz } = vjinState().discountsData
  const worthTelling = (steps: typeof discountsMj) => {
    const reached = steps.filter(({ satisfactionAmount: from = 0 }) => from <= joinPrice)
    const best = Math.max(0, ...reached.map(({ satisfactionAmount: from = 0 }) => from))
    return steps.filter(({ satisfactionAmount: from = 0 }) => from >= best)
  }
  return getSmallYellowStripText(joinPrice, {
    discountsMj: worthTelling(discountsMj),
    discountsMz: worthTelling(discountsMz),
  })
}
