import { expect, test } from 'vitest'
import { ACTIVITY_TYPE, PAYLOAD_TYPE_NO } from '@/qv/ordering/wire/codes'
import { sortCartItemsByRelation } from './foodRelations'

const line = (id: string, relationId?: string, more = {}) => ({ id, linkId: id, relationId, ...more })
const ofMeal = (activityType: string) => ({ promotionPayload: PAYLOAD_TYPE_NO.P_SUPER_MEAL, activityType })

test.each([
  [
    'a line follows the one it came with',
    [line('a'), line('c'), line('b', 'a', { promotionPayload: PAYLOAD_TYPE_NO.COUPON_PROMOTION })],
    ['a master addOne', 'b sub addOne', 'c common'],
  ],
  [
    'gifts come last',
    [
      line('a'),
      line('b', 'a', ofMeal(ACTIVITY_TYPE.MEAL_GIFT)),
      line('c', 'a', ofMeal(ACTIVITY_TYPE.MEAL_PROMOTION)),
    ],
    ['a master', 'c sub mealPromotion', 'b sub mealGift'],
  ],
  ['a line whose master is gone stays', [line('a', 'gone'), line('b', 'b')], ['a common', 'b common']],
  ['lines that name each other stay', [line('a', 'b'), line('b', 'a')], ['a common', 'b common']],
])('in the cart %s', (_case, lines, expected) => {
  const listed = sortCartItemsByRelation(lines).map(({ id, myTicketType, giftType = '' }) =>
    `${id} ${myTicketType} ${giftType}`.trim(),
  )
  expect(listed).toEqual(expected)
})
