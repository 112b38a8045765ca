import { numbered } from '@/common/network/changeNumbers'
import { isLost, sureOf } from '@/common/network/sureOf'
import { asMember } from './asMember'

/**
 * Sends a tap that spends one of the customer's chances, such as a vote. The service counts it once, by its number,
 * however often it comes: so it is sent again when its answer is lost, and the next tap for the same wish, whatever its
 * `details`, goes on under that number. It outlives the page: what a page shows as counted it hands to `seeChanges`.
 * Answers with nothing when the customer gives up the login.
 */
export async function countOnce<Wish extends object, Details extends object, Reply>(
  call: (tap: Wish & Details & { requestId: string; token: string }) => Promise<Reply>,
  wish: Wish,
  details = {} as Details,
): Promise<Reply | undefined> {
  const { requestId, keep } = numbered(call, wish)
  const send = () => asMember((token) => call({ ...wish, ...details, requestId, token }))
  try {
    const reply = await sureOf(send, send)
    if (!reply) keep()
    return reply
  } catch (error) {
    if (isLost(error)) keep()
    throw error
  }
}
