import { updateInitialUserinfo } from '@table/state/sharedShapes'
import { dinerLeft } from '@table/state/tableSlice'
import { thirdIdOf } from '@table/utils/thirdId'
import { baseAuth } from '@/common/auth/baseAuth'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { store } from '@/common/base-core/store/store'
import { getDeviceInfoCached } from '@/common/network/deviceInfo'
import { goOnAsGuest } from '@/platform/customerChange'
import type { HostUser } from '@/platform/host/contract'
import { diner, globalActions, type TableDiner } from './slice'

/** The diner is whoever is signed in on the phone. */
function dinerOf(user: HostUser | null | undefined, thirdId: string): TableDiner {
  if (!user?.token) return { thirdId }
  const { token, su, phone, photo, memberLevel } = user
  return {
    token,
    userCode: su?.userCode,
    id: su?.id,
    leaguerPhone: su?.phone ?? phone,
    photo: typeof photo === 'string' ? photo : undefined,
    memberLevel: typeof memberLevel === 'number' || typeof memberLevel === 'string' ? memberLevel : undefined,
    thirdId,
  }
}

/** Asks the phone who is signed in. Answers whether that is somebody else than before. */
export async function updateDiner(): Promise<boolean> {
  const [user, device] = await Promise.all([baseAuth.getUser(), getDeviceInfoCached()])
  const next = dinerOf(user, thirdIdOf(device.deviceId))
  const former = diner()
  store.dispatch(globalActions.setDeviceId(device.deviceId ?? ''))
  if (former.userCode && former.userCode !== next.userCode) store.dispatch(dinerLeft)
  store.dispatch(globalActions.updateUserInfo(next))
  store.dispatch(updateInitialUserinfo(next.userCode ? { ...next } : undefined))
  return former.token !== next.token
}

let known: Promise<unknown> | undefined

/** The first to ask may be quicker than the phone's answer about who is signed in. */
export async function knownDiner(): Promise<TableDiner> {
  if (!diner().thirdId) await (known ??= updateDiner())
  return diner()
}

let onChange: () => unknown = () => {}
let last: Promise<unknown> = Promise.resolve()

/** After a login or logout: settles when everything has followed. One after the other, as they happened. */
export function followUser(): Promise<unknown> {
  last = last
    .catch(() => undefined)
    .then(async () => {
      if (await updateDiner()) await onChange()
    })
  return last
}

/** Where a login may have been given up: the diner is signed out by then, and goes on as a guest. */
export async function followLogin() {
  await followUser().catch((error) => console.warn('followLogin', error))
  goOnAsGuest()
}

/**
 * Keeps up with logins, also those in other bundles. A login that has ended is renewed: until that is done, or given up,
 * the table does not know a new diner.
 */
export function followDiner(onOther: () => unknown) {
  onChange = onOther
  const follow = () => void followUser().catch((error) => console.warn('followDiner', error))
  appLifecycleHub.onLoginSuccess(follow)
  appLifecycleHub.onAppDidShow(follow)
}
