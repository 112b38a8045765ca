import { expect, test, vi } from 'vitest'
import { nav } from '@/common/base-core/nav'
import type { ScanEntry } from '@/qv/newOrderList/wire'
import preorderClick from './preorderClick'

const row = { orderId: 'o', storeCode: 'S', seatNumber: '7', orderNo: 'n', refillOrderNumbers: ['r'] }
const table = { p: 'S_7', type: 1, storecode: 'S', todayOrder: true }
const order = { orderId: 'o', type: 2, storeCode: 'S', orderNumber: 'n', refillOrderNumbers: '["r"]' }

test.each([
  [98, 'reLaunch', table],
  ['98', 'navigateTo', order],
  [100, 'navigateTo', order],
] as const)('a table order of the status %j is opened by %s', (iosStatus, move, params) => {
  const moved = vi.spyOn(nav, move).mockResolvedValue(undefined).mockClear()
  preorderClick({ ...row, iosStatus } as ScanEntry)
  expect(moved).toHaveBeenCalledExactlyOnceWith(expect.any(String), params)
})
