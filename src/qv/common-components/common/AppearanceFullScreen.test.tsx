/*
 * Runs the full-screen skin on fake timers to check when it appears, what takes it away and under
 * which key a showing is noted. Each visit mounts it afresh over a new store state, while storage
 * lasts through the whole test, which brings the once-a-day rule to light.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type AppStore, sc } from '@/common/base-core/store'
import { eventCenter } from '@/platform/events'
import { OverlayRoot } from '@/platform/overlay'
import { clearStorageSync, getStorageSync } from '@/platform/storage'
import { AppearanceFullScreen } from './AppearanceFullScreen'

beforeEach(() => {
  vi.useFakeTimers()
  clearStorageSync()
})
afterEach(() => {
  cleanup()
  vi.useRealTimers()
})

const skins = [{ skin_support_store_types: ['all'], festival: '/festival.png' }]

/** Opens the place in a store of the type and answers whether its skin comes. */
async function visit(storeType: number, id = 'festival') {
  const state = {
    store_data: { currentStore: { storeType } },
    initial_data: { appearanceConfigDC: { appearance_config_dc: skins } },
  }
  sc.init({ getState: () => state } as unknown as AppStore)
  // Removes the earlier mount, whose ref remembers the last showing, so that only the stored note
  // can hold the skin back.
  cleanup()
  render(
    <>
      <AppearanceFullScreen id={id} scene="menu" />
      <OverlayRoot />
    </>,
  )
  // Passes the 500 ms of settling; the async form also lets the awaited storage read finish before
  // the screen is looked at.
  await act(() => vi.advanceTimersByTimeAsync(500))
  return isShown()
}
const isShown = () => screen.queryByRole('button', { name: '关闭' }) !== null

test('a skin covers the screen once a day for each type of store', async () => {
  vi.setSystemTime(new Date(2026, 0, 15, 12))
  expect(await visit(1)).toBe(true)
  expect(await visit(1)).toBe(false)
  expect(await visit(2)).toBe(true)
  expect(await visit(1, 'unknown')).toBe(false)
  vi.setSystemTime(new Date(2026, 0, 16, 12))
  expect(await visit(1)).toBe(true)
})

test.each([
  ['five seconds', () => vi.advanceTimersByTime(5000)],
  ['a tap', () => fireEvent.click(screen.getByRole('button'))],
  ['the event', () => eventCenter.trigger('skin_full_screen')],
])('it goes after %s', async (_reason, pass) => {
  await visit(1)
  act(() => void pass())
  expect(isShown()).toBe(false)
})

test('a showing is noted for what the page has settled on, and not repeated when that changes', async () => {
  vi.setSystemTime(new Date(2026, 10, 5, 12))
  const notes = (...types: string[]) => types.map((type) => getStorageSync(`festival_menu_1_${type}`) || null)
  await visit(1)
  // The month counts from zero in the note, so 2026, 10 and 5 are joined to "2026105".
  expect(notes('')).toEqual(['2026105'])

  cleanup()
  const skin = (currentType: string) => (
    <AppearanceFullScreen id="festival" scene="menu" currentType={currentType} />
  )
  const { rerender } = render(skin('delivery'))
  // The first change comes before delivery has settled and cancels its timer, so only takeout is
  // noted. By dinein the same picture has been shown for the same store type, and the component's
  // ref stops another showing.
  for (const type of ['takeout', 'dinein']) {
    rerender(skin(type))
    await act(() => vi.advanceTimersByTimeAsync(500))
  }
  expect(notes('delivery', 'takeout', 'dinein')).toEqual([null, '2026105', null])
})
