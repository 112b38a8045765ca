import { sumOf, toFen } from '@/common/base-core/number'
import type { ChosenItem } from '@/qv/product-detail/wire'
import type { Chain } from './chain'
import type { Level } from './dishes'
import {
  type Asked,
  itemsOf,
  keyOf,
  type MadeDish,
  makeDish,
  productOnSale,
  recordsOf,
  refusal,
} from './dishLines'
import { ADD_ON_ROUND, differenceOf, discounted, GIFT_ROUND, isFixed, usualDishes } from './makeup'
import { dishNamed, type Product } from './products'
import type { Store } from './stores'

/** Equal dishes in one round of a set meal. Amounts are fen for one of them. */
export interface Helping extends MadeDish {
  dish: Product
  roundId: string
  quantity: number
  /** What it adds to the set meal, before a discount by number. */
  adds: number
}

export interface MadeMeal {
  helpings: Helping[]
  price: number
  /** What the dishes would cost one by one. */
  listPrice: number
  /** Of the dishes that count towards levels and amounts: their number, and their price after the discount. */
  count: number
  amount: number
  level?: Level
}

const countOf = (helpings: Helping[]) => sumOf(helpings, ({ quantity }) => quantity)
export const ownPriceOf = ({ dish, surcharge, extras }: Helping) => dish.price + surcharge + extras

function helpingOf(chain: Chain, store: Store, meal: Product, item: ChosenItem): Helping {
  const { deal } = meal
  const roundId = String(item.mealdealId)
  const dish = productOnSale(chain, store, item.linkId)
  const made = { ...makeDish(chain, store, dish, item), dish, roundId, quantity: item.quantity }
  if (deal?.kind === 'promotion' && roundId === ADD_ON_ROUND && deal.addOn.dishes.includes(dish.name))
    return { ...made, adds: toFen(deal.addOn.price) + made.surcharge + made.extras }

  const round = meal.rounds.find(({ id, dishes }) => id === roundId && dishes.includes(dish.linkId))
  if (!round) throw refusal('unknown', `套餐内没有${dish.name}，请重新选择`)
  const plain = (deal ? dish.price : differenceOf(round, dish)) + made.surcharge
  return {
    ...made,
    adds: (deal?.kind === 'fromAmount' ? discounted(plain, deal.discount) : plain) + made.extras,
  }
}

function merged(helpings: Helping[]): Helping[] {
  const byKey = new Map<string, Helping>()
  for (const helping of helpings) {
    const key = `${helping.roundId} ${helping.dish.linkId} ${keyOf(helping.parts)}`
    byKey.set(key, { ...helping, quantity: helping.quantity + (byKey.get(key)?.quantity ?? 0) })
  }
  return [...byKey.values()]
}

/** Prices the dishes chosen so far, be they enough or not. Add-ons that are not earned yet are left out. */
export function priceMeal(chain: Chain, store: Store, meal: Product, items: ChosenItem[]): MadeMeal {
  const { deal } = meal
  // Which gifts are due is the restaurant's to say.
  const chosen = items.filter(({ quantity, mealdealId }) => quantity > 0 && mealdealId !== GIFT_ROUND)
  const all = merged(chosen.map((item) => helpingOf(chain, store, meal, item)))
  const core = all.filter(({ roundId }) => roundId !== ADD_ON_ROUND)
  const count = countOf(core)
  const level = deal && 'levels' in deal ? deal.levels.findLast((level) => level.count <= count) : undefined
  const extras = sumOf(core, ({ extras, quantity }) => extras * quantity)
  const dishes = sumOf(core, ({ adds, quantity }) => adds * quantity) - extras
  const amount = (deal ? discounted(dishes, level?.discount ?? 100) : meal.price + dishes) + extras

  const promotion = deal?.kind === 'promotion' ? deal : undefined
  const addOns =
    promotion && amount >= toFen(promotion.addOn.from) ? all.filter((helping) => !core.includes(helping)) : []
  const gifts = (promotion?.gifts ?? [])
    .filter(({ from, dish }) => amount >= toFen(from) && !store.soldOut.has(dishNamed(dish)))
    .map((gift) => {
      const dish = chain.product(dishNamed(gift.dish))!
      return {
        ...makeDish(chain, store, dish, { linkId: dish.linkId }),
        dish,
        roundId: GIFT_ROUND,
        quantity: 1,
        adds: 0,
      }
    })
  const helpings = [...core, ...addOns, ...gifts]
  const price = amount + sumOf(addOns, ({ adds, quantity }) => adds * quantity)
  const listPrice = Math.max(
    price,
    sumOf(helpings, (helping) => ownPriceOf(helping) * helping.quantity),
  )
  return { helpings, price, listPrice, count, amount, level }
}

