/*
 * Checks the move on two order lines: one holds the gift only among its dishes, the other also
 * names it under its promotion already.
 */
import { expect, test } from 'vitest'
import { moveMealItemsToAdditionalSelect } from './additionalSelect'

test('a gift leaves the dishes of its set meal and is named once under its promotion', () => {
  const pizza = { linkId: 'pizza', roundId: '1', quantity: 1, discountGuid: 'core' }
  const tart = { linkId: 'tart', roundId: '57', quantity: 1 }
  const named = [{ promotionCode: 'G1', selectItems: [tart] }]
  // The pizza has a discount too, but its promotion bears no marker, so it stays a dish.
  const promotions = [
    { discountGuid: 'core', promotionCode: 'C' },
    { discountGuid: 'gift', promotionCode: 'G1', promotionMarkers: ['SUPER_MEALDEAL_GIFT'] },
  ]
  const mealItems = [pizza, { ...tart, discountGuid: 'gift' }]
  const moved = { mealItems: [pizza], additionalSelect: named }
  expect(
    moveMealItemsToAdditionalSelect([{ mealItems }, { mealItems, additionalSelect: named }], promotions),
  ).toEqual([moved, moved])
})
