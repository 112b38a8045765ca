/*
 * Plays the part of a bundle's page against the message listener in `containers`. The stubbed
 * window hands over that listener, a fake page with a mocked `postMessage` sits in the container's
 * frame, and each test passes events to `receive` by hand and then looks at what the page was
 * sent.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import {
  attachFrame,
  changeContainer,
  containers,
  launchBundle,
  listenToContainers,
  offerModules,
  sendEvent,
} from './containers'

const origin = 'http://phone'
let receive: (event: unknown) => void

beforeEach(() => {
  vi.stubGlobal('location', { origin })
  vi.stubGlobal('window', {
    addEventListener: (_name: string, listener: typeof receive) => {
      receive = listener
    },
  })
  offerModules(() => ({
    ScreenService: {
      getBrightness: async () => 0.5,
      setBrightness: async () => {
        throw Object.assign(new Error('no light'), { code: 7 })
      },
    },
  }))
  // Must come after the stubs: it registers on the stubbed `window`, which is how `receive` gets
  // its value.
  listenToContainers()
  containers.set([])
})

function startBundle() {
  launchBundle('QV_Mube_1', '', {})
  // The number in the id goes on rising from test to test, so the id is read back; the list was
  // emptied before, so its first entry is this launch.
  const [{ id }] = containers.get()
  const page = { postMessage: vi.fn() }
  attachFrame(id, { contentWindow: page } as unknown as HTMLIFrameElement)
  const call = (module: string, operation: string, from: object = {}) =>
    receive({ source: page, origin, ...from, data: { kind: 'call', id: 1, module, operation, args: [] } })
  return { id, page, call }
}

// Plain objects inherit `toString`, so the last two cases show that only a record's own members
// can be called.
test.each([
  ['a value', 'ScreenService', 'getBrightness', { value: 0.5 }],
  ['a failure', 'ScreenService', 'setBrightness', { error: { message: 'no light', code: 7 } }],
  ['an unknown module', 'toString', 'call', { error: { message: 'This phone has no module toString.' } }],
  [
    'an unknown operation',
    'ScreenService',
    'toString',
    { error: { message: 'ScreenService has no operation toString.' } },
  ],
])('a call is answered once with %s', async (_case, module, operation, answer) => {
  const { page, call } = startBundle()
  call(module, operation)
  await vi.waitFor(() => expect(page.postMessage).toHaveBeenCalled())
  expect(page.postMessage.mock.calls).toEqual([[{ kind: 'reply', id: 1, ...answer }, origin]])
})

test.each([
  ['another origin', { origin: 'http://elsewhere' }],
  ['a page that is no container', { source: {} }],
])('a message from %s is not heard', async (_case, from) => {
  const { page, call } = startBundle()
  call('ScreenService', 'getBrightness', from)
  // An answer would come through promise callbacks, which run before this timer does.
  await new Promise((resolve) => setTimeout(resolve))
  expect(page.postMessage).not.toHaveBeenCalled()
})

// `closing` holds back the error alone; the value asked for second is still sent.
test('a bundle that closes hears of no failure', async () => {
  const { id, page, call } = startBundle()
  changeContainer(id, { closing: true })
  call('ScreenService', 'setBrightness')
  call('ScreenService', 'getBrightness')
  await vi.waitFor(() => expect(page.postMessage).toHaveBeenCalled())
  expect(page.postMessage.mock.calls).toEqual([[{ kind: 'reply', id: 1, value: 0.5 }, origin]])
})

// Events wait in a list until `painted` comes and are posted then.
test('a bundle that still starts hears later what happened meanwhile', () => {
  const { id, page } = startBundle()
  sendEvent({ id }, 'screenOnShot')
  expect(page.postMessage).not.toHaveBeenCalled()
  receive({ source: page, origin, data: { kind: 'painted' } })
  expect(page.postMessage.mock.calls).toEqual([[{ kind: 'event', name: 'screenOnShot' }, origin]])
})
