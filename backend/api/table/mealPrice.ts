import type { PriceTip, ServerAttachPromotion } from '@table/wire/mealPromotion'
import type { PricedItem, PriceOfMeal } from '@table/wire/menuCalls'
import { toFen } from '@/common/base-core/number'
import { listOf } from '@/common/base-core/utilities/listOf'
import type { Chain } from '../../model/chain'
import { ADD_ON_ROUND, GIFT_ROUND } from '../../model/makeup'
import { priceMeal } from '../../model/mealLines'
import { dishNamed, type Product } from '../../model/products'
import type { Store } from '../../model/stores'
import { mealItem } from './choices'

/** What a promotion set meal costs with the dishes chosen so far, and what more of them would bring. */
export function priceOfMeal(
  chain: Chain,
  store: Store,
  meal: Product | undefined,
  items: PricedItem[],
): PriceOfMeal | undefined {
  if (meal?.kind !== 'meal' || !meal.deal) return
  const made = priceMeal(
    chain,
    store,
    meal,
    items.map(({ superComboItems, mealdealId, ...dish }) =>
      mealItem(chain, { ...dish, roundId: mealdealId, condimentItems: listOf(superComboItems) }),
    ),
  )
  const { price: unitNetPrice, listPrice: unitPrice, amount, count, level } = made
  const price = { unitPrice, unitNetPrice, corePromotionCode: `MEAL${meal.linkId}` }
  const { deal } = meal
  if (deal.kind !== 'promotion') return price

  const offer = (
    code: string,
    roundId: string,
    from: number,
    dishes: string[],
    realPrice: number,
    max: number,
  ) => ({
    promotionCode: `${price.corePromotionCode}${code}`,
    status: amount >= toFen(from) ? 0 : 1,
    cateAmount: toFen(from),
    diffAmount: Math.max(0, toFen(from) - amount),
    attachImagePath: chain.product(dishNamed(dishes[0]))?.picture,
    promotionItems: [
      {
        roundId,
        roundItems: dishes.map((name) => {
          const linkId = dishNamed(name)
          const available = !store.soldOut.has(linkId)
          return { linkId, name, price: chain.product(linkId)?.price, realPrice, max, available }
        }),
      },
    ],
  })
  const next = deal.levels.find((each) => each.count > count)
  const tip = ({ count: conditionNum, discount }: (typeof deal.levels)[number]): PriceTip => ({
    operatorType: '2',
    operatorValue: String(discount),
    conditionNum,
    ...(conditionNum > count && { diffNum: conditionNum - count }),
  })
  const { addOn, gifts } = deal
  const addOns: ServerAttachPromotion = {
    ...offer('A', ADD_ON_ROUND, addOn.from, addOn.dishes, toFen(addOn.price), addOn.most),
    titleCn: '超值加价购',
    maxUseTimes: addOn.most,
  }
  return {
    ...price,
    meetTips: level && tip(level),
    notMeetTips: next && tip(next),
    attachPromotion: [addOns],
    giftAttachPromos: gifts.map(({ from, dish }, place) =>
      offer(`G${place + 1}`, GIFT_ROUND, from, [dish], 0, 1),
    ),
  }
}
