/*
 * Runs `getAbTest`, the benefits flag and the reports against a fake server, a clock set by hand
 * and a mocked host user. The answers shared between callers live outside the tests, so clearing
 * the storage is not enough, and a failing request before each test empties them. Within a test
 * the order of the asks matters, as each finds the stored and shared answers that the former ones
 * left.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { appService, trackingService } from '@/common/base-core/hostServices'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { hostModules } from '@/platform/host/bridge'
import { clearStorageSync, getStorageSync } from '@/platform/storage'
import { abOnLoad } from './abReports'
import {
  getBenefitABFlag,
  getBenefitABVersion,
  isBenefitABControlGroup,
  refreshBenefitABFlag,
} from './benefitAB'
import { getAbTest } from './getAbTest'

env.init(null, { brand: 'qv', envName: 'prod' })
vi.mocked(appService!.getDeviceInfo).mockResolvedValue({ deviceId: 'd', deviceType: 'android' } as any)
vi.mocked(hostModules.UserService!.getUser).mockResolvedValue({ su: { userCode: 'u' } })

const platform = (groups: object) => fakeServer(() => ({ data: { abTest: groups } }))
const ask = (functionName: string, cityCode = '') =>
  getAbTest({ compoentName: 'group', functionName, cityCode, defaultAbVersion: 'default' })

beforeEach(async () => {
  clearStorageSync()
  // The ends of validity below are counted from this moment, in milliseconds.
  vi.useFakeTimers({ now: 1_000_000 })
  // A failure makes everybody ask anew.
  platform({})
  await ask('unknown')
})

test('one request answers for all experiments in a city, and for as long as their answers hold', async () => {
  const sent = platform({ group: { kept: { version: '2', timeout: 60 }, fleeting: { version: '3' } } })
  // The first to ask leaves a pending answer for the city; the second finds it there for the same
  // user and waits for the same reply.
  const versions = await Promise.all([ask('kept'), ask('fleeting')])
  expect(versions.map(({ version }) => version)).toEqual(['2', '3'])
  expect(sent).toHaveLength(1)
  expect(sent[0]).toMatchObject({
    url: expect.stringMatching(/\/hosts\/abtest\/abtestplatform\/api\/abtest\/qv\/bundle\/router$/),
    body: { bundle: 'ZDK_Mube_Preorder', deviceId: 'd', os: 'android', userCode: 'u', cityCode: '' },
  })
  // The end is the time of the answer plus its seconds: 1,000,000 + 60 * 1000 = 1,060,000.
  const stored = { version: '2', timeout: 60, timeoutDate: 1_060_000, userCode: 'u' }
  expect(getStorageSync('group_kept')).toEqual(stored)
  expect(getStorageSync('group_fleeting')).toBe('')

  // Nothing is stored for this experiment, and the other city has no shared answer yet, so a
  // second request goes out.
  await ask('fleeting', '310100')
  expect(sent[1].body).toMatchObject({ cityCode: '310100' })

  // A stored answer holds while its end is later than now. One millisecond before it there is no
  // request; at 1,060,000 the two are equal and it is over.
  vi.setSystemTime(1_059_999)
  expect(await ask('kept')).toMatchObject({ version: '2' })
  expect(sent).toHaveLength(2)
  vi.setSystemTime(1_060_000)
  // Both find the stored answer expired. The first replaces the settled reply with a new request,
  // and the second joins that one because it is pending, so only one is added.
  await Promise.all([ask('kept'), ask('kept')])
  expect(sent).toHaveLength(3)
  expect(getStorageSync('group_kept')).toMatchObject({ timeoutDate: 1_120_000 })
})

test('the next customer gets an answer of their own', async () => {
  const sent = platform({ group: { kept: { version: '2', timeout: 60 }, fleeting: { version: '3' } } })
  await ask('kept')
  // Both the stored and the shared answer carry the code 'u', so neither serves this user.
  vi.mocked(hostModules.UserService!.getUser).mockResolvedValueOnce({ su: { userCode: 'next' } })
  await ask('kept')
  // Without a user the code is empty, which differs from 'next' and so makes a third request.
  vi.mocked(hostModules.UserService!.getUser).mockResolvedValueOnce(null)
  await ask('fleeting')
  expect(sent.map(({ body }) => body.userCode)).toEqual(['u', 'next', ''])
})

// The first two cases fail in the request, the others when the experiment is looked up in the
// reply; all end in the same `catch`.
test.each<[name: string, answer: unknown]>([
  ['no connection', new TypeError('fetch failed')],
  ['an error', new Response('', { status: 500 })],
  ['no such experiment', { data: { abTest: { group: {} } } }],
  ['another shape', 'off'],
])('the default version holds, and the next caller asks anew, after %s', async (_case, answer) => {
  const sent = fakeServer(() => answer)
  expect(await ask('kept')).toEqual({ version: 'default' })
  platform({ group: { kept: { version: '2' } } })
  expect(await ask('kept')).toEqual({ version: '2' })
  // This list belongs to the first server, so it counts the failed ask alone; the second ask went
  // to the server set up after it.
  expect(sent).toHaveLength(1)
})

test('everybody but the control group gets the benefits', async () => {
  const refreshWith = async (version: unknown) => {
    platform(version ? { benefitAB: { benefitABFunc: { version } } } : {})
    await refreshBenefitABFlag()
    // Asks for an experiment that is not there, since that failure drops the shared answers.
    // Otherwise the next refresh would get the former version from the reply still held for the
    // city.
    await getAbTest({ compoentName: 'none', functionName: 'none' })
    return getBenefitABFlag()
  }
  expect(await refreshWith('1')).toBe(false)
  expect(isBenefitABControlGroup(getBenefitABFlag())).toBe(true)
  // The version is compared as a number, so 1 and '1' both mean the control group.
  expect(await refreshWith(1)).toBe(false)
  expect(await refreshWith('2')).toBe(true)
  expect(getBenefitABVersion()).toBe('2')
  // No answer leaves an empty version, which counts as 0 and not 1, so the benefits stay on.
  expect(await refreshWith(undefined)).toBe(true)
  expect(getBenefitABVersion()).toBe('')
})

test('what is shown of an experiment goes to the log while records are wanted', () => {
  const { log, isEnabled } = vi.mocked(trackingService!)
  abOnLoad({ id: 'a', positionId: 'p', abVersion: 'v' })
  abOnLoad()
  // Holds for the next question only, so the report of 'b' is the one dropped; the call without a
  // record has returned before asking.
  isEnabled.mockReturnValueOnce(false)
  abOnLoad({ id: 'b', positionId: 'p' })
  expect(log.mock.calls).toEqual([[400, { id: 'a', positionId: 'p', abVersion: 'v' }]])
})

test('an answer that names its own end is not stored with another', async () => {
  // This end is 500 ms after the start, while 60 seconds would give 1,060,000. `getAbTest` hands
  // on such an answer as it came and writes nothing to the storage.
  const dated = { version: '2', timeout: 60, timeoutDate: 1_000_500 }
  platform({ group: { dated } })
  expect(await ask('dated')).toEqual(dated)
  expect(getStorageSync('group_dated')).toBe('')
})
