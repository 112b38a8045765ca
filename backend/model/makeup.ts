import { PRICE_METHOD } from '@/qv/ordering-shared/productCodes'
import type { ProductKind } from '@/qv/product-detail/wire'
import type { Chain } from './chain'
import type { Choice, Product, Round } from './products'
import type { Store } from './stores'

/** What the detail of a product offers and what the cart accepts are the same rules: these. */

export const EXTRAS_ROUND = '21'
/** Units beyond the recipe on one dish, and units of one extra. */
export const MOST_EXTRAS = 4
export const MOST_OF_AN_EXTRA = 2
export const ADD_ON_ROUND = '56'
export const GIFT_ROUND = '57'

/** A drink's choices cost nothing, so they are wishes and make no variants. */
export const wishesOf = (product: Product): Choice[] => (product.kind === 'drink' ? product.choices : [])
export const classesOf = (product: Product): Choice[] => (product.kind === 'drink' ? [] : product.choices)

/** A round with one dish, which has to be taken. */
export const isFixed = (round: Round) => round.dishes.length === 1 && round.least === round.count

/** How the apps tell the kinds of product apart; for the menu, the cart's lines and the detail alike. */
export function kindOf(product: Product): ProductKind {
  const { kind, deal, rounds, extras } = product
  if (kind === 'meal') {
    if (!deal)
      return {
        menuFlag: 'M',
        menuFlagType: rounds.every(isFixed) ? '1' : '2',
        priceMethod: PRICE_METHOD.WHOLE,
      }
    if (deal.kind === 'byCount')
      return { menuFlag: 'M', menuFlagType: '2', priceMethod: PRICE_METHOD.BY_COUNT }
    return {
      menuFlag: 'S',
      menuFlagType: '2',
      priceMethod: PRICE_METHOD.SUMMED,
      superComboPromotionFlag: deal.kind === 'promotion',
    }
  }
  if (kind === 'halves') return { menuFlag: 'G', menuFlagType: '2', isDoublePizza: true }
  const categoryType = kind === 'pizza' ? 'jcbisa' : undefined
  if (classesOf(product).length > 0) return { menuFlag: 'G', menuFlagType: '2', categoryType }
  if (extras.length > 0) return { menuFlag: 'C', menuFlagType: '2' }
  return wishesOf(product).length > 0
    ? { menuFlag: 'F', menuFlagType: '2' }
    : { menuFlag: 'P', menuFlagType: '1' }
}

export interface Variant {
  /** The product's, followed by the options: "10401-crust3-size2". */
  linkId: string
  options: Choice['options']
  surcharge: number
}

/** Every way to combine the options, the usual one first. A product without classes is its one variant. */
export function variantsOf(product: Product): Variant[] {
  return classesOf(product).reduce<Variant[]>(
    (variants, { options }) =>
      variants.flatMap((variant) =>
        options.map((option) => ({
          linkId: `${variant.linkId}-${option.id}`,
          options: [...variant.options, option],
          surcharge: variant.surcharge + option.surcharge,
        })),
      ),
    [{ linkId: product.linkId, options: [], surcharge: 0 }],
  )
}

export const productIdOf = (linkId: unknown) => String(linkId).split('-')[0]

/** What a dish costs more than its round includes. */
export const differenceOf = (round: Round, dish: Product) => Math.max(0, dish.price - round.included)

/** Half of the difference, in whole yuan. */
export const halfPriceOf = (round: Round, taste: Product) =>
  Math.floor(differenceOf(round, taste) / 200) * 100

export const discounted = (price: number, percent: number) => Math.floor((price * percent) / 100)

/** The dishes of a round that are in stock, those nearest to its included price first and dearer ones last. */
export function usualDishes(chain: Chain, store: Store, round: Round): Product[] {
  const distance = ({ price }: Product) => (price > round.included ? price : round.included - price)
  return round.dishes
    .filter((linkId) => !store.soldOut.has(linkId))
    .map((linkId) => chain.product(linkId)!)
    .sort((one, other) => distance(one) - distance(other))
}

/** The membership card that member prices are for. */
export const PRIME_CARD = { id: '88001', name: '尊享卡' }

/** What the menu says of a product, or of one of its variants. */
export const menuPriceOf = (product: Product, linkId: string) =>
  product.price + (variantsOf(product).find((variant) => variant.linkId === linkId)?.surcharge ?? 0)
