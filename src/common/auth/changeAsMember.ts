import { showErrorMsg } from '@/common/network/showErrorMsg'
import { sureOf } from '@/common/network/sureOf'
import { asMember } from './asMember'

/**
 * Sends a customer's change that may come twice without harm, such as a marked store or a corrected address.
 * A lost answer is asked for by sending it again, and only then is a failure told: `send` itself must be quiet.
 * Answers with nothing when the customer gives up the login.
 */
export function changeAsMember<Reply>(
  send: (token: string) => Promise<Reply>,
  /** What the second answer says of the first. */
  again: (reply: Reply) => Reply = (reply) => reply,
): Promise<Reply | undefined> {
  const ask = () => asMember(send)
  return sureOf(ask, async () => {
    const reply = await ask()
    return reply && again(reply)
  }).catch((error) => {
    showErrorMsg(error)
    throw error
  })
}
