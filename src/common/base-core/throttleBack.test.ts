/*
 * Drives `throttleBack` with fake time and a hand-set route stack; the last page and time live in
 * its module, so each step builds on the one before.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { navigationContainer, newRoute } from '@/platform/navigation/container'
import { throttleBack } from './throttleBack'

test('a double tap on the way back takes one page away, and the next page has a way back of its own', () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const [menu, meal] = [newRoute('menu'), newRoute('meal')]
  navigationContainer.resetRoot({ index: 1, routes: [menu, meal] })
  const leave = vi.fn()
  throttleBack(leave)
  throttleBack(leave)
  expect(leave).toHaveBeenCalledTimes(1)
  // The guard blocks below 3000 ms, so exactly 3000 is enough.
  vi.advanceTimersByTime(3000)
  throttleBack(leave)
  expect(leave).toHaveBeenCalledTimes(2)
  // No time passes here: the changed page alone opens the way.
  navigationContainer.resetRoot({ index: 0, routes: [menu] })
  throttleBack(leave)
  expect(leave).toHaveBeenCalledTimes(3)
})
