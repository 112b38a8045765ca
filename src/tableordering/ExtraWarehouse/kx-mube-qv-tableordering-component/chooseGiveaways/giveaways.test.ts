import type { CouponFood } from '@table/state/offers/couponFoods'
import { expect, test } from 'vitest'
import {
  foodAt,
  getAllSelectedItems,
  getSpecialLableList,
  initData,
  roomIn,
  shortRound,
  withEntry,
  withoutUnit,
} from './giveaways'

const food = (linkId: string, price: number, more: Partial<CouponFood> = {}): CouponFood => ({
  linkId,
  price,
  roundId: '1',
  maxSelectCount: 1,
  available: 1,
  ...more,
})

test('the cart serves the cheapest dish to buy first, then the dearest to be reduced; nobody gets a unit twice', () => {
  const round = [food('soup', 30, { maxSelectCount: 2 }), food('cake', 20, { maxSelectCount: 2 })]
  const giveaways = initData(
    {
      conditionItems: round,
      items: [food('cake', 20), food('pizza', 90, { available: 0 }), food('soup', 30)],
      conditionNum: 2,
      promotionNum: 1,
      conditionItemsInOrder: [{ linkId: 'cake' }],
      itemsInOrder: [{ linkId: 'soup' }, { linkId: 'cake' }],
    },
    [{ linkId: 'cake', quantity: 3 }],
  )
  expect(giveaways.a.list[0].list.map(({ linkId }) => linkId)).toEqual(['cake', 'soup'])
  expect(giveaways.b.list[0].list.map(({ linkId }) => linkId)).toEqual(['soup', 'cake', 'pizza'])
  expect(getAllSelectedItems(giveaways.a.list)).toMatchObject([
    { linkId: 'cake', quantity: 2, isOrderItem: true },
  ])
  expect(getAllSelectedItems(giveaways.b.list)).toMatchObject([{ linkId: 'cake', quantity: 1 }])
  expect(shortRound(giveaways)).toBeUndefined()
})

test('a round for two is full with one cart line of two', () => {
  const [a, b] = [
    { side: 'a', roundIndex: 0, itemIndex: 0 } as const,
    { side: 'b', roundIndex: 0, itemIndex: 0 } as const,
  ]
  const start = initData({
    conditionItems: [food('soup', 30, { maxSelectCount: 2 })],
    items: [food('cake', 20)],
    conditionNum: 2,
    promotionNum: 1,
  })
  expect(shortRound(start)).toEqual({ side: 'a', index: 0, missing: 2 })
  const two = withEntry(start, a, { linkId: 'soup', quantity: 2 })
  expect(roomIn(two.a, two.a.list[0])).toBe(0)
  expect(withEntry(two, a, { linkId: 'soup', quantity: 1 })).toBe(two)
  expect(shortRound(two)).toMatchObject({ side: 'b' })
  const one = withoutUnit(two, a, 0)
  expect(foodAt(one, a).selectList).toEqual([{ linkId: 'soup', quantity: 1 }])
  expect(foodAt(withoutUnit(one, a, 0), a).selectList).toEqual([])
  expect(foodAt(start, b).selectList).toBeUndefined()
})

test('only entries that are made differently are asked about', () => {
  const specs = (specLabel: string) => [{ specId: 's', specCode: specLabel, specLabel }]
  const selectList = ['9寸', '12寸', '9寸'].map((size) => ({ linkId: size, quantity: 1, specs: specs(size) }))
  expect(
    getSpecialLableList({ linkId: 'pizza', roundId: 'r', maxSelectCount: 3, available: 1, selectList }),
  ).toEqual([
    { label: '9寸', entryIndex: 2 },
    { label: '12寸', entryIndex: 1 },
  ])
})
