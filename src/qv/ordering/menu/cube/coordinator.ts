/*
 * Turns a request into callbacks and an outcome. A refresh takes a ticket, announces loading,
 * awaits the reply and reports it only if no later refresh or reset has taken another ticket.
 */
import { newestOnly } from '@/platform/newestOnly'

interface Callbacks<Params> {
  request(params: Params): Promise<{ code?: unknown; data?: unknown } | undefined>
  onLoading(key: string): void
  onSuccess(data: unknown, key: string): void
  onError(error: unknown, key: string): void
}

interface Refresh<Params> {
  requestKey: string
  params: Params
  force?: boolean
}

export interface Outcome {
  status: 'success' | 'error' | 'stale' | 'skipped'
}

/** Asks once for each key, again only after a failure, and drops answers that were overtaken. */
export function createMarketingCubeCoordinator<Params>(callbacks: Callbacks<Params>) {
  const requests = newestOnly()
  /** Under way, or answered. */
  let knownKey = ''
  return {
    async refresh({ requestKey, params, force }: Refresh<Params>): Promise<Outcome> {
      if (!requestKey || (!force && requestKey === knownKey)) return { status: 'skipped' }
      const isCurrent = requests.ask()
      knownKey = requestKey
      callbacks.onLoading(requestKey)
      // A rejection becomes code -1, so it takes the same path as a reply whose code isn't 0.
      const reply = await callbacks.request(params).catch((error) => ({ code: -1, data: error }))
      // Checked before knownKey is touched, so an overtaken failure can't clear the key of the
      // newer request.
      if (!isCurrent()) return { status: 'stale' }
      if (reply?.code === 0) {
        callbacks.onSuccess(reply.data ?? {}, requestKey)
        return { status: 'success' }
      }
      knownKey = ''
      callbacks.onError(reply ?? {}, requestKey)
      return { status: 'error' }
    },

    reset() {
      // This ticket goes unused; taking it makes a reply still under way come back stale.
      requests.ask()
      knownKey = ''
    },
  }
}
