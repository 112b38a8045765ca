/*
 * Renders the entry with a frozen clock and compares its whole text, page by page. Further tests
 * let the fake time run to check when the end of an addition is reported, and that the corrected
 * clock counts rather than the phone's.
 */
import { act, cleanup, render } from '@testing-library/react'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { correctClock } from '@/common/base-core/utilities/clock'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import type { AppendState } from './appendTimes'
import { QVAppendEntry } from './QVAppendEntry'

/**
 * Without a zone the date is read as local time, as the expected hours need.
 */
const now = +new Date('2026-05-20T12:05:00')
const placed = { isAppend: true, orderDate: '2026-05-20T12:03:00' }
const booked = { ...placed, bookingDate: '2026-05-20T19:00:00' }
/**
 * A negative number gives an end that the phone's clock has already passed.
 */
const appending = (seconds: number) => ({
  ...placed,
  isAppending: true,
  appendingEndTime: now + seconds * 1000,
})

beforeEach(() => {
  vi.useFakeTimers({ now })
  vi.spyOn(ThemeColorManager, 'getPrimaryColor').mockReturnValue('#D22333')
})
// Unmounting comes first, so that the countdown's timer is cleared on the fake clock that made it.
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

// The edges are covered: 0 minutes falls back to 10, so 12:03 gives 12:13; 301 seconds show no
// countdown and 300 do; a booking for 19:00 gives 18:30 and hides the countdown.
test.each<['MENU' | 'SETTLEMENT' | 'ORDER_DETAIL', AppendState, minutes: number, text: string]>([
  ['MENU', { ...placed, isAppend: false }, 15, ''],
  ['MENU', placed, 15, '请在12:18前完成商品追加,可享免配送费追加商品'],
  ['MENU', placed, 0, '请在12:13前完成商品追加,可享免配送费追加商品'],
  ['MENU', appending(301), 10, '请尽快完成追加商品退出追加'],
  ['MENU', appending(300), 10, '还剩05:00，请尽快完成追加商品退出追加'],
  ['MENU', { ...appending(60), ...booked }, 10, '请在05月20日 18时30分前尽快完成追加商品退出追加'],
  ['SETTLEMENT', appending(61), 10, '已有订单按本单送达时间合并配送，追加还剩01:01'],
  ['ORDER_DETAIL', placed, 10, '追加商品免配送费追加商品请在12:13前尽快完成追加(具体时间视配送情况调整)'],
])('%s with %j', (page, appendInfo, addMinutes, text) => {
  const { container } = render(<QVAppendEntry {...{ page, appendInfo, addMinutes }} />)
  expect(container.textContent).toBe(text)
})

test.each([
  ['who stays is told once', true, 1],
  ['who has left is not told', false, 0],
])('that the time is over: %s', (_case, isAppending, calls) => {
  const onTickOver = vi.fn()
  const { container, rerender } = render(<QVAppendEntry appendInfo={appending(2)} onTickOver={onTickOver} />)
  act(() => vi.advanceTimersByTime(1000))
  expect(container.textContent).toContain('00:01')
  // The info is a new object with the same end, so the countdown must go on and not start afresh.
  rerender(<QVAppendEntry appendInfo={{ ...appending(2), isAppending }} onTickOver={onTickOver} />)
  // Runs well past the end to show that the call is not repeated.
  act(() => vi.advanceTimersByTime(5000))
  expect(onTickOver).toHaveBeenCalledTimes(calls)
  expect(container.textContent).not.toContain('还剩')
})

test('a phone whose clock is ahead does not end an addition early', () => {
  // True time becomes 11:57 and the addition ends at 12:00, so 180 seconds are left, and 179 after
  // the first tick.
  correctClock(now - 8 * 60_000)
  // The correction outlives the test unless it is set back.
  onTestFinished(() => correctClock(Date.now()))
  const onTickOver = vi.fn()
  const { container } = render(<QVAppendEntry appendInfo={appending(-300)} onTickOver={onTickOver} />)
  act(() => vi.advanceTimersByTime(1000))
  expect(container.textContent).toContain('还剩02:59')
  expect(onTickOver).not.toHaveBeenCalled()
})
