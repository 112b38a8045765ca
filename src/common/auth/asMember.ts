import { baseAuth } from './baseAuth'
import type { User } from './users'

/** How the services say that a login is over. */
const overCodes = ['400001', '521904', '521905', '521918']

const isSame = (one: User, other: User | null) => other !== null && one.su?.userCode === other.su?.userCode

let running: Promise<User | null> | undefined

/** One login for everybody who needs one meanwhile. */
function signIn(over?: User): Promise<User | null> {
  running ??= (async () => {
    if (over) await baseAuth.logout()
    return baseAuth.login()
  })().finally(() => {
    running = undefined
  })
  return running
}

/** The same customer with a login that holds; nobody when the customer has signed out or given up. */
async function renewed(over: User): Promise<User | null> {
  const user = await baseAuth.getUser()
  if (user?.token === over.token) return signIn(over)
  // Another request that failed was quicker.
  return user ? (isSame(over, user) ? user : null) : (running ?? null)
}

/**
 * Asks the server on behalf of the signed-in customer, who signs in first when nobody is, and anew when the
 * login turns out to be over. Answers with nothing when the customer gives up the login, or has signed out
 * by the time of the reply.
 */
export async function asMember<Reply>(ask: (token: string) => Promise<Reply>): Promise<Reply | undefined> {
  const user = (await baseAuth.getUser()) ?? (await signIn())
  if (!user?.token) return
  try {
    const reply = await ask(user.token)
    return isSame(user, await baseAuth.getUser()) ? reply : undefined
  } catch (error) {
    if (!overCodes.includes(String((error as { code?: unknown } | null)?.code))) throw error
    const next = await renewed(user)
    return next?.token ? ask(next.token) : undefined
  }
}
