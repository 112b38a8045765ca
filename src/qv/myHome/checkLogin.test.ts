import { afterEach, expect, test, vi } from 'vitest'
import { baseAuth } from '@/common/auth/baseAuth'
import { storage } from '@/common/base-core/storage'
import { apiGeneral } from '@/common/network/apiGeneral'
import { getUserInfo } from './checkLogin'

afterEach(() => void vi.restoreAllMocks())

const member = { token: 'abc', su: { userCode: 'QV1' } }

test.each([
  ['holds', member, async () => ({ data: {} }), true],
  ['cannot be checked without a network', member, () => Promise.reject({ code: -102 }), true],
  ['is over', member, () => Promise.reject({ code: '521904' }), false],
  ['is none', null, () => Promise.reject(new Error('nobody asks')), false],
])('a login that %s', async (_case, user, answer, staysIn) => {
  vi.spyOn(baseAuth, 'getUser').mockResolvedValue(user)
  const logout = vi.spyOn(baseAuth, 'logout').mockResolvedValue(undefined)
  vi.spyOn(apiGeneral, 'tokenValid').mockImplementation(answer)
  await storage.setStorage('USER_VIP', { userLevel: 4 })
  expect(await getUserInfo()).toEqual(staysIn ? user : null)
  expect(await storage.getStorage('USER_VIP')).toEqual(staysIn ? { userLevel: 4 } : null)
  expect(logout).toHaveBeenCalledTimes(user && !staysIn ? 1 : 0)
})

test('a login that is renewed while the former one is checked stays', async () => {
  const renewed = { ...member, token: 'new' }
  const getUser = vi.spyOn(baseAuth, 'getUser').mockResolvedValue(member)
  const logout = vi.spyOn(baseAuth, 'logout').mockResolvedValue(undefined)
  vi.spyOn(apiGeneral, 'tokenValid').mockImplementation(async (token) => {
    getUser.mockResolvedValue(renewed)
    if (token !== renewed.token) throw { code: '521904' }
    return { data: {} }
  })
  expect(await getUserInfo()).toEqual(renewed)
  expect(logout).not.toHaveBeenCalled()
})
