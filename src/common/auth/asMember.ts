import { layoutService } from '@/common/base-core/layoutService'
import { eventCenter } from '@/platform/events'
import { baseAuth } from './baseAuth'
import { isLoginOver } from './loginOver'
import type { User } from './users'

declare module '@/platform/events' {
  interface AppEvents {
    /** Who has signed in after being told that the login is over, for callers outside. */
    commonMembersRelogin: [user: User | null]
  }
}

interface Terms {
  /** For a service that uses codes of its own, or tells of some of the usual ones. */
  overCodes?: string[]
  /** Told to the customer before the login opens anew. */
  alert?: { title?: string; content: string; btnText: string; showTop3Dots?: boolean }
  /** How often the request is sent at most. */
  calls?: number
}

const isSame = (one: User, other: User | null) => other !== null && one.su?.userCode === other.su?.userCode

let running: Promise<User | null> | undefined

/** Whether the customer has pressed the button. Who leaves the page instead wants nothing more of it. */
const agreed = (alert: NonNullable<Terms['alert']>) =>
  new Promise<boolean>((resolve) => {
    layoutService.alert({
      ...alert,
      immediately: true,
      onBtnClick: () => resolve(true),
      onGone: () => resolve(false),
    })
  })

const end = () =>
  baseAuth.logout().catch((error) => console.warn('The login that is over was not ended.', error))

/**
 * One login for everybody who needs one meanwhile, whatever service has refused them. Who is still signed in has a login
 * that is over. Until it is known who signs in, the phone's customer stays the same, so that nothing of theirs is put
 * away for one who is there again in a moment. Only an alert, which may lie on the page for long, tells of somebody who
 * is signed out by then.
 */
export function signIn(alert?: Terms['alert']): Promise<User | null> {
  running ??= (async () => {
    const isOver = Boolean((await baseAuth.getUser())?.token)
    if (isOver && alert) await end()
    const user = alert && !(await agreed(alert)) ? null : await baseAuth.login()
    if (isOver && !alert && !user) await end()
    if (alert) eventCenter.trigger('commonMembersRelogin', user)
    return user
  })().finally(() => {
    running = undefined
  })
  return running
}

/** Who is signed in after a login that is over; nobody when the customer has signed out or given up. */
async function successor(over: User, alert?: Terms['alert']): Promise<User | null> {
  const user = await baseAuth.getUser()
  if (user?.token === over.token) return signIn(alert)
  // Another request that failed was quicker.
  return user ?? running ?? null
}

/**
 * Asks the server on behalf of the signed-in customer, who signs in first when nobody is, and anew when the
 * login turns out to be over. Answers with nothing when the customer gives up the login, or when by the time
 * of the reply nobody or somebody else is signed in.
 */
export async function asMember<Reply>(
  ask: (token: string) => Promise<Reply>,
  { overCodes, alert, calls = 2 }: Terms = {},
): Promise<Reply | undefined> {
  const known = await baseAuth.getUser()
  const member = known?.token ? known : await signIn()
  for (let user = member, call = 1; user?.token; call++) {
    try {
      const reply = await ask(user.token)
      return isSame(user, await baseAuth.getUser()) ? reply : undefined
    } catch (error) {
      if (!isLoginOver(error, overCodes)) throw error
      if (call >= calls) {
        // Kept, it would fail everywhere else, too.
        if ((await baseAuth.getUser())?.token === user.token) await baseAuth.logout()
        throw error
      }
    }
    const next = await successor(user, alert)
    if (!next || !isSame(user, next)) return
    user = next
  }
}
