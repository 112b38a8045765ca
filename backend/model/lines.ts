import type { ChosenItem, ItemChoices } from '@/qv/product-detail/wire'
import type { Chain } from './chain'
import { type Asked, keyOf, type LinePart, makeDish, productOnSale } from './dishLines'
import { kindOf } from './makeup'
import { type Helping, makeMeal, ownPriceOf } from './mealLines'
import type { Product } from './products'
import type { Store } from './stores'

export type { LinePart }

/** A product as the customer wants it. Amounts are fen for one copy. */
export interface MadeLine {
  product: Product
  /** What is charged. */
  unitPrice: number
  /** What each copy after the first costs: the card's price is for one copy only. */
  furtherPrice: number
  /** Before reductions. */
  listPrice: number
  parts: LinePart[]
  /** Completed, with names and prices; they go with the link id of `product`. */
  choices: ItemChoices
  /** Equal for equal choices. */
  key: string
}

function chosenItemOf(helping: Helping, inPromotion: boolean): ChosenItem {
  const { dish, roundId, quantity, adds, choices } = helping
  const { condimentItems = [], modifyItems = [], ...variant } = choices
  return {
    linkId: dish.linkId,
    mealdealId: roundId,
    nameCN: dish.name,
    imageName: dish.picture,
    quantity,
    price: ownPriceOf(helping),
    realPrice: adds,
    ...(inPromotion ? { ...variant, superComboItems: [...condimentItems, ...modifyItems] } : choices),
  }
}

function mealLine(chain: Chain, store: Store, product: Product, item: Asked) {
  const { helpings, price, listPrice } = makeMeal(chain, store, product, item)
  const inPromotion = kindOf(product).menuFlag === 'S'
  const items = helpings.map((helping) => chosenItemOf(helping, inPromotion))
  return {
    price,
    listPrice,
    parts: helpings.map(
      ({ dish, quantity, adds, parts }): LinePart => ({
        linkId: dish.linkId,
        name: dish.name,
        quantity,
        price: adds,
        kind: 'dish',
        parts,
      }),
    ),
    choices: inPromotion ? { superComboItems: items } : { mealItems: items },
  }
}

function dishLine(chain: Chain, store: Store, product: Product, item: Asked) {
  const { surcharge, extras, parts, choices } = makeDish(chain, store, product, item)
  const added = surcharge + extras
  return {
    price: product.price + added,
    listPrice: (product.formerPrice ?? product.price) + added,
    parts,
    choices,
  }
}

export const cardSavingOf = ({ price, memberPrice }: Product) => (memberPrice ? price - memberPrice : 0)

/**
 * The one pricing of a configured product, named by its own link id or by that of a variant.
 * Refuses what is unknown, sold out or incomplete; without choices it is made the usual way.
 */
export function makeLine(chain: Chain, store: Store, item: Asked, { member }: { member: boolean }): MadeLine {
  const product = productOnSale(chain, store, item.linkId)
  const { price, ...line } = (product.kind === 'meal' ? mealLine : dishLine)(chain, store, product, item)
  const saving = member ? cardSavingOf(product) : 0
  return {
    ...line,
    product,
    unitPrice: price - saving,
    furtherPrice: price,
    key: `${product.linkId}(${keyOf(line.parts)})`,
  }
}
