/*
 * Runs the watching of customer storage against a mocked host. The helper sets the user that the
 * phone reports, starts the watching and hands back the registered listener, so that a test can
 * announce the next customer itself. What is stored outlasts a further start within a test, which
 * then plays a bundle that was not running at the change.
 */
import { expect, test, vi } from 'vitest'
import { ofCustomer, watchCustomerStorage } from './customerStorage'
import { deviceEvents, hostModules } from './host/bridge'
import { getStorageSync, setStorageSync } from './storage'

const heard = vi.spyOn(deviceEvents, 'addListener')
const level = () => getStorageSync('LEVEL')

/** The bundle starts while this member uses the phone; the answer tells it of the next one. */
async function start(userCode?: string) {
  const getUser = vi.mocked(hostModules.UserService!.getUser)
  getUser.mockResolvedValue((userCode ? { su: { userCode } } : null) as never)
  watchCustomerStorage()
  // The owner is settled only after the host has answered, so the test must not go on before that.
  await getUser.mock.results.at(-1)?.value
  // Every start adds a listener; the last call holds the one of this start.
  const [, change] = heard.mock.calls.at(-1)!
  return (to?: string) => change({ to } as never)
}

test("a customer's storage goes with the sign-out, also in a bundle that did not run; a guest's stays", async () => {
  setStorageSync('GUIDE', 1)
  const change = await start()
  setStorageSync(ofCustomer('LEVEL'), 'as a guest')
  change('one')
  expect(level()).toBe('as a guest')
  change()
  expect([level(), getStorageSync('GUIDE')]).toEqual(['', 1])

  // The same member at the next start keeps the level. Another one clears it, though no change was
  // announced.
  change('one')
  setStorageSync(ofCustomer('LEVEL'), 4)
  await start('one')
  expect(level()).toBe(4)
  await start('other')
  expect(level()).toBe('')
})

test('reports name nobody who has gone, and go on about a guest who signs in', async () => {
  const told = vi.mocked(hostModules.TrackingService!.setGlobalKV)
  const change = await start()
  // The start may itself have settled a former owner and blanked the reports, which is not to
  // count here.
  told.mockClear()
  change('one')
  expect(told).not.toHaveBeenCalled()
  change('other')
  expect(told.mock.calls).toContainEqual(['phone', ''])
})
