/*
 * Turns a request for one product into a made dish: its parts, the fen they add to the price, and
 * the choices completed with names and prices. `makeDish` settles the variant first, then joins
 * the request's lists into one, from which halves, extras and wishes are each read. Whatever
 * cannot be made is thrown as a `Refusal`, so a dish that is returned is complete.
 */
import { sumOf } from '@/common/base-core/number'
import { isRecord } from '@/common/base-core/utilities/isRecord'
import type { ChosenItem, ItemChoices } from '@/qv/product-detail/wire'
import type { Chain } from './chain'
import {
  EXTRAS_ROUND,
  halfPriceOf,
  MOST_EXTRAS,
  MOST_OF_AN_EXTRA,
  productIdOf,
  usualDishes,
  variantsOf,
  wishesOf,
} from './makeup'
import type { Product } from './products'
import { Refusal } from './Refusal'
import type { Store } from './stores'

/** Why a line cannot be made. */
export const LINE_REFUSALS = { unknown: '335355', soldOut: '335358', incomplete: '335360' } as const

/**
 * Only builds the refusal; the caller has to throw it.
 */
export const refusal = (reason: keyof typeof LINE_REFUSALS, message: string) =>
  new Refusal(LINE_REFUSALS[reason], message)

export interface LinePart {
  linkId: string
  name: string
  /** Of an extra: the units beyond the recipe; of what was removed: the units taken off. */
  quantity: number
  /** Fen that one unit adds to the line. */
  price: number
  kind: 'option' | 'extra' | 'removed' | 'dish' | 'half'
  /**
   * What was chosen for a dish within a set meal; empty for the parts that `makeDish` lists.
   */
  parts: LinePart[]
}

export type Asked = { linkId: string } & ItemChoices

/** A dish as it was asked for; the amounts are what that adds to its price. */
export interface MadeDish {
  surcharge: number
  extras: number
  parts: LinePart[]
  choices: ItemChoices
}

const unknownChoice = () => refusal('unknown', '所选规格已下架，请重新选择')

/** A list of records in a request, which may be anything. */
export function recordsOf<Item>(list: Item[] | null | undefined): Item[] {
  // A missing list counts as empty, while anything else that is not a list of records is refused.
  const records = list ?? []
  if (!Array.isArray(records) || !records.every(isRecord)) throw unknownChoice()
  return records
}

export function itemsOf(...lists: (ChosenItem[] | undefined)[]): ChosenItem[] {
  const items = lists.flatMap(recordsOf)
  // Zero units pass, since that is how a usual extra is taken off; negative or fractional ones do
  // not.
  const sound = (item: ChosenItem) =>
    typeof item.linkId === 'string' && Number.isInteger(item.quantity) && item.quantity >= 0
  if (!items.every(sound)) throw unknownChoice()
  return items
}

function checkStock(store: Store, { linkId, name }: { linkId: string; name: string }) {
  if (store.soldOut.has(linkId)) throw refusal('soldOut', `${name}已售罄`)
}

export function productOnSale(chain: Chain, store: Store, linkId: string): Product {
  const product = chain.product(productIdOf(linkId))
  // Being known to the chain is not enough: the product must also be on this store's menu.
  if (!product || !chain.menu(store).products.includes(product)) throw refusal('unknown', '该餐品已下架')
  checkStock(store, product)
  return product
}

function variantAsked(product: Product, { linkId, baseId, sizeId, specifications }: Asked) {
  // Keeps the ids only: 'a|||Thin,b|||Large' gives ['a', 'b']. Where specifications are sent, they
  // replace the base and size ids.
  const chosen = specifications?.split(',').map((option) => option.split('|||')[0])
  const wanted = chosen ?? [baseId, sizeId]
  // With the product's own link id, the options decide, place by place; a place left open fits
  // anything, so the first fitting variant wins. Any other link id must be that of a variant, and
  // the options sent along are ignored.
  const variant = variantsOf(product).find((variant) =>
    linkId === product.linkId
      ? variant.options.every(({ id }, place) => !wanted[place] || wanted[place] === id)
      : variant.linkId === linkId,
  )
  if (!variant) throw unknownChoice()
  return variant
}

const partOf = (
  kind: LinePart['kind'],
  { linkId, nameCN = '', realPrice = 0 }: ChosenItem,
  quantity: number,
): LinePart => ({
  linkId,
  name: nameCN,
  quantity,
  price: kind === 'removed' ? 0 : realPrice,
  kind,
  parts: [],
})

/** Only what differs from the recipe is listed. */
function extrasAsked(
  store: Store,
  product: Product,
  unitsOf: (linkId: string) => number | undefined,
): ChosenItem[] {
  // An extra that the request does not name keeps its usual units. Stock matters only when more
  // than usual is wanted, so a sold-out extra can still be reduced.
  const changed = product.extras.flatMap(({ linkId, name, price, usual = 0 }) => {
    const quantity = unitsOf(linkId) ?? usual
    if (quantity === usual) return []
    if (quantity > MOST_OF_AN_EXTRA) throw refusal('incomplete', `${name}最多${MOST_OF_AN_EXTRA}份`)
    if (quantity > usual) checkStock(store, { linkId, name })
    const defaultQty = product.kind === 'pizza' ? usual : undefined
    return [{ linkId, roundId: EXTRAS_ROUND, nameCN: name, quantity, defaultQty, price, realPrice: price }]
  })
  // Units taken off a pizza make room for others: three added and one removed count as two.
  if (sumOf(changed, ({ quantity, defaultQty = 0 }) => quantity - defaultQty) > MOST_EXTRAS)
    throw refusal('incomplete', `配料最多加${MOST_EXTRAS}份`)
  return changed
}

