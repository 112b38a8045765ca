/*
 * Puts questions to `askFramingPage` from a bare event target stubbed as the window, with a mocked
 * parent. The id is picked from the last posted question, so `answer` makes sense only after
 * `askFramingPage` was called.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { askFramingPage } from './framingPage'

const origin = 'https://partner.example'

function frame() {
  const parent = { postMessage: vi.fn() }
  const own = Object.assign(new EventTarget(), { parent })
  vi.stubGlobal('window', own)
  const answer = (result: string, from = origin) => {
    const data = { id: parent.postMessage.mock.lastCall?.[0].id, success: true, result }
    own.dispatchEvent(Object.assign(new Event('message'), { source: parent, origin: from, data }))
  }
  return { parent, answer }
}

afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

test('only the partner is asked, and only the partner is heard', async () => {
  const { parent, answer } = frame()
  const user = askFramingPage(origin, 'getUser', [])
  // Source and id are right here, so the origin alone keeps it out. Were it heard, the promise
  // would settle as 'forged' and ignore the later 'true'.
  answer('forged', 'https://other.example')
  answer('true')
  expect(await user).toBe('true')
  expect(parent.postMessage.mock.lastCall?.[1]).toBe(origin)
})

test('a page that stays silent is given up', async () => {
  vi.useFakeTimers()
  frame()
  const user = askFramingPage(origin, 'getUser', [])
  vi.runAllTimers()
  await expect(user).rejects.toThrow('执行超时: getUser')
})
