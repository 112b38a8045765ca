import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { Pressable } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { hostModules } from '@/platform/host/bridge'
import { PageContext, type PageScope } from '@/platform/navigation/PageContext'
import { ExView, type ExViewProps } from './ExView'

/**
 * `vi.mocked` changes only the type, so `log` has to be a mock already for `mockClear` to work.
 */
const { log } = vi.mocked(hostModules.TrackingService!)

/**
 * Each watched element with the callback of its observer, so that `show` can call it directly.
 */
const watched = new Map<Element, IntersectionObserverCallback>()
vi.stubGlobal(
  'IntersectionObserver',
  class {
    constructor(private readonly tell: IntersectionObserverCallback) {}
    observe = (element: Element) => void watched.set(element, this.tell)
    unobserve = (element: Element) => void watched.delete(element)
  },
)

/** Brings so much of everything that is watched onto the screen. */
function show(intersectionRatio: number) {
  for (const [target, tell] of watched) {
    // Just the fields the tests set; a ratio of 0 counts as having left the screen.
    const entry = { target, intersectionRatio, isIntersecting: intersectionRatio > 0 }
    tell([entry as unknown as IntersectionObserverEntry], {} as IntersectionObserver)
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  // The mock is shared by all tests, so calls from an earlier one would be counted here.
  log.mockClear()
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const wait = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
const seen = { eventId: 'banner', params: { index: 1 }, options: { bl: 'preorder' } }
/**
 * How `seen` should arrive: `eventId` as `positionId`, `params` as `ext`, the options spread at
 * the top level, and `id` filled in with "default".
 */
const reported = { id: 'default', positionId: 'banner', ext: { index: 1 }, bl: 'preorder' }

/**
 * The props come after `expInfo={seen}`, so a test can replace the record or take it away with an
 * explicit undefined.
 */
const draw = (props: ExViewProps, visible = true) => (
  <PageContext.Provider value={{ visible } as PageScope}>
    <ExView expInfo={seen} {...props} />
  </PageContext.Provider>
)

test('what the customer has had before the eyes for a second is reported once', () => {
  const { rerender } = render(draw({}))
  // Two seconds at 0.2 are too little of the view, and 900 ms at 0.5 are too short; neither may
  // report.
  show(0.2)
  wait(2000)
  show(0.5)
  wait(900)
  show(0)
  wait(2000)
  expect(log).not.toHaveBeenCalled()
  show(0.5)
  // An equal record in a new object must not start the second anew: the 1000 ms below are just
  // enough when counted from `show(0.5)`.
  rerender(draw({ expInfo: { ...seen } }))
  wait(1000)
  expect(log.mock.calls).toEqual([[202, expect.objectContaining(reported)]])
  // Once reported, neither coming back into view nor changed params bring a second report without
  // `repeatableWithInfoChanged`.
  show(0)
  show(1)
  rerender(draw({ expInfo: { ...seen, params: { index: 2 } } }))
  wait(2000)
  expect(log).toHaveBeenCalledTimes(1)
})

test('another record can count as something new', () => {
  const { rerender } = render(draw({ repeatableWithInfoChanged: true }))
  show(1)
  wait(1000)
  rerender(draw({ repeatableWithInfoChanged: true, expInfo: { id: 'ad', positionId: 'top' } }))
  // Reads the map afresh, so it reaches whatever is being watched after the rerender.
  show(1)
  wait(1000)
  expect(log.mock.calls[1]).toEqual([202, expect.objectContaining({ id: 'ad', positionId: 'top' })])
})

test.each([
  ['a page that is covered by another', {}, false],
  ['a view that is not to report', { enable: false }, true],
  ['a view without a record', { expInfo: undefined }, true],
])('nothing is seen of %s', (_case, props, visible) => {
  render(draw(props, visible))
  show(1)
  wait(2000)
  expect(log).not.toHaveBeenCalled()
})

test('a tappable card holds a button, and each has its own taps', () => {
  const [open, add] = [vi.fn(), vi.fn()]
  render(draw({ onClick: open, children: <Pressable accessibilityRole="button" onPress={add} /> }))
  // The card has the role of a link, so this finds only the inner button. Its tap must not open
  // the card as well.
  fireEvent.click(screen.getByRole('button'))
  expect([open.mock.calls.length, add.mock.calls.length]).toEqual([0, 1])
  const card = screen.getByRole('link')
  fireEvent.click(card)
  // The click above and this Enter make two openings; key down and key up together count as one.
  fireEvent.keyDown(card, { key: 'Enter' })
  fireEvent.keyUp(card, { key: 'Enter' })
  expect([open.mock.calls.length, add.mock.calls.length]).toEqual([2, 1])
})
