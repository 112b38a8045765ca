import { renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { useWhenDue } from './useWhenDue'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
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
