import type { CartLine } from '../../model/carts'
import type { Chain } from '../../model/chain'
import type { LinePart } from '../../model/lines'
import { isSpiceLevel, menuAt, missedHours, needsSpiceLevel } from '../../model/saleRules'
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

const dishesOf = (chain: Chain, store: Store, lines: CartLine[]): Unmakeable[] =>
  lines.flatMap((line) => {
    const { product, parts } = line.made
    const { soldOut } = store
    if (soldOut.has(product.linkId)) return { line, name: product.name, why: '已售罄' }
    // The menu goes on selling it in other ways.
    if (soldOut.has(lineRecord(line).linkId)) {
      const variant = parts.filter(({ kind }) => kind === 'option').map(({ name }) => name)
      return { line, name: `${product.name}（${variant.join('/')}）`, why: '已售罄' }
    }
    const part = missingPart(soldOut, parts)
    if (part) return { line, name: `${product.name}（含${part.name}）`, why: '已售罄' }
    const isOnSale = menuAt(chain, store, chain.now()).products.includes(product)
    if (isOnSale && !missedHours(line.made, chain.now())) return []
    return { line, name: product.name, why: '此时段不售卖' }
  })

/** What the kitchen cannot make any more, as long as it lies in the cart. How hot a dish shall be goes with the last one. */
export function unmakeable(chain: Chain, store: Store, lines: CartLine[]): Unmakeable[] {
  const gone = dishesOf(chain, store, lines)
  const left = lines.filter((line) => !gone.some((each) => each.line === line))
  const hot = gone.find(({ line }) => needsSpiceLevel(line.made.product))
  if (!hot || left.some(({ made }) => needsSpiceLevel(made.product))) return gone
  return [...gone, ...left.flatMap((line) => (isSpiceLevel(line.made.product) ? { ...hot, line } : []))]
}
