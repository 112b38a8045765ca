import { signIn } from './asMember'

interface Wording {
  title?: string
  content: string
  btnText: string
}

/**
 * For services that sign the customer out when they hear that the login is over. However many requests
 * fail meanwhile, one alert is shown; its button leads to the login.
 */
export const loginOverAlert = (wording: Wording) => () =>
  void signIn(wording).catch((error) => console.warn('The customer was not asked to sign in anew.', error))
