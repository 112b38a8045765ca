/*
 * Tests the sheet, the choice of the tab and the button that leads further down, each through its
 * public handle or events. Time is faked and moved by hand, so the tests can look just before and
 * just after a wait ends.
 */
import { act, cleanup, fireEvent, render, renderHook, screen } from '@testing-library/react'
import { createRef } from 'react'
import { Text } from 'react-native'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { eventCenter } from '@/platform/events'
import { deviceEvents } from '@/platform/host/bridge'
import { OverlayRoot } from '@/platform/overlay'
import { ComboMoreView, type ComboMoreViewHandle, MORE_VIEW_SOURCE } from './ComboMoreView'
import { PopLayout } from './PopLayout'
import { hearParts, type PartLayout, usePartInView } from './usePartInView'

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
})
// Components are unmounted while the fake timers are still in place, so their clean-up clears the
// same kind of timer they started.
afterEach(() => {
  cleanup()
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

test('the sheet opens, opens anew when it is open, and closes by the way back', async () => {
  const told: string[] = []
  const sheet = createRef<PopLayout>()
  render(
    <>
      <PopLayout
        ref={sheet}
        title="披萨"
        titleBarHeight={44}
        top_hold_min_height={64}
        onOpen={() => told.push('open')}
        onClose={() => told.push('closed')}
      >
        <Text>饼底</Text>
      </PopLayout>
      <OverlayRoot />
    </>,
  )
  const { open, close } = sheet.current!
  // Closing a sheet that was never opened resolves at once with the sheet and tells onClose
  // nothing, as the list checked below shows.
  expect(await close()).toBe(sheet.current)
  await act(async () => void open({ zIndex: 9999 }))
  expect(screen.getByRole('dialog').textContent).toContain('饼底')
  // Opening an open sheet closes it first, hence the 'closed' between the two 'open' entries.
  await act(async () => void open())
  expect(told).toEqual(['open', 'closed', 'open'])
  await act(async () => void deviceEvents.emit('hardwareBackPress'))
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(told).toHaveLength(4)
})

test('the tab follows the part in view, but not while the sheet scrolls to the one that was tapped', () => {
  const scrollTo = vi.fn()
  const changeRoundListIndex = vi.fn()
  const layouts = {}
  hearParts(layouts)
  const { result } = renderHook(() => usePartInView({ layouts, scrollTo, changeRoundListIndex }))
  const scrolled = result.current
  const measured = (layout: PartLayout) => eventCenter.trigger('ON_COMBO_LAYOUT_LISTENER', layout)
  measured({ layout_name: 'combo_title', height: 40, y: 460 })
  measured({ layout_name: 'prime_tips', height: 12, _marginBottom: 8 })
  measured({ layout_name: 'selection', height: 300, y: 500 })

  scrolled(740)
  scrolled(741)
  // The tab changes between 740 and 741. 740 is the selection's 500 + 300, less the title's 40 and
  // the tips' 12 + 8.
  expect(changeRoundListIndex.mock.calls).toEqual([[0], [1]])
  eventCenter.trigger('ON_SHOW_MORE_CLICK', { click_type: 'selection' })
  // 500 less the same 60, plus 1.
  expect(scrollTo).toHaveBeenLastCalledWith(441)
  vi.advanceTimersByTime(900)
  eventCenter.trigger('ON_SHOW_MORE_CLICK', { click_type: 'detail' })
  vi.advanceTimersByTime(900)
  scrolled(600)
  // 1800 ms after the first tap but only 900 after the second, scrolling is still ignored: the
  // second tap began the wait anew. With 100 ms more it is heard again.
  expect(changeRoundListIndex).toHaveBeenCalledTimes(2)
  vi.advanceTimersByTime(100)
  scrolled(741)
  expect(changeRoundListIndex).toHaveBeenCalledTimes(3)
})

test('the button that leads further down comes back when the scrolling has settled', () => {
  const more = createRef<ComboMoreViewHandle>()
  const onClick = vi.fn()
  render(<ComboMoreView ref={more} source={MORE_VIEW_SOURCE.MEAL_SELECTOR} onClick={onClick} />)
  // Hidden elements are left out of a query by role, so null here means out of reach, not
  // necessarily unmounted.
  const button = () => screen.queryByRole('button')
  const change = (...opacities: (number | undefined)[]) =>
    act(() => {
      for (const opacity of opacities) more.current?.set_more_view_ref_opacity({ opacity })
    })
  const wait = (ms: number) => act(() => void vi.advanceTimersByTime(ms))

  expect(button()).toBeNull()
  change(1)
  fireEvent.click(button()!)
  expect(onClick).toHaveBeenCalledTimes(1)
  // Undefined reports scrolling, and the 1 after it is only remembered. The second report, at 400
  // ms, restarts the 500 ms wait, so the button is still hidden at 800 and back at 900.
  change(undefined, 1)
  wait(400)
  change(undefined, 1)
  wait(400)
  expect(button()).toBeNull()
  wait(100)
  expect(button()).not.toBeNull()
  // The 0 remembered during the scrolling is what applies afterwards, so the button stays away.
  change(undefined, 0)
  wait(500)
  expect(button()).toBeNull()
})
