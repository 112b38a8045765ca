import type { CartLine } from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { LinePart } from '../../model/lines'
import { menuAt } from '../../model/saleRules'
import type { Store } from '../../model/stores'
import { lineRecord } from './orderRecord'

interface Unmakeable {
  line: CartLine
  /** What the diner knows it by. */
  name: string
  why: string
}

/** A dish of a set meal, or what was added to a dish, that has run out. */
const missingPart = (soldOut: Set<string>, parts: LinePart[]): LinePart | undefined =>
  parts.find(
    ({ kind, linkId, parts }) =>
      kind !== 'removed' && (soldOut.has(linkId) || missingPart(soldOut, parts) !== undefined),
  )

/** The dishes that the kitchen cannot make any more, as long as they lie in the cart. */
export const unmakeable = (chain: Chain, store: Store, lines: CartLine[]): Unmakeable[] =>
  lines.flatMap((line) => {
    const { product, parts } = line.made
    const { soldOut } = store
    if (soldOut.has(product.linkId) || soldOut.has(lineRecord(line).linkId))
      return { line, name: product.name, why: '已售罄' }
    const part = missingPart(soldOut, parts)
    if (part) return { line, name: `${product.name}（含${part.name}）`, why: '已售罄' }
    const isOnSale = menuAt(chain, store, chain.now()).products.includes(product)
    return isOnSale ? [] : { line, name: product.name, why: '此时段不售卖' }
  })
