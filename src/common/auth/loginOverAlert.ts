import { layoutService } from '@/common/base-core/layoutService'
import { baseAuth } from './baseAuth'

interface Wording {
  title?: string
  content: string
  btnText: string
}

/**
 * For services that sign the customer out when they hear that the login is over. However many requests
 * fail meanwhile, one alert is shown; its button leads to the login, and `onSignedIn` follows that.
 */
export function loginOverAlert(wording: Wording, onSignedIn?: () => void) {
  let isShown = false
  async function signIn() {
    isShown = false
    if (await baseAuth.login()) onSignedIn?.()
  }
  return async () => {
    if (isShown) return
    isShown = true
    await baseAuth.logout().catch((error) => console.warn('The login that is over was not ended.', error))
    layoutService.alert({
      ...wording,
      immediately: true,
      onBtnClick: () => void signIn(),
      onGone: () => {
        isShown = false
      },
    })
  }
}
