/*
 * Checks with fake timers when a replaced message counts as missed.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { toastInMiddle } from './toast'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

// The first message has 37 characters, so it stays 2960 ms and counts as read after 2368: 300 is
// too early, 5000 is not.
test.each([
  ['has another one in its place at once', 300, 1],
  ['has had its time', 5000, 0],
])('a message that %s', async (_case, stays, missed) => {
  const onMissed = vi.fn()
  toastInMiddle('收货地址已换到黄浦区福州路390号锦福苑3号楼602室，由人民广场餐厅配送', onMissed)
  await vi.advanceTimersByTimeAsync(stays)
  toastInMiddle('券已加入购物车')
  await vi.advanceTimersByTimeAsync(5000)
  expect(onMissed).toHaveBeenCalledTimes(missed)
})
