import { renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { correctClock } from '@/common/base-core/utilities/clock'
import { day } from '@/common/base-core/utilities/durations'
import { useNewDay, useWhenDue } from './useWhenDue'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  correctClock(Date.now())
})

test('a moment that comes while there is no network is asked about once the network is back', () => {
  vi.useFakeTimers()
  const network = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false)
  const ask = vi.fn()
  const moment = Date.now() + 5000
  renderHook(() => useWhenDue(moment, ask))
  vi.advanceTimersByTime(20_000)
  expect(ask).not.toHaveBeenCalled()
  network.mockReturnValue(true)
  vi.advanceTimersByTime(20_000)
  expect(ask).toHaveBeenCalledOnce()
})

test.each([
  ['that leaves the moment as it was is asked for once more', 0, 2],
  ['with a later moment is not', 60_000, 1],
])('an answer %s: the phone may be ahead of the server', (_case, later, times) => {
  vi.useFakeTimers()
  const moment = Date.now() + 5000
  const ask = vi.fn()
  const { rerender } = renderHook(({ moment }) => useWhenDue(moment, ask), { initialProps: { moment } })
  vi.advanceTimersByTime(5000)
  rerender({ moment: moment + later })
  vi.advanceTimersByTime(30_000)
  expect(ask).toHaveBeenCalledTimes(times)
})

test('each new day of the restaurants is asked about shortly after its midnight, wherever the phone is', () => {
  vi.useFakeTimers({ now: Date.parse('2026-05-01T23:59:00+08:00') })
  const ask = vi.fn()
  renderHook(() => useNewDay(ask))
  vi.advanceTimersByTime(62_000)
  expect(ask).not.toHaveBeenCalled()
  vi.advanceTimersByTime(5000)
  expect(ask).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(24 * 3_600_000)
  expect(ask).toHaveBeenCalledTimes(2)
})

test.each([day, -day])('a phone that is %i ms ahead until the first reply asks in time', (ahead) => {
  const now = Date.parse('2026-05-01T23:59:00+08:00')
  vi.useFakeTimers({ now: now + ahead })
  const [ask, askAtMidnight] = [vi.fn(), vi.fn()]
  const { rerender } = renderHook(() => {
    useWhenDue(now + 63_000, ask)
    useNewDay(askAtMidnight)
  })
  vi.advanceTimersByTime(2000)
  correctClock(now + 2000)
  rerender()
  vi.advanceTimersByTime(5000)
  expect([ask, askAtMidnight].map(({ mock }) => mock.calls.length)).toEqual([0, 0])
  vi.advanceTimersByTime(60_000)
  expect([ask, askAtMidnight].map(({ mock }) => mock.calls.length)).toEqual([1, 1])
})
