import { expect, onTestFinished, test, vi } from 'vitest'
import { throttleBack } from './throttleBack'

test('a double tap on the way back takes one page away, also once the wait is over', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const leave = vi.fn()
  throttleBack(leave)
  throttleBack(leave)
  vi.advanceTimersByTime(3000)
  expect(leave).toHaveBeenCalledOnce()
  throttleBack(leave)
  expect(leave).toHaveBeenCalledTimes(2)
})
