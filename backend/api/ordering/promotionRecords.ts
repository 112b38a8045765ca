import { toFen } from '@/common/base-core/number'
import type { AttachPromo, Promotion, PromotionTip } from '@/qv/product-detail/wire'
import type { Deal } from '../../model/dishes'
import type { MadeMeal } from '../../model/mealLines'
import { dishNamed, type Product } from '../../model/products'
import { type Counter, dishRecord } from './productRecords'

type PromotionDeal = Extract<Deal, { kind: 'promotion' }>

/** Where the dishes chosen so far stand on the way to the discounts, the add-ons and the gifts. */
export function promotionRecord(
  counter: Counter,
  meal: Product,
  deal: PromotionDeal,
  made: MadeMeal,
): Promotion {
  const { levels, addOn } = deal
  const gifts = deal.gifts.filter(({ dish }) => !counter.store.soldOut.has(dishNamed(dish)))
  const promotionCode = `SM${meal.linkId}`

  const promoOf = (
    code: string,
    from: number,
    names: string[],
    price: number,
    maxQty: number,
  ): AttachPromo => ({
    promotionCode: `${promotionCode}${code}`,
    status: made.amount >= toFen(from) ? 0 : 1,
    conditionProductMoney: toFen(from),
    maxQty,
    resultItems: names.map((name) => {
      const dish = counter.chain.product(dishNamed(name))!
      return dishRecord(counter, dish, () => ({ price: dish.price, realPrice: price, maxQty }))
    }),
  })
  const amountTip = (from: number, tip: PromotionTip): PromotionTip => ({
    ...tip,
    conditionMoney: String(toFen(from)),
    ...(made.amount < toFen(from) && { diffAmount: String(toFen(from) - made.amount) }),
  })
  const tips = [
    // Of the discounts only the one that holds and the next are told.
    ...[made.level, levels.find(({ count }) => count > made.count)].flatMap((level): PromotionTip[] =>
      level
        ? [
            {
              executePromo: 'CORE_DISCOUNT',
              operatorValue: String(level.discount),
              conditionNum: String(level.count),
              ...(level.count > made.count && { diffNum: String(level.count - made.count) }),
            },
          ]
        : [],
    ),
    amountTip(addOn.from, { executePromo: 'ATTACH_INCREASE_PRICE' }),
    ...gifts.map(({ from, dish }) =>
      amountTip(from, {
        executePromo: 'ATTACH_FULL_GIFT',
        giftProducts: [{ linkId: dishNamed(dish), name: dish, giftNum: 1 }],
      }),
    ),
  ]
  const isMet = ({ diffNum, diffAmount }: PromotionTip) => !diffNum && !diffAmount
  return {
    promotionCode,
    priceTotal: made.price,
    interfaceUnitPrice: made.listPrice,
    attachPromotion: {
      ...promoOf('A', addOn.from, addOn.dishes, toFen(addOn.price), addOn.most),
      attachName: '超值加价购',
      attachImagePath: counter.chain.product(dishNamed(addOn.dishes[0]))?.picture,
    },
    giftAttachPromos: gifts.map(({ from, dish }, index) => promoOf(`G${index + 1}`, from, [dish], 0, 1)),
    yellowTips: { meetTips: tips.filter(isMet), notMeetTips: tips.filter((tip) => !isMet(tip)) },
  }
}
