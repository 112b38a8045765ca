import { signIn as signInAsMember } from '@/common/auth/asMember'
import { baseAuth } from '@/common/auth/baseAuth'
import type { LoginOptions } from '@/common/auth/users'
import { asyncLockCreator } from '@/common/base-core/utilities/async'
import { initialData } from '@/qv/ordering/state/initial/slice'
import { REFUSAL } from '@/qv/ordering/wire/codes'
import { hideLoading } from './loading/loadingService'

/**
 * The host keeps the signed-in customer; the ordering service keeps a session, which has to be told who that
 * is. This file holds the two in step.
 */

/** The actions of the initial data, which lies above the core. The last two may answer `{ isLoginError: true }`. */
interface SessionActions {
  /** Copies the host's user into the state. */
  loadUser(): Promise<unknown>
  openSession(): Promise<unknown>
  apiLogin(): Promise<unknown>
}

let session: SessionActions | undefined

export function provideSession(actions: SessionActions) {
  session = actions
}

const wasRefused = (outcome: unknown) => Boolean((outcome as { isLoginError?: boolean } | null)?.isLoginError)

export const isSignedIn = (): boolean => Boolean(initialData()?.userInfo?.token)

/** Whoever asks the ordering service first, be it from a page without a menu, asks as the signed-in customer. */
export const learnCustomer = asyncLockCreator(async () => {
  if (isSignedIn() || initialData()?.isCustomerKnown) return
  await session?.loadUser().catch((error) => console.error('The phone does not say who is signed in.', error))
})

/** Ends a login that the server no longer accepts, and has the customer sign in anew. */
export const dealLoginError = asyncLockCreator(async (): Promise<boolean> => {
  // The host's login may be a half screen, behind which nothing should spin.
  hideLoading()
  const user = await signInAsMember()
  await session?.loadUser()
  return Boolean(user)
})

/** Makes the session the customer's, or a visitor's; false when the server refuses the login. */
async function joinSession(): Promise<boolean> {
  if (initialData()?.sessionId) {
    if (!isSignedIn() || !wasRefused(await session?.apiLogin())) return true
  }
  // What was refused may have been the session and not the login.
  return !wasRefused(await session?.openSession())
}

async function joinOrSignInAnew() {
  if ((await joinSession()) || !isSignedIn()) return
  await dealLoginError()
  await joinSession()
}

/** Makes sure of who is signed in; with `isApiLogin`, also that the ordering service knows. */
export async function getUserInfoWithApiLogin({ isApiLogin = false } = {}) {
  await session?.loadUser()
  if (isApiLogin) await joinOrSignInAnew()
  return initialData()?.userInfo
}

/** The host's login, also for another account. False when the customer gives up. */
export async function signInToOrder(options?: LoginOptions): Promise<boolean> {
  const user = await baseAuth.login(options)
  await getUserInfoWithApiLogin({ isApiLogin: true })
  return Boolean(user) && isSignedIn()
}

const reopenSession = asyncLockCreator(async () => {
  if (wasRefused(await session?.openSession())) await joinOrSignInAnew()
})

const signInAnew = asyncLockCreator(async () => {
  const refused = initialData()?.userInfo?.token
  await session?.loadUser()
  // Another bundle may have had the customer sign in meanwhile.
  if (initialData()?.userInfo?.token === refused) await dealLoginError()
  await joinSession()
})

/** For a guest who has tapped on something that needs a member, perhaps after giving up a login that was over. */
const signInFirst = asyncLockCreator(() => signInToOrder())

/** In whose name a request is sent now. */
export function currentAsker() {
  const { sessionId, userInfo } = initialData() ?? {}
  return { sessionId, token: userInfo?.token, userCode: userInfo?.userCode }
}

/**
 * Mends the session or the login for which the server refused a request, unless another request has done so
 * already. True when it may be sent again: never in the name of somebody else, or of a customer who has given
 * up the login. A guest is asked to sign in only for what they have tapped on themselves.
 */
export async function renewLogin(
  code: number,
  asker: ReturnType<typeof currentAsker>,
  isTapped = false,
): Promise<boolean> {
  const isSessionOver = code === REFUSAL.SESSION_OVER
  if (!session) return false
  if (!isSessionOver && !asker.token) return isSignedIn() || (isTapped && signInFirst())
  if (isSessionOver && currentAsker().sessionId === asker.sessionId) await reopenSession()
  if (!isSessionOver && currentAsker().token === asker.token) await signInAnew()
  const { token, userCode } = currentAsker()
  return !asker.token || (Boolean(token) && userCode === asker.userCode)
}
