/*
 * Prices one and the same selection under different set meal heads and checks both totals in fen,
 * so a difference between the cases comes from the head alone.
 */
import { expect, test } from 'vitest'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { calculateSuperMealLocalPrice } from './mealPrice'

/** Two of a dish at ¥30 on its own, of which ¥4 are a difference and ¥3 a paid condiment. */
function pricesOf(head: Partial<ProductDetail>) {
  const cheese = { linkId: 'cheese', count: 1, menuPriceInfo: separatePrice(300) }
  // The 700 already holds the cheese's 300, as `entryOf` folds paid condiments into the
  // difference; adding `condimentPriceOf` to it would charge the cheese twice.
  const dish = {
    linkId: 'pizza',
    count: 2,
    menuPriceInfo: separatePrice(3000),
    showOriginPriceInfo: separatePrice(3500),
    diffPriceInfo: separatePrice(400 + 300),
    roundList: [{ id: 'extras', itemList: [cheese] }],
  }
  return calculateSuperMealLocalPrice({
    detailInfo: { showPriceInfo: separatePrice(0), ...head } as ProductDetail,
    selectedRoundList: [{ type: 'M', id: '1', name: '', itemList: [dish] }] as never,
  })
}

// By count, half of 2 × 3000 is paid and 2 × 700 is added undiscounted. A `promotionValue` of 0
// still makes a special price.
test.each<[string, Partial<ProductDetail>, object]>([
  [
    'half off for two, but not off the differences',
    { priceMethod: '00004', priceLevel: [{ count: 2, discount: 50 }] },
    { saleTotal: 3000 + 1400, originTotal: 7000 + 1400 },
  ],
  [
    "the sum of the dishes' own prices, to which only condiments are added",
    { activityType: '8', specialType: '2', promotionValue: 0 },
    { saleTotal: 6000 + 600, originTotal: 7000 + 600 },
  ],
])('a set meal costs %s', (_case, head, totals) => {
  expect(pricesOf(head)).toEqual(totals)
})
