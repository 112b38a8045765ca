/*
 * Drives the wrappers around the host's navigation and tab bar and checks which calls reach the
 * mocked host modules behind them. The modules must already be mocks when this runs, because
 * vi.mocked changes only their type. Calls are cleared before each test, but the wrappers' own
 * state, such as the last shown tab, lives on between the cases.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { backHandler } from '@/platform/backHandler'
import { hostModules } from '@/platform/host/bridge'
import { navigatorService, tabBarService } from './hostServices'

const navigator = vi.mocked(hostModules.NavigatorService!)
const tabBar = vi.mocked(hostModules.TabBarService!)

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(console, 'log').mockImplementation(() => undefined)
})

test.each([
  ['a page that is left', ['show 2', 'hide 2'], [2]],
  ['the next tab page comes at once', ['show 2', 'hide 2', 'show 3'], []],
  ['the next tab page came first', ['show 2', 'show 3', 'hide 2'], []],
  ['left twice before the next one comes', ['show 2', 'hide 2', 'hide 2', 'show 3'], []],
  ['left without saying which tab', ['show 2', 'hide'], []],
])('the tab bar does not flicker: %s', (_case, moves, hidden) => {
  vi.useFakeTimers()
  for (const move of moves) {
    const [operation, index] = move.split(' ')
    if (operation === 'show') tabBarService.show(Number(index))
    else tabBarService.hide(index ? Number(index) : undefined)
    // Each move takes 40 ms, less than the 100 ms that a hide waits. In the fourth case the hides
    // come at 40 and 80 and the show at 120, so both timers are cleared before they run out.
    vi.advanceTimersByTime(40)
  }
  vi.advanceTimersByTime(100)
  expect(tabBar.hide.mock.calls.flat()).toEqual(hidden)
  vi.useRealTimers()
})

test.each([
  ['a record', { id: 1 }, { id: 1 }],
  ['a text', 'x', { _value: 'x' }],
  ['nothing', undefined, undefined],
])('the host gets a record with a link: %s', async (_case, given, received) => {
  await navigatorService.pushUri('qvapplinkurl://t1/a/b', given)
  await navigatorService.navigateUri('qvapplinkurl://t1/a/b', given)
  expect(navigator.pushUri).toHaveBeenCalledWith('qvapplinkurl://t1/a/b', received)
  expect(navigator.navigateUri).toHaveBeenCalledWith('qvapplinkurl://t1/a/b', received)
})

test('a page cannot be swiped away while anybody listens for the way back, whoever came first', async () => {
  // The mock appends to this array, so later calls show up in it as well.
  const { calls } = navigator.setGesturesEnabled.mock
  const listen = () => backHandler.addEventListener('hardwareBackPress', () => true)
  await navigatorService.setGesturesEnabled(true)
  const [first, second] = [listen(), listen()]
  await navigatorService.setGesturesEnabled(true)
  first.remove()
  expect(calls).toEqual([[true], [false], [false]])
  second.remove()
  // Now that swipes are unwanted, the listener's coming and going both tell the host false.
  await navigatorService.setGesturesEnabled(false)
  listen().remove()
  expect(calls.slice(3)).toEqual([[true], [false], [false], [false]])
})
