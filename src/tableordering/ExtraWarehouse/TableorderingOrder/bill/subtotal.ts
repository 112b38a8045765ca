import type { CartItem } from '@table/state/orders/lines/cartItem'

type Priced = Pick<CartItem, 'price' | 'realPrice' | 'quantity'> & { _giveaway?: Priced }

/** Yuan before and after the lines' own reductions, with what came for free. */
export function subtotalPriceFn(lines?: Priced[]) {
  if (!lines) return
  const all = lines.flatMap((line) => (line._giveaway ? [line, line._giveaway] : [line]))
  const sum = (priceOf: (line: Priced) => number) =>
    all.reduce((total, line) => total + priceOf(line) * line.quantity, 0) / 100
  return {
    unlinePrice: sum(({ price, realPrice }) => price || realPrice),
    realPrice: sum(({ realPrice }) => realPrice),
  }
}
