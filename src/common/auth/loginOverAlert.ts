import { signIn } from './asMember'
import { baseAuth } from './baseAuth'

interface Wording {
  title?: string
  content: string
  btnText: string
}

/**
 * For services that sign the customer out when they hear that the login is over. However many requests
 * fail meanwhile, one alert is shown; its button leads to the login. What is refused later still was sent with the
 * login before, by its `token`: a new one stays, and who has given it up is not asked again.
 */
export function loginOverAlert(wording: Wording) {
  async function ask(token: unknown) {
    const user = await baseAuth.getUser()
    if (!token || user?.token === token) await signIn(wording)
  }
  return (token: unknown) =>
    void ask(token).catch((error) => console.warn('The customer was not asked to sign in anew.', error))
}
