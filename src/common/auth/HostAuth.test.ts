import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { traits } from '@/common/base-core/traits'
import { hostModules } from '@/platform/host/bridge'
import { getStorageSync, setStorageSync } from '@/platform/storage'
import { baseAuth, checkIsLogin, checkToken, getToken, login } from './baseAuth'
import { convertObjToUrlParams, isTempUser, KEY_USER, uniformLoginOptions } from './users'

env.init(null, { brand: 'qv', envName: 'uat' })

const bridge = vi.mocked(hostModules.UserAuthService!)
const member = { token: 't' }
const announced = vi.fn()
appLifecycleHub.onLoginSuccess(announced)

beforeEach(() => {
  vi.resetAllMocks()
  vi.useFakeTimers()
})
afterEach(() => {
  traits.sharesRunningLogin = false
  vi.useRealTimers()
})

/** What the login answers once the page before it is at rest. */
async function outcome<Value>(login: Promise<Value>): Promise<Value> {
  await vi.advanceTimersByTimeAsync(310)
  return login
}

test('whatever the full-screen login answers is announced, nothing included', async () => {
  expect(await outcome(baseAuth.login())).toBeNull()
  expect(announced).toHaveBeenLastCalledWith(null)
  bridge.login.mockResolvedValueOnce('{"token":"t"}')
  expect(await outcome(baseAuth.login())).toEqual(member)
  expect(announced).toHaveBeenLastCalledWith(member)
})

test('what waits for a login runs only after one that succeeds', async () => {
  const onSuccess = vi.fn()
  await outcome(login(onSuccess))
  expect(onSuccess).not.toHaveBeenCalled()
  bridge.login.mockResolvedValueOnce(member)
  await outcome(login(onSuccess))
  expect(onSuccess).toHaveBeenCalledOnce()
})

test('a running login is shared for as long as it runs, where the bundle says so', async () => {
  bridge.login.mockImplementation(() => new Promise((resolve) => setTimeout(resolve, 5000, member)))
  const apart = [baseAuth.login(), baseAuth.login()]
  await vi.advanceTimersByTimeAsync(6000)
  await Promise.all(apart)
  expect(bridge.login).toHaveBeenCalledTimes(2)

  traits.sharesRunningLogin = true
  const first = baseAuth.login()
  await vi.advanceTimersByTimeAsync(4000)
  const second = baseAuth.login()
  await vi.advanceTimersByTimeAsync(2000)
  expect(await Promise.all([first, second])).toEqual([member, member])
  expect(bridge.login).toHaveBeenCalledTimes(3)
})

test.each<[answer: any, result: unknown, skipped: number]>([
  [{ code: 0, data: member }, member, 0],
  [{ code: 1 }, null, 1],
  [{ code: -1 }, null, 0],
  [{ code: 7 }, { token: 'full' }, 0],
  [undefined, { token: 'full' }, 0],
])('a half-screen login that comes to nothing goes on full-screen: %j', async (answer, result, skipped) => {
  traits.sharesRunningLogin = true
  const onSkip = vi.fn()
  bridge.immediateLogin.mockResolvedValueOnce(answer)
  bridge.login.mockResolvedValueOnce({ token: 'full' })
  expect(await outcome(baseAuth.login({ pageType: 'popup', onSkip }))).toEqual(result)
  expect(onSkip).toHaveBeenCalledTimes(skipped)
})

test('the cached record of a user whose login is over is removed', async () => {
  vi.mocked(hostModules.UserService!.getUser).mockResolvedValue(member)
  const check = vi.mocked(hostModules.UnitedUserService!.checkTokenByBrands)
  setStorageSync(KEY_USER, member)
  check.mockResolvedValueOnce({ QV: { valid: true } })
  expect(await checkToken()).toBe(true)
  expect(getStorageSync(KEY_USER)).toEqual(member)
  expect(await checkToken()).toBe(false)
  expect(getStorageSync(KEY_USER)).toBe('')
})

test('a phone that does not say who is signed in counts as one without a user', async () => {
  const { getUser } = vi.mocked(hostModules.UserService!)
  getUser.mockResolvedValueOnce(member)
  expect(await getToken()).toBe('t')
  getUser.mockRejectedValueOnce(new Error('busy'))
  expect(await getToken()).toBe('')
  getUser.mockResolvedValueOnce({ muid: 'T1' })
  expect(await checkIsLogin()).toBe(false)
})

test('the small login functions', () => {
  expect(isTempUser({ muid: 'T1' })).toBe(true)
  expect(isTempUser({ muid: 'M1' })).toBe(false)
  expect(isTempUser({})).toBeUndefined()
  expect(convertObjToUrlParams({ a: 1, b: ['x', 'y z'] })).toBe('a=1&b=x,y z')
  expect(uniformLoginOptions('/home')).toEqual({ isRedirectTo: '/home' })
})
