import { beforeEach, expect, test, vi } from 'vitest'
import type { PageInstance } from '@/platform/navigation/container'

type Hub = typeof import('./lifecycleHub')
type Events = typeof import('@/platform/events')

let hub: Hub
let events: Events['eventCenter']
const heard = vi.fn()

/** Each test has a hub that nothing was announced on yet. */
beforeEach(async () => {
  vi.resetModules()
  hub = await import('./lifecycleHub')
  events = (await import('@/platform/events')).eventCenter
  heard.mockClear()
})

test.each([
  ['every', false, [1, 2, 3]],
  ['the first', true, [1]],
])('who comes in time hears %s change of page', (_case, once, expected) => {
  hub.appLifecycleHub.onRouteChange(heard, once)
  for (const count of [1, 2, 3]) hub.eventTrigger('_onRouteChange', count)
  expect(heard.mock.calls.flat()).toEqual(expected)
})

test('who comes late hears the last one at once, and no later one', () => {
  hub.eventTrigger('_onRouteChange', 1)
  hub.eventTrigger('_onRouteChange', 2)
  hub.appLifecycleHub.onRouteChange(heard)
  hub.eventTrigger('_onRouteChange', 3)
  expect(heard.mock.calls).toEqual([[2]])
})

test('showing is not kept for late listeners, nor is what never went through the hub', () => {
  hub.eventTrigger('_appDidShow')
  events.trigger('envready')
  hub.appLifecycleHub.onAppDidShow(heard)
  hub.appLifecycleHub.onEnvready(heard)
  expect(heard).not.toHaveBeenCalled()
  hub.eventTrigger('_appDidShow', 'again')
  expect(heard.mock.calls).toEqual([['again']])
})

test('a page that opens is reported once, and again whenever it comes back', () => {
  const page = { key: 'a' } as PageInstance
  hub.appLifecycleHub.onRouteChange(heard)
  const steps = ['_rnOnPageConstructor', '_rnOnFocusChange', '_rnOnBlurChange', '_rnOnFocusChange'] as const
  const counts = steps.map((step) => {
    events.trigger(step, page)
    return heard.mock.calls.length
  })
  expect(counts).toEqual([1, 1, 1, 2])
})
