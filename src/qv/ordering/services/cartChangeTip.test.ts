import { expect, test, vi } from 'vitest'
import { DataControl } from '@/qv/ordering/core/DataControl'
import type { InvalidItem } from '@/qv/ordering/wire/cart'
import { INVALID_ITEM_CODE } from '@/qv/ordering/wire/codes'
import { showCartChangeTip } from './cartChangeTip'

const { NOT_SALE, PRICE_CHANGE } = INVALID_ITEM_CODE

test.each([
  [[], undefined],
  [[NOT_SALE], '部分餐品已无法加购，请在购物车内进行确认哦'],
  [[PRICE_CHANGE], '部分餐品的价格发生了变化，请在购物车内进行确认哦'],
  [[PRICE_CHANGE, NOT_SALE], '部分餐品无法加购，同时餐品价格发生了变化，请在购物车内进行确认哦'],
])('lines that are invalid for %j', (codes, text) => {
  const tip = vi.spyOn(DataControl, 'openTipLayer').mockClear().mockResolvedValue()
  showCartChangeTip({ invalidItems: codes.map((invalidCode) => ({ invalidCode }) as InvalidItem) })
  expect(tip.mock.lastCall?.[0].titleArr?.[0]).toBe(text)
})
