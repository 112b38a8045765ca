import { afterEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { checkIfResultChanged, ORU_UNIONID, setResultToLocalstorage } from '@/common/auth/unionIdStorage'
import { eventTrigger } from '@/common/base-core/lifecycleHub'
import { traits } from '@/common/base-core/traits'
import { clearStorageSync, getStorageSync } from '@/platform/storage'
import { setLogin } from './customer'
import { getUnionIdCached } from './unionId'

setLogin(() => baseAuth)
const getUser = vi.spyOn(baseAuth, 'getUser')
const getUnionId = vi.spyOn(baseAuth, 'getUnionId')

afterEach(() => {
  eventTrigger('_onLoginout')
  clearStorageSync()
  traits.unionIdRemembered = false
})

test('only a signed-in customer has an identity, and the next one has another', async () => {
  getUnionId.mockResolvedValue({ unionid: 'u', openid: 'o' })
  getUser.mockResolvedValue(null)
  expect(await getUnionIdCached()).toBeNull()
  getUser.mockResolvedValue({ token: 't' })
  expect(await getUnionIdCached(false)).toBeNull()
  expect(await getUnionIdCached()).toEqual({ unionId: 'u', openId: 'o' })
  eventTrigger('_onGetUnionIdChange', { unionid: 'u2', openid: 'o2' })
  expect(await getUnionIdCached()).toEqual({ unionId: 'u2', openId: 'o2' })
  eventTrigger('_onLoginout')
  expect(await getUnionIdCached(false)).toBeNull()
})

test('a remembered identity needs no customer, and goes with a sign-out', async () => {
  traits.unionIdRemembered = true
  getUser.mockResolvedValue(null)
  expect(await getUnionIdCached(false)).toBeNull()
  await setResultToLocalstorage({ unionId: 'u', openId: 'o' })
  expect(await getUnionIdCached(false)).toEqual({ unionId: 'u', openId: 'o' })
  eventTrigger('_onLoginout')
  expect(await getUnionIdCached(false)).toBeNull()
})

test('the stored identity', async () => {
  expect(await checkIfResultChanged({ unionid: 'u' })).toBe(true)
  await setResultToLocalstorage({ unionid: 'u', openid: 'o' })
  await setResultToLocalstorage()
  expect(getStorageSync(ORU_UNIONID)).toEqual({ unionid: 'u', openid: 'o' })
  expect(await checkIfResultChanged({ unionid: 'u' })).toBe(true)
  expect(await checkIfResultChanged({ unionid: 'v' })).toBe(false)
})
