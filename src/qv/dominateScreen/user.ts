import { baseAuth } from '@/common/auth/baseAuth'
import { store } from '@/common/base-core/store/store'
import { dominateScreen } from './state'

/** The signed-in member, if there is one. */
export async function readMember() {
  const user = await baseAuth.getUser()
  if (!user?.token) return
  store.dispatch(dominateScreen.actions.setUserInfo(user))
  return user
}

/** The same; a guest is asked to sign in. */
export const getUserInfo = async () => (await readMember()) ?? baseAuth.login()
