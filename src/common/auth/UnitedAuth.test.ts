/*
 * Runs BaseAuth against mocked host modules, with the switch file served by a fake server. The
 * content of that file, given to withSwitches, decides whether a test goes through the service for
 * several brands or through the bridge. The switches are read only once something asks for them,
 * so each test gets a fresh instance that has read nothing. Announcements of sign-in and sign-out
 * are gathered in one shared list, which is emptied before each test, so that tests can also prove
 * that nothing was announced.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { fakeServer } from '@/common/network/testing/fakeServer'
import { hostModules } from '@/platform/host/bridge'
import { addLoginConfig } from './loginConfig'
import { BaseAuth } from './UnitedAuth'

// The brand is given in lower case here, while the users and checks below are keyed by 'QV', the
// main brand's code.
env.init(null, { brand: 'qv', envName: 'uat' })
addLoginConfig()

/**
 * vi.mocked changes only the types. The host modules must already be mocks when this runs, or the
 * mockReturnValue calls below would fail.
 */
const united = vi.mocked(hostModules.UnitedUserService!)
const bridge = vi.mocked(hostModules.UserAuthService!)
const userService = vi.mocked(hostModules.UserService!)

const member = { token: 't', su: { userCode: 'u' } }
/**
 * The listeners keep hold of this very array, so it is emptied through its length and never
 * replaced.
 */
const announced: unknown[][] = []
appLifecycleHub.onLoginSuccess((...args) => announced.push(['in', ...args]))
appLifecycleHub.onLoginout(() => announced.push(['out']))

/** A login layer whose switch file says this. */
function withSwitches(content: unknown): BaseAuth {
  fakeServer(() => content)
  return new BaseAuth()
}
/**
 * An empty list holds no backToOldLogin entry, so nothing switches the service off. This also
 * needs isEnabled to answer true, as beforeEach arranges.
 */
const throughService = () => withSwitches([])
const throughBridge = () => withSwitches([{ key: 'backToOldLogin', value: 'true' }])

beforeEach(() => {
  // The reset also drops stubbed answers, so isEnabled must be told its answer afterwards; in the
  // other order the true would be lost.
  vi.resetAllMocks()
  united.isEnabled.mockReturnValue(true)
  announced.length = 0
})
afterEach(() => {
  // One test turns on fake timers; left on, they would stall the pause before a full-screen login
  // in the tests after it.
  vi.useRealTimers()
})

// Only a missing entry or the string 'false' leaves the service on. The boolean false counts as
// on, because the comparison is strict, and whatever cannot be read as a list falls back to the
// bridge.
test.each<[name: string, content: unknown, enabled: boolean]>([
  ['no entry', [{ key: 'other', value: 'true' }], true],
  ['an entry that is off', [{ key: 'backToOldLogin', value: 'false' }], true],
  ['an entry that is on', [{ key: 'backToOldLogin', value: 'true' }], false],
  ['an entry of another type', [{ key: 'backToOldLogin', value: false }], false],
  ['no list', { backToOldLogin: 'false' }, false],
  ['no file', new Response('', { status: 404 }), false],
  ['no JSON', new Response('<html>'), false],
])('the switch file decides who logs customers in: %s', async (_case, content, enabled) => {
  const auth = withSwitches(content)
  // Before the first reading the getter answers false, whatever the file holds.
  expect(auth.isNewLoginEnabled).toBe(false)
  expect(await auth.getIsNewLoginEnabled()).toBe(enabled)
})

