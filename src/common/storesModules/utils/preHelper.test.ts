/*
 * Checks the gap between presses in `preHelper` and how `abhocHelper` reads its group, with a set
 * clock and mocked host flags.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { hostModules } from '@/platform/host/bridge'
import { abhocHelper, experiment } from './abhocHelper'
import { preHelper } from './preHelper'

test('presses go through half a second after the making and after each other', () => {
  onTestFinished(() => void vi.useRealTimers())
  vi.setSystemTime(0)
  const through: number[] = []
  const press = preHelper.debouncePress(() => through.push(Date.now()))
  // Made at 0, the first gap swallows 300. 600 passes and starts a new gap, 900 is only 300 after
  // it, and 1200 is 600 after it.
  for (const time of [300, 600, 900, 1200]) {
    vi.setSystemTime(time)
    press()
  }
  expect(through).toEqual([600, 1200])
})

test.each([
  [async () => '1', true],
  [async () => 2, false],
  [() => Promise.reject(new Error('no flags')), false],
])('the experiment settles whatever the host says: %#', async (flag, skipsPage) => {
  const { getFlag, getNumberFlag } = hostModules.RNAdhoc!
  // The platform decides which of the two `initABTest` calls, so both get the answer.
  for (const read of [getFlag, getNumberFlag]) vi.mocked(read).mockImplementation(flag as never)
  experiment.preorderABSwitch = 'Y'
  expect(await abhocHelper.initABTest()).toBe(skipsPage)
  experiment.preorderABSwitch = 'N'
  await expect(abhocHelper.initABTest()).rejects.toBeUndefined()
})
