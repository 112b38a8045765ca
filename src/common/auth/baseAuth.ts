import { traits } from '@/common/base-core/traits'
import { removeStorage } from '@/platform/storage'
import { HostAuth } from './HostAuth'
import { addLoginConfig } from './loginConfig'
import { holdsLogin } from './tokenCheck'
import { BaseAuth } from './UnitedAuth'
import { KEY_USER } from './users'

addLoginConfig()

/** Everybody's way to the signed-in user, the login and the logout. */
export const baseAuth = (traits.loginForAllBrands ? BaseAuth : HostAuth).getInstance()

/** The signed-in user's token; empty when there is no user, or the phone does not say who it is. */
export async function getToken(): Promise<string> {
  try {
    return (await baseAuth.getUser())?.token ?? ''
  } catch (error) {
    console.warn('The signed-in user could not be read.', error)
    return ''
  }
}

export const checkIsLogin = async (): Promise<boolean> => (await getToken()) !== ''

/** Has the customer sign in; `onSuccess` runs only when somebody did. */
export async function login(onSuccess?: () => unknown): Promise<void> {
  if (await baseAuth.login()) await onSuccess?.()
}

/** Whether the signed-in user's login still holds; the cached record of one that does not is removed. */
export async function checkToken(cleanup: () => unknown = () => removeStorage({ key: KEY_USER })) {
  return holdsLogin(await baseAuth.getUser(), cleanup)
}
