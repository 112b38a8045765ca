import { asMember } from './asMember'
import { getToken } from './baseAuth'

/**
 * Asks what guests may ask as well. A member whose login is over is asked to sign in anew, and gets a guest's answer
 * after giving that up; a guest is never asked to.
 */
export async function asCustomer<Reply>(ask: (token?: string) => Promise<Reply>): Promise<Reply> {
  const answer = (await getToken())
    ? await asMember(async (token) => ({ reply: await ask(token) }))
    : undefined
  return answer ? answer.reply : ask((await getToken()) || undefined)
}
