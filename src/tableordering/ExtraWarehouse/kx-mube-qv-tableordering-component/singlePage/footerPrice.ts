import type { PriceLabels } from '@table/menu/priceLabels'
import { sumOf } from '@/common/base-core/number'
import type { ChosenUnits } from './choices'
import type { SpecFood, SpecGroup } from './specFood'

interface Priced {
  group: Pick<SpecGroup, 'isCoupon' | 'isBuyOneGiveOne' | 'keys'>
  food: SpecFood
  chosen: ChosenUnits[]
  quantity: number
  labels: PriceLabels
}

/** Fen for all copies: what is paid, and what it would be without any reduction. */
export function footerPrice({ group, food, chosen, quantity, labels }: Priced): {
  paid: number
  struck?: number
  /** The membership card makes it. */
  isWithCard?: boolean
} {
  const { price = 0, realPrice, forceMinAddPrice = 0 } = food
  const extras = sumOf(chosen, ({ item, extra }) => item.price * extra)
  const times = (unit: number) => (unit + extras) * quantity
  const listed = times(Math.max(price, food.tdKeyExtAttributeValues?.orgPrice ?? 0))
  const withStruck = (paid: number) => ({ paid, struck: listed > paid ? listed : undefined })

  // Prices in offers count the choices that have to be made in.
  const offered = (amount?: number) =>
    amount === undefined ? undefined : Math.max(0, amount - forceMinAddPrice)
  if (group.isCoupon || food.isCoupon) {
    // The coupon's price is for the smallest; whoever wants more pays the difference.
    const more = price - Math.min(price, ...group.keys.map((key) => key.price ?? price))
    const reduced = offered(realPrice)
    return withStruck(times(reduced === undefined ? price : reduced + more))
  }
  if (group.isBuyOneGiveOne && realPrice !== undefined) return withStruck(times(realPrice))

  const reduced = offered(labels.discountLabel?.discountPrice)
  const withCard = labels.isOrShowPrime ? offered(labels.primeAllInfo?.discountPrice) : undefined
  const further = reduced ?? (realPrice || price)
  if (withCard === undefined) return withStruck(times(further))
  return { ...withStruck(withCard + further * (quantity - 1) + extras * quantity), isWithCard: true }
}
