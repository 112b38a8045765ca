/*
 * Runs the header hook without a page and checks its look straight after a scroll and once
 * scrolling has rested.
 */
import { act, cleanup, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { useScrollHeader } from './useScrollHeader'

afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

// 12 / 48 gives 0.25 and 24 / 48 gives 0.5; 100 lies past the limit of 88, so the opacity is 1 and
// not 2.08.
test.each([
  ['at the top', 12, { isShowTop: false, opacityNum: 0.25 }],
  ['a little below', 24, { isShowTop: true, opacityNum: 0.5 }],
  ['far below', 100, { isShowTop: true, opacityNum: 1 }],
])('the header after a scroll: %s', (_case, offset, look) => {
  const { result } = renderHook(useScrollHeader)
  act(() => result.current.setOpacity(offset))
  expect(result.current).toMatchObject(look)
})

test('the header is whole once the scrolling rests', () => {
  vi.useFakeTimers()
  const { result } = renderHook(useScrollHeader)
  act(() => result.current.setOpacity(24))
  act(() => vi.advanceTimersByTime(400))
  // This scroll at 400 ms cancels the timer due at 500 and starts one due at 900, so at 800 the
  // opacity is still 36 / 48 = 0.75.
  act(() => result.current.setOpacity(36))
  act(() => vi.advanceTimersByTime(400))
  expect(result.current.opacityNum).toBe(0.75)
  act(() => vi.advanceTimersByTime(100))
  expect(result.current.opacityNum).toBe(1)
})
