import type { Cart, CartLine } from '../carts'
import { dishNamed } from '../products'
import type { Goods } from './couponCatalogue'

/** The dishes that go with a product coupon. */

/** The places that one use of it fills. */
export function placesOf({ main, rounds, substitute }: Goods, { store }: Cart) {
  const withSubstitute = (dishes: string[]) =>
    substitute && store.soldOut.has(dishNamed(dishes[0])) ? [...dishes, substitute] : dishes
  return [
    ...Array.from({ length: main?.count ?? 0 }, () => ({ dishes: main?.dishes ?? [], isMain: true })),
    ...rounds.map((dishes) => ({ dishes: withSubstitute(dishes), isMain: false })),
  ]
}

/**
 * The dishes of a bill that one use would take, the cheapest for what has to be bought and the dearest for what it
 * reduces; a line stands there once for each piece. Nothing when one of them was not served.
 */
export function servedFor(goods: Goods, cart: Cart): CartLine[] | undefined {
  const rest = cart.lines
    .filter(({ couponCode, promotionCode }) => !couponCode && !promotionCode)
    .flatMap((line) => Array<CartLine>(line.quantity).fill(line))
    .sort((one, other) => one.made.furtherPrice - other.made.furtherPrice)
  const taken = placesOf(goods, cart).flatMap(({ dishes, isMain }) => {
    const fits = ({ made }: CartLine) => dishes.includes(made.product.name)
    const index = isMain ? rest.findIndex(fits) : rest.findLastIndex(fits)
    return index < 0 ? [] : rest.splice(index, 1)
  })
  return taken.length === placesOf(goods, cart).length ? taken : undefined
}
