import { parsed, storagekeys, TableStorage } from '@table/utils/storage'
import { baseAuth } from '@/common/auth/baseAuth'
import type { User } from '@/common/auth/users'
import { register } from '@/common/base-core/moduleRegistry'
import { ofCustomer } from '@/platform/customerStorage'

export interface UserInfo extends User {
  avatarUrl?: unknown
}

/** The signed-in user, whom some phones hand over as text; fails for a guest. */
export async function getUserInfoOnRn(): Promise<UserInfo> {
  const user = parsed(await baseAuth.getUser()) as User | null
  if (typeof user !== 'object' || !user) throw new Error('Nobody is signed in.')
  return { ...user, avatarUrl: user.photo }
}

/** Keeps the record on the phone until the customer signs out, but for what proves the login. */
export function setUserInfoStorage(user?: UserInfo | null) {
  const { token: _secret, ...userInfo } = user ?? {}
  return TableStorage.setStorage(ofCustomer(storagekeys.USERINFO_STORAGE_KEY), {
    ...userInfo,
    time: Date.now(),
  })
}

/** What was kept; null when that is no record. */
export async function getUserInfoStorage(): Promise<(UserInfo & { time: number }) | null> {
  const kept = await TableStorage.getStorage<UserInfo & { time: number }>(storagekeys.USERINFO_STORAGE_KEY)
  if (kept === undefined || typeof kept === 'object') return kept ?? null
  console.warn('没取到UserInfoStorage')
  return null
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentButtonToGetUserInfoUtils', {
  getUserInfoStorage,
  setUserInfoStorage,
  getUserInfoOnRn,
  getUserInfoOnAlipay: () => undefined,
})
