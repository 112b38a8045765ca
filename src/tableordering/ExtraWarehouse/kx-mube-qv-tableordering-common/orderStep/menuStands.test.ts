import { beforeEach, expect, test, vi } from 'vitest'
import { menuStands, tellListSeen } from './menuStands'

const phone = vi.hoisted(() => ({ page: 'welcome', loading: 'waiting' }))
vi.mock('@table/config/pages', () => ({
  isOnPage: (page: string) => page === phone.page,
}))
vi.mock('@table/state/menu/slice', () => ({
  menuState: () => phone,
}))

beforeEach(() => {
  vi.useFakeTimers()
  tellListSeen(false)
  Object.assign(phone, { page: 'welcome', loading: 'waiting' })
})

/** Whether whoever waits for the menu goes on within this time. */
async function goesOn(wait: Promise<void>, time: number) {
  const done = vi.fn()
  void wait.then(done)
  await vi.advanceTimersByTimeAsync(time)
  return done.mock.calls.length > 0
}

test('what can wait comes when the dishes are seen, not when their data is there', async () => {
  const wait = menuStands()
  phone.loading = 'done'
  expect(await goesOn(wait, 1000)).toBe(false)
  phone.page = 'menu'
  expect(await goesOn(wait, 1000)).toBe(false)
  tellListSeen(true)
  expect(await goesOn(wait, 300)).toBe(true)
})

test.each([
  ['the menu failed', { page: 'menu', loading: 'failed' }, 300],
  ['the diner chooses a seat first', { page: 'chooseSeat', loading: 'done' }, 300],
  ['it takes too long', {}, 5100],
])('nobody waits for a menu that is not to come: %s', async (_case, state, time) => {
  const wait = menuStands()
  Object.assign(phone, state)
  expect(await goesOn(wait, time)).toBe(true)
})
