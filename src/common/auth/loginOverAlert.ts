import { signIn } from './asMember'
import { baseAuth } from './baseAuth'

interface Wording {
  title?: string
  content: string
  btnText: string
}

/**
 * For services that sign the customer out when they hear that the login is over. However many requests
 * fail meanwhile, one alert is shown; its button leads to the login.
 */
export function loginOverAlert(wording: Wording) {
  let isAsking = false
  async function ask() {
    const over = await baseAuth.getUser()
    await signIn(over ?? undefined, wording)
  }
  return () => {
    if (isAsking) return
    isAsking = true
    ask()
      .catch((error) => console.warn('The customer was not asked to sign in anew.', error))
      .finally(() => {
        isAsking = false
      })
  }
}
