/*
 * Checks what crosses the border to the phone in both directions. The bridge builds its modules
 * while it loads, so the window's name must be set before the import.
 */
import { expect, test, vi } from 'vitest'

vi.resetModules()
window.name = JSON.stringify({ modules: { NavigatorService: { operations: ['navigateUri'] } } })
const { hostModules } = await import('./bridge')
const navigator = hostModules.NavigatorService!
const sent = vi.spyOn(window.parent, 'postMessage').mockImplementation(() => undefined)
const lastCall = () => sent.mock.lastCall?.[0]

/**
 * Answers the newest call; the bridge hears it only from the parent window and under its own
 * origin.
 */
function reply(fields: object, origin = location.origin) {
  const data = { kind: 'reply', id: lastCall().id, ...fields }
  window.dispatchEvent(new MessageEvent('message', { data, origin, source: window.parent }))
}

test.each([
  ['an absent one stays absent', undefined, undefined],
  ['functions stay behind', { id: 1, onBack() {} }, { id: 1 }],
])('arguments reach the phone as data: %s', (_case, given, received) => {
  navigator.navigateUri('link', given)
  expect(lastCall().args).toStrictEqual(['link', received])
})

test('only the phone answers a call, and its failure keeps its code', async () => {
  const answer = navigator.navigateUri('link')
  // Dropped before the waiting call is looked up, so the next reply with the same id can still
  // settle it.
  reply({ value: 'forged' }, 'https://elsewhere.test')
  reply({ error: { message: 'closed', code: 7 } })
  await expect(answer).rejects.toMatchObject({ message: 'closed', code: 7 })
})