function halvesAsked(
  chain: Chain,
  store: Store,
  product: Product,
  picked: ChosenItem[] | undefined,
): ChosenItem[] {
  return product.rounds.flatMap((round) => {
    // Stays undefined when nothing was chosen, which brings in the usual dishes below. An empty
    // list does not, and is refused as incomplete if the round needs any.
    const asked = picked?.filter(({ linkId, quantity }) => quantity > 0 && round.dishes.includes(linkId))
    const tastes =
      asked?.map(({ linkId }) => chain.product(linkId)!) ??
      usualDishes(chain, store, round).slice(0, round.count)
    // A round takes exactly its count of different dishes, one unit each, so the same taste twice
    // is refused.
    if (
      tastes.length !== round.count ||
      new Set(tastes).size !== round.count ||
      asked?.some(({ quantity }) => quantity > 1)
    )
      throw refusal('incomplete', product.kind === 'halves' ? '请选择两种口味' : `请${round.name}`)
    // The usual dishes pass through here too, so one that is sold out is refused rather than
    // replaced.
    return tastes.map((taste) => {
      checkStock(store, taste)
      const price = halfPriceOf(round, taste)
      return {
        linkId: taste.linkId,
        roundId: round.id,
        nameCN: taste.name,
        quantity: 1,
        price,
        realPrice: price,
      }
    })
  })
}

function wishesAsked(product: Product, unitsOf: (linkId: string) => number | undefined): ChosenItem[] {
  return wishesOf(product).map(({ id, name, options }) => {
    // Without a pick the first option applies. An option sent with zero units counts as not
    // picked.
    const [wish = options[0], second] = options.filter((option) => unitsOf(option.id))
    if (second) throw refusal('incomplete', `${name}只能选择一种`)
    return { linkId: wish.id, roundId: id, nameCN: wish.name, quantity: 1, price: 0, realPrice: 0 }
  })
}

/** Anything but a set meal. What the request leaves open is made the usual way. */
export function makeDish(chain: Chain, store: Store, product: Product, asked: Asked): MadeDish {
  const variant = variantAsked(product, asked)
  // `productOnSale` looks at the product's own link id; a single variant can be sold out as well.
  checkStock(store, { linkId: variant.linkId, name: product.name })
  const picked = itemsOf(asked.condimentItems, asked.modifyItems, asked.superComboItems)
  const offered = [
    ...product.extras.map(({ linkId }) => linkId),
    ...product.rounds.flatMap(({ dishes }) => dishes),
    ...wishesOf(product).flatMap(({ options }) => options.map(({ id }) => id)),
  ]
  // Without this check, an item that belongs to no extra, round or wish of the product would be
  // dropped silently.
  if (picked.some(({ linkId }) => !offered.includes(linkId))) throw unknownChoice()
  // Adds up entries with the same id. Undefined means not mentioned, which leaves an extra as
  // usual, whereas zero takes it off.
  const unitsOf = (linkId: string) => {
    const same = picked.filter((item) => item.linkId === linkId)
    return same.length > 0 ? sumOf(same, ({ quantity }) => quantity) : undefined
  }

  // A variant's link id counts as a choice, so rounds are then not filled with the usual dishes.
  const nothingChosen = picked.length === 0 && asked.linkId === product.linkId
  const halves = halvesAsked(chain, store, product, nothingChosen ? undefined : picked)
  const extras = extrasAsked(store, product, unitsOf)
  const wishes = wishesAsked(product, unitsOf)
  const added = [
    ...halves.map((half) => partOf('half', half, 1)),
    ...extras.map((extra) => {
      // On a pizza with one usual unit, three asked give an extra of 2, and none asked gives a
      // removed part of 1, which costs nothing.
      const change = extra.quantity - (extra.defaultQty ?? 0)
      return partOf(change > 0 ? 'extra' : 'removed', extra, Math.abs(change))
    }),
  ]
  // The first two options travel as base and size. With a third, all of them are also written into
  // `specifications`, in the form that `variantAsked` reads.
  const [base, size, ...more] = variant.options
  return {
    surcharge: variant.surcharge,
    extras: sumOf(added, ({ price, quantity }) => price * quantity),
    parts: [
      ...variant.options.map(({ id, name, surcharge }) =>
        partOf('option', { linkId: id, nameCN: name, realPrice: surcharge, quantity: 1 }, 1),
      ),
      ...wishes.map((wish) => partOf('option', wish, 1)),
      ...added,
    ],
    choices: {
      ...(base && { baseId: base.id, baseName: base.name }),
      ...(size && { sizeId: size.id, sizeName: size.name }),
      ...(more.length > 0 && {
        specifications: variant.options.map(({ id, name }) => `${id}|||${name}`).join(),
      }),
      ...(added.length > 0 && { condimentItems: [...halves, ...extras] }),
      ...(wishes.length > 0 && { modifyItems: wishes }),
    },
  }
}

/** The same text for the same parts, in whatever order they were chosen. */
export const keyOf = (parts: LinePart[]): string =>
  parts
    .map(({ kind, linkId, quantity, parts }) => `${kind}:${linkId}*${quantity}(${keyOf(parts)})`)
    .sort()
    .join()
