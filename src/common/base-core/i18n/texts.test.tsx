/*
 * Renders translated texts with the real language layer and checks the filled result, then counts
 * the redraws after a burst of resources.
 */
import { act, render, screen } from '@testing-library/react'
import { beforeAll, expect, test, vi } from 'vitest'
import { componentManger } from './componentManger'
import { i18n } from './i18n'
import { Text } from './texts'

// Before the language is known, t leaves placeholders unfilled, and the first test would fail.
beforeAll(() => new Promise<unknown>((resolve) => i18n.onInitialized(resolve)))

test('a text draws what it holds, with its placeholders filled', () => {
  // The inner text has no option of its own and gets the outer one.
  render(
    <Text testID="text" option={{ name: '小李' }}>
      你好{'{{name}}'}，<Text>{'{{name}}'}</Text>
      {12}
    </Text>,
  )
  expect(screen.getByTestId('text').textContent).toBe('你好小李，小李12')
})

test('resources that come in numbers cause one redraw', () => {
  vi.useFakeTimers()
  const redraw = vi.fn()
  componentManger.addForceUpdateFunction(redraw)
  // Each call restarts the 100 ms wait, so ten of them leave one timer.
  for (let count = 0; count < 10; count++) i18n.addResources('zh', 'default')
  act(() => void vi.advanceTimersByTime(100))
  expect(redraw).toHaveBeenCalledTimes(1)
  componentManger.removeForceUpdateFunction(redraw)
  vi.useRealTimers()
})
