import { baseAuth } from './baseAuth'
import type { User } from './users'

/** How the services say that a login is over. */
const overCodes = ['400001', '521904', '521905', '521918']

export const isLoginOver = (error: unknown): boolean =>
  overCodes.includes(String((error as { code?: unknown } | null)?.code))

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

/** Who is signed in after a login that is over; nobody when the customer has signed out or given up. */
async function successor(over: User): Promise<User | null> {
  const user = await baseAuth.getUser()
  if (user?.token === over.token) return signIn(over)
  // Another request that failed was quicker.
  return user ?? running ?? null
}

/**
 * Asks the server on behalf of the signed-in customer, who signs in first when nobody is, and anew when the
 * login turns out to be over. Answers with nothing when the customer gives up the login, or when by the time
 * of the reply nobody or somebody else is signed in.
 */
export async function asMember<Reply>(ask: (token: string) => Promise<Reply>): Promise<Reply | undefined> {
  const known = await baseAuth.getUser()
  const user = known?.token ? known : await signIn()
  if (!user?.token) return
  let reply: Reply
  try {
    reply = await ask(user.token)
  } catch (error) {
    if (!isLoginOver(error)) throw error
    const next = await successor(user)
    if (!next?.token || !isSame(user, next)) return
    reply = await ask(next.token)
  }
  return isSame(user, await baseAuth.getUser()) ? reply : undefined
}
