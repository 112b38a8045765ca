import { sumOf } from '@/common/base-core/number'
import type { CartLine } from '../carts'
import type { Product } from '../products'

/** Small dishes at a lower price for an order that is large enough without them. Amounts are fen. */

export const tradeUp = { code: 'TU1001', name: '超值加购', from: 3900, most: 3, mostOfOne: 2 }

const prices: Record<string, number | undefined> = {
  蒜香面包: 900,
  脆炸洋葱圈: 1200,
  盐酥鸡米花: 1600,
  玉米浓汤: 990,
  焦糖布丁: 1290,
  芒果布丁: 1390,
}

export const tradeUpPriceOf = (product: Product) => prices[product.name]

export const isTradeUp = (line: CartLine) => line.promotionCode === tradeUp.code

export const earnsTradeUps = (lines: CartLine[]) =>
  sumOf(lines, (line) => (isTradeUp(line) ? 0 : line.made.unitPrice * line.quantity)) >= tradeUp.from

export const tradeUpsIn = (lines: CartLine[]) => sumOf(lines.filter(isTradeUp), ({ quantity }) => quantity)
