import { cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ExButton, ThrottleButton } from './index'
import { useThrottle } from './useThrottle'

beforeEach(() => vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const tap = () => fireEvent.click(screen.getByRole('button'))

test('a double tap runs once, also when the button draws anew between the taps, and then the newest action', () => {
  const [older, newer] = [vi.fn(), vi.fn()]
  const { rerender } = render(<ThrottleButton onClick={older} />)
  tap()
  rerender(<ThrottleButton onClick={newer} />)
  vi.advanceTimersByTime(100)
  tap()
  expect(newer).not.toHaveBeenCalled()
  vi.advanceTimersByTime(200)
  tap()
  expect([older.mock.calls.length, newer.mock.calls.length]).toEqual([1, 1])
})

test('without the guard every tap runs', () => {
  const action = vi.fn()
  render(<ThrottleButton enableThrottle={false} onClick={action} />)
  tap()
  tap()
  expect(action).toHaveBeenCalledTimes(2)
})

test('a button that looks disabled still tells of taps', () => {
  const action = vi.fn()
  render(<ExButton type="White" disabled txt="去结算" onClick={action} />)
  tap()
  expect(action).toHaveBeenCalledTimes(1)
})

test('the unguarded part of an action answers every call', () => {
  const fn = vi.fn()
  const { result } = renderHook(() => useThrottle({ fn, pre: (text: string) => text.trim() }))
  expect([result.current(' a'), result.current('b ')]).toEqual(['a', 'b'])
  expect(fn).toHaveBeenCalledTimes(1)
})
