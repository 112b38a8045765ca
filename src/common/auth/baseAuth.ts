import { traits } from '@/common/base-core/traits'
import { removeStorage } from '@/platform/storage'
import { HostAuth } from './HostAuth'
import { addLoginConfig } from './loginConfig'
import { holdsLogin } from './tokenCheck'
import { BaseAuth } from './UnitedAuth'
import { KEY_USER } from './users'

addLoginConfig()

/** Everybody's way to the signed-in user, the login and the logout. */
export const baseAuth = (traits.loginForAllBrands ? BaseAuth : HostAuth).getInstance() as BaseAuth

/** Whether the signed-in user's login still holds; the cached record of one that does not is removed. */
export async function checkToken(cleanup: () => unknown = () => removeStorage({ key: KEY_USER })) {
  return holdsLogin(await baseAuth.getUser(), cleanup)
}
