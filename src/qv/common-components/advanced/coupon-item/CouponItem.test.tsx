/*
 * Checks the expiry functions directly at their limits, then the rendered card: what it shows once
 * its time runs out, that its timer goes with it, and how the rule line is put together.
 */
import { act, cleanup, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { CouponItem } from './CouponItem'
import { calculateExpiryCountdown, getIsExpired } from './expiry'

const [minute, hour] = [60_000, 3_600_000]

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

// Beyond 48 hours there is no text, and from 24 hours down a clock is shown. In between, whole
// days come off first and the rest is rounded to hours: 47:40 leaves 23:40, told as 24, while
// 47:20 leaves 23:20, told as 23.
test.each([
  [48 * hour + 1000, null],
  [48 * hour, '2天0小时后过期'],
  [47 * hour + 40 * minute, '1天24小时后过期'],
  [47 * hour + 20 * minute, '1天23小时后过期'],
  [24 * hour, '24:00:00后过期'],
  [59_000, '00:00:59后过期'],
  [0, null],
])('%i ms before its end a coupon says %s', (left, text) => {
  expect(calculateExpiryCountdown(Date.now() + left)).toBe(text)
})

test('a booked time counts in place of now, and a coupon that has not begun is not over', () => {
  const now = Date.now()
  // The coupon ends in one hour but the booking is in two, so it counts as expired.
  expect(getIsExpired(now + hour, undefined, now + 2 * hour)).toBe(true)
  expect(calculateExpiryCountdown(now + hour, now + minute)).toBeNull()
})

test('a card that runs out while it is shown says why it cannot be used, and leaves no timer', () => {
  const { unmount } = render(<CouponItem validEndTime={Date.now() + 2000} unUseReason={['已过期']} />)
  screen.getByText('00:00:02后过期')
  // The reason is passed from the start but stays hidden while the coupon can be used.
  expect(screen.queryByText('不可用原因')).toBeNull()
  act(() => void vi.advanceTimersByTime(2000))
  screen.getByText('不可用原因')
  unmount()
  expect(vi.getTimerCount()).toBe(0)
})

// In the third case the limit per order takes the place of the two uses left.
test.each([
  [{}, '规则说明'],
  [{ buttonType: 'COUNTER_BOX', RemainderOfTodayNumber: 0 }, '规则说明：今日剩余0次'],
  [
    { buttonType: 'COUNTER_BOX', RemainderOfTodayNumber: 2, isMutex: true },
    '规则说明：特价券每笔订单限使用1张',
  ],
  [{ displayGroupType: 'CLAIM_GOLD', useLimitDesc: ['周末', '外送'] }, '规则说明：兑换后不可退；周末；外送'],
])('the rule line of %o', (card, text) => {
  render(<CouponItem {...card} />)
  // The button is found by its label, which stays the same while its visible text varies.
  expect(screen.getByRole('button', { name: '规则说明' }).textContent).toBe(text)
})
