import { baseAuth } from '@/common/auth/baseAuth'
import { isLoginOver } from '@/common/auth/loginOver'
import { KEY_USER } from '@/common/auth/users'
import { storage } from '@/common/base-core/storage'
import { apiGeneral } from '@/common/network/apiGeneral'
import { ofCustomer } from '@/platform/customerStorage'
import type { HostUser } from '@/platform/host/contract'
import { storedLevelOf, toLevelState } from '@/qv/mineVip/loading'
import { mineHome, nobody, setMineHome } from '@/qv/mineVip/state'
import type { LevelRecord } from '@/qv/mineVip/wire'
import { tellLevel } from './state'

const USER_VIP = 'USER_VIP'

interface KeptLevel extends LevelRecord {
  /** Whose it is. */
  userCode?: string
}

/** The order list reads it too. */
export function keepLevel(record: LevelRecord, { su }: HostUser) {
  tellLevel(record)
  return storage
    .setStorage(ofCustomer(USER_VIP), { ...record, userCode: su?.userCode } satisfies KeptLevel)
    .catch(() => undefined)
}

/** Shows the level that was last kept of this member, until the service answers. */
export async function recallLevel(user: HostUser) {
  const [known, record] = await Promise.all([storedLevelOf(user), storage.getStorage<KeptLevel>(USER_VIP)])
  const { levelState, user: shown, vipConfig } = mineHome()
  const isWanted = levelState.level === 0 && shown?.token === user.token
  const isOwn = record?.userCode === user.su?.userCode && record?.userLevel === known?.level
  if (isWanted && record && isOwn) setMineHome({ levelState: toLevelState(record, vipConfig) })
}

/** Whether the user's login still holds. Only the service can say that it does not: without a network it does. */
export async function getCheckoutValid(user: HostUser | null): Promise<boolean> {
  if (!user?.token) return false
  try {
    await apiGeneral.tokenValid(user.token)
    return true
  } catch (error) {
    return !isLoginOver(error)
  }
}

/** Removes what the app has kept of a customer who is no longer signed in. */
function forgetMember() {
  tellLevel()
  return Promise.all(
    ['init', KEY_USER, USER_VIP].map((key) => storage.removeStorage(key).catch(() => undefined)),
  )
}

/** Ends the member's login on this phone. */
export async function signOut() {
  await baseAuth.logout()
  await forgetMember()
  setMineHome(nobody)
}

/**
 * The signed-in user. What the app has kept of one whose login is over is removed, unless the login was renewed while it
 * was checked.
 */
export async function getUserInfo(): Promise<HostUser | null> {
  const user = await baseAuth.getUser()
  if (await getCheckoutValid(user)) return user
  if ((await baseAuth.getUser())?.token !== user?.token) return getUserInfo()
  await forgetMember()
  if (user?.token) await baseAuth.logout()
  return null
}
