import type { ApiError } from './types'

/**
 * Nobody has answered a request, or only somebody on the way. The server may have acted on it all the same;
 * asked again for the same draw or order, it names the same outcome.
 */
export function isLost(error: unknown): boolean {
  const status = Number((error as Partial<ApiError> | null)?.code)
  return !(status > 0) || (status >= 500 && status < 600)
}

/**
 * Sends a change. When its answer is lost, `look` asks what counted: it answers with what the change has brought,
 * or with nothing when the change is not there. So whoever calls this speaks once, and truly. It fails as `send`
 * did when the change was refused, when it did not count, and when nobody could tell.
 */
export async function sureOf<Outcome>(
  send: () => Promise<Outcome>,
  look: () => Promise<Outcome | undefined>,
): Promise<Outcome> {
  try {
    return await send()
  } catch (error) {
    if (!isLost(error)) throw error
    const found = await look().catch((unseen) => {
      console.warn('What became of a change could not be asked.', unseen)
      return undefined
    })
    if (found === undefined) throw error
    return found
  }
}
