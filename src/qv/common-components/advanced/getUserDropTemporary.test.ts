import { expect, test, vi } from 'vitest'
import { getUserDropTemporary } from './getUserDropTemporary'

const baseAuth = vi.hoisted(() => ({ getUser: vi.fn(), logout: vi.fn() }))
vi.mock('@/common/auth/baseAuth', () => ({ baseAuth }))

test.each([
  [{ muid: 'T12' }, true],
  [{ muid: '1T2' }, false],
  [{ su: { userType: 31 } }, true],
  [{ su: { userType: 13 } }, false],
  [{}, false],
])('%j is signed out as temporary: %s', async (user, isTemporary) => {
  baseAuth.getUser.mockResolvedValue(user)
  baseAuth.logout.mockClear()
  expect(await getUserDropTemporary()).toBe(isTemporary ? null : user)
  expect(baseAuth.logout).toHaveBeenCalledTimes(isTemporary ? 1 : 0)
})