describe('one login for several callers', () => {
  test('within two seconds; a later caller starts another one', async () => {
    vi.useFakeTimers()
    const auth = throughBridge()
    // The first answer takes 5000 ms, far longer than the two seconds, so that the late caller
    // arrives while the first login is still open.
    bridge.login
      .mockImplementationOnce(() => new Promise((resolve) => setTimeout(resolve, 5000, member)))
      .mockResolvedValueOnce({ token: 'second' })

    // The second caller passes an argument of its own, but it joins the running login and its
    // argument has no effect.
    const both = Promise.all([auth.login(), auth.login(true)])
    await vi.advanceTimersByTimeAsync(1990)
    // At 1990 ms the difference is still below 2000 and this caller joins. Ten milliseconds later
    // it is exactly 2000, which no longer counts, so the late caller opens a second login.
    const third = auth.login()
    await vi.advanceTimersByTimeAsync(10)
    expect(bridge.login).toHaveBeenCalledTimes(1)
    const late = auth.login()
    // This carries the clock to 7000 ms, past the end of both logins: the first answers at about
    // 5310, after the 310 ms pause and its own 5000.
    await vi.advanceTimersByTimeAsync(5000)
    expect([...(await both), await third]).toEqual([member, member, member])
    expect(await late).toEqual({ token: 'second' })
    expect(bridge.login).toHaveBeenCalledTimes(2)
  })

  test('and after a failed one the next caller is asked anew', async () => {
    const auth = throughBridge()
    // The first answer is cut-off JSON. Parsing throws before the announcement, and the failed
    // promise is forgotten, so the next call asks the host again although two seconds have not
    // passed.
    bridge.login.mockResolvedValueOnce('{"token":').mockResolvedValueOnce(JSON.stringify(member))
    await expect(auth.login()).rejects.toThrow(SyntaxError)
    expect(announced).toEqual([])
    expect(await auth.login()).toEqual(member)
    expect(announced).toEqual([['in', member]])
  })
})

test('the full-screen login of several brands answers with the main brand and the others beside it', async () => {
  const auth = throughService()
  const sibling = { token: 'z' }
  united.loginByBrand.mockResolvedValueOnce({ data: { QV: member, ZDK: sibling } })
  // The main brand's fields lie at the top, and each brand's record lies under its code as well.
  const user = { ...member, QV: member, ZDK: sibling, brandList: ['QV', 'ZDK'] }
  expect(await auth.login({ brands: ['QV', 'ZDK'] })).toEqual(user)
  // Only the first of the brands asked for is passed on to the service.
  expect(united.loginByBrand).toHaveBeenCalledWith({ brand: 'QV' })
  expect(announced).toEqual([['in', user]])

  // An answer without data is no login: the result is null and the list of announcements does not
  // grow.
  united.loginByBrand.mockResolvedValueOnce({})
  expect(await auth.login()).toBeNull()
  expect(announced).toHaveLength(1)
})

describe('the half-screen login', () => {
  const onSkip = vi.fn()
  // brand and brands differ on purpose: 'b' must arrive as bundleId, and 'ZDK', the first of
  // brands, as brand.
  const options = { pageType: 'popup', brand: 'b', brands: ['ZDK', 'QV'], showSkipButton: false, onSkip }
  const user = { ...member, QV: member, brandList: ['QV'] }

  // The code may be a string, so '0' is a login. A null code is parsed to NaN and is none, even
  // with a user beside it. Only code 1 calls onSkip.
  test.each<[answer: any, result: unknown, skipped: number]>([
    [{ code: '0', data: { QV: member } }, user, 0],
    [{ code: 1 }, null, 1],
    [{ code: -1 }, null, 0],
    [{ code: null, data: { QV: member } }, null, 0],
    [undefined, null, 0],
  ])('of several brands, answered with %j', async (answer, result, skipped) => {
    united.immediateLoginByBrand.mockResolvedValueOnce(answer)
    expect(await throughService().login(options)).toEqual(result)
    expect(united.immediateLoginByBrand).toHaveBeenCalledWith({
      brand: 'ZDK',
      bundleId: 'b',
      showSkipButton: false,
    })
    expect(onSkip).toHaveBeenCalledTimes(skipped)
    expect(announced).toEqual(result ? [['in', result]] : [])
  })

  test('of the one user is not announced', async () => {
    bridge.immediateLogin.mockResolvedValueOnce({ code: 0, data: member })
    expect(await throughBridge().login({ pageType: 'popup' })).toEqual(member)
    expect(bridge.immediateLogin).toHaveBeenCalledWith({ showSkipButton: true, bundleId: '' })
    expect(announced).toEqual([])
  })
})

