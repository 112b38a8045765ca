/*
 * Checks when a tap on the brand's buttons reaches `onClick`, and how long the loading button
 * refuses further taps. The buttons are found by role and accessible name, so picture buttons are
 * covered too. Fake timers drive the work and the rest after it, and real ones are restored after
 * each test.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Pressable } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { QVButton } from './QVButton'
import { QVButtonLoading } from './QVButtonLoading'

beforeEach(() => vi.useFakeTimers())
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const tap = () => fireEvent.click(screen.getByRole('button', { name: '去结算' }))

test.each([
  ['enabled', {}, 1],
  ['disabled', { disabled: true }, 0],
  ['disabled but eager to explain', { disabled: true, onDisabledClick: true }, 1],
  ['a disabled picture', { disabled: true, background_image: '/a.png' }, 0],
])('a button that is %s; what it lies on hears nothing', (_case, props, times) => {
  const [onClick, onCard] = [vi.fn(), vi.fn()]
  render(
    <Pressable onPress={onCard}>
      <QVButton title="去结算" {...props} onClick={onClick} />
    </Pressable>,
  )
  tap()
  // Compares the argument lists as well as the number of calls: the press event must not be handed
  // on.
  expect(onClick.mock.calls).toEqual(Array(times).fill([]))
  expect(onCard).not.toHaveBeenCalled()
})

test.each([
  ['a second', undefined, 1000],
  ['half a second', 'debounce' as const, 500],
])(
  'a button that works rests for %s afterwards, also when the work fails',
  async (_rest, _strategy, rest) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {})
    const work = vi.fn(async () => {
      await new Promise((done) => setTimeout(done, 2000))
      throw new Error('sold out')
    })
    render(<QVButtonLoading title="去结算" _strategy={_strategy} onClick={work} />)
    // With a rest of 1000, the work ends at 2000 and the taps come at 0, 0, 1900, 2990 and 3000.
    // Only the first and the last start it, since a tap at the exact end of the rest counts.
    const after = (time: number) => act(() => vi.advanceTimersByTimeAsync(time))
    tap()
    tap()
    await after(1900)
    tap()
    await after(100 + rest - 10)
    tap()
    expect(work).toHaveBeenCalledTimes(1)
    await after(10)
    tap()
    expect(work).toHaveBeenCalledTimes(2)
  },
)