/** What nobody chose: every round when no dish came at all, and the fixed rounds in any case. */
function completed(chain: Chain, store: Store, meal: Product, items: ChosenItem[]): ChosenItem[] {
  const open = meal.rounds.filter(
    (round) =>
      round.usual > 0 &&
      (items.length === 0 || (isFixed(round) && !items.some(({ mealdealId }) => mealdealId === round.id))),
  )
  const usual = open.map((round) => ({
    linkId: usualDishes(chain, store, round)[0]?.linkId ?? round.dishes[0],
    mealdealId: round.id,
    quantity: round.usual,
  }))
  return [...items, ...usual]
}

function checkRounds(meal: Product, helpings: Helping[]) {
  const countIn = (...ids: string[]) => countOf(helpings.filter(({ roundId }) => ids.includes(roundId)))
  for (const { id, name, least, count, merger } of meal.rounds) {
    if (countIn(id) < least) throw refusal('incomplete', `请在「${name}」中至少选择 ${least} 件`)
    const together = meal.rounds.filter((round) => merger && round.merger === merger)
    const most = Math.max(0, ...together.map((round) => round.count))
    if (countIn(id) > count || countIn(...together.map((round) => round.id)) > most)
      throw refusal('incomplete', `「${name}」已超过最大份数`)
  }
}

function checkDeal({ deal }: Product, { helpings, count, amount, level }: MadeMeal, items: ChosenItem[]) {
  if (deal?.kind === 'byCount' && level?.count !== count)
    throw refusal('incomplete', '需选购指定件数才可加入购物车')
  if (deal?.kind === 'fromAmount' && amount < toFen(deal.from))
    throw refusal('incomplete', `点满 ¥${deal.from}，才可以加入购物车哦~`)
  if (deal?.kind !== 'promotion') return
  if (count < deal.minCount || count > deal.maxCount)
    throw refusal('incomplete', `请选择${deal.minCount}至${deal.maxCount}件餐品`)
  const asked = sumOf(items, ({ mealdealId, quantity }) => (mealdealId === ADD_ON_ROUND ? quantity : 0))
  if (asked > countOf(helpings.filter(({ roundId }) => roundId === ADD_ON_ROUND)))
    throw refusal('incomplete', `满${deal.addOn.from}元才可加价购`)
  if (asked > deal.addOn.most) throw refusal('incomplete', `加价购最多${deal.addOn.most}件`)
}

const dishesOfRounds = (rounds: Asked['mealDealDetailVoList']): ChosenItem[] =>
  recordsOf(rounds).flatMap(({ mealRoundId, mealRoundPItemList }) =>
    recordsOf(mealRoundPItemList).map(
      ({ condimentItemList, modifyItemList, mealdealId = mealRoundId, ...dish }) => ({
        ...dish,
        mealdealId,
        condimentItems: condimentItemList,
        modifyItems: modifyItemList,
      }),
    ),
  )

/** A whole set meal, or a refusal that says what is wrong with it. */
export function makeMeal(chain: Chain, store: Store, meal: Product, asked: Asked): MadeMeal {
  const { mealItems, superComboItems, mealDealDetailVoList } = asked
  const dishes = itemsOf(mealItems, superComboItems, dishesOfRounds(mealDealDetailVoList))
  const items = completed(chain, store, meal, dishes)
  const made = priceMeal(chain, store, meal, items)
  checkRounds(meal, made.helpings)
  checkDeal(meal, made, items)
  return made
}