describe('the token check', () => {
  test('signs out a user whose login no longer holds, or cannot be checked', async () => {
    const auth = throughBridge()
    // With nobody signed in, the check fails without a sign-out being announced.
    expect(await auth.checkToken()).toBe(false)
    expect(announced).toEqual([])

    // The answer is a lasting one, because getUserWithCheck reads the user twice: for the check
    // and for the result.
    userService.getUser.mockResolvedValue(member)
    united.checkTokenByBrands.mockResolvedValueOnce({ QV: { valid: true } })
    expect(await auth.getUserWithCheck()).toEqual(member)
    expect(united.checkTokenByBrands).toHaveBeenCalledWith({ tokens: { QV: 't' }, mainBrand: 'QV' })

    united.checkTokenByBrands.mockResolvedValueOnce({ QV: { valid: false } })
    expect(await auth.getUserWithCheck()).toBeNull()
    // A check that fails altogether ends the login just like a refused token, hence two sign-outs
    // in all.
    united.checkTokenByBrands.mockRejectedValueOnce(new Error('no network'))
    expect(await auth.checkToken()).toBe(false)
    expect(announced).toEqual([['out'], ['out']])
    expect(userService.logout).toHaveBeenCalledTimes(2)
  })

  test('removes other brands whose logins are over, and with the main brand everybody', async () => {
    const auth = throughService()
    united.getUsersByBrands.mockResolvedValue({ QV: member, ZDK: { token: 'old' } })
    // A login that the check says nothing of stays.
    united.checkTokenByBrands.mockResolvedValueOnce({ QV: { valid: true } })
    expect(await auth.getUserByBrandsWithCheck()).toHaveProperty('ZDK')
    united.checkTokenByBrands.mockResolvedValueOnce({ QV: { valid: true }, ZDK: { valid: false } })
    expect(await auth.getUserByBrandsWithCheck()).toEqual({ QV: member })
    expect(united.removeUserBySubBrand).toHaveBeenCalledExactlyOnceWith({ brand: 'ZDK' })
    expect(united.logout).not.toHaveBeenCalled()

    // The main brand's login is over, so everybody is signed out, though ZDK's is still valid.
    united.checkTokenByBrands.mockResolvedValueOnce({ QV: { valid: false }, ZDK: { valid: true } })
    expect(await auth.getUserByBrandsWithCheck()).toBeNull()
    expect(united.logout).toHaveBeenCalledOnce()

    // Unlike checkToken, a failed check of several brands answers null but signs nobody out, so
    // the count stays at one.
    united.checkTokenByBrands.mockRejectedValueOnce(new Error('no network'))
    expect(await auth.getUserByBrandsWithCheck()).toBeNull()
    expect(united.logout).toHaveBeenCalledOnce()
  })
})

test('without the service for several brands there is one user, of the main brand', async () => {
  const auth = throughBridge()
  userService.getUser.mockResolvedValue(member)
  // The list leaves out the main brand, whose user is the only one the bridge has, so the answer
  // is null.
  expect(await auth.getUserByBrands(['ZDK'])).toBeNull()
  expect(await auth.getUserByBrands(['ZDK', 'QV'])).toEqual({ QV: member })
  expect(await auth.setUser(member)).toBe(false)
  expect(united.getUsersByBrands).not.toHaveBeenCalled()
})

test('a user is stored for a brand only with a token', async () => {
  const auth = throughService()
  united.setUserByBrand.mockResolvedValue('stored')
  // A record without a token is turned down before the service is asked, so only the second call
  // reaches it.
  expect(await auth.updateUserByBrand('ZDK', { muid: 'T1' })).toBe(false)
  expect(await auth.updateUserByBrand('ZDK', member)).toBe('stored')
  expect(united.setUserByBrand).toHaveBeenCalledExactlyOnceWith({ brand: 'ZDK', user: member })
})
