import type { Middleware, RequestOptions } from '@/common/network/types'

interface StateContext {
  opt: RequestOptions
  /** The listener has told the customer; the request layer stays silent. */
  end(): void
}

const listeners = new Map<string, ((context: StateContext) => void)[]>()

/** Tells the listener of every request that ends with this HTTP status, such as "504". */
export function addEventListenerHttpStateCode(status: string, listener: (context: StateContext) => void) {
  listeners.set(status, [...(listeners.get(status) ?? []), listener])
}

export const httpStateCode: Middleware = {
  name: 'httpStateCode',
  fn: () => ({
    async afterExec({ response, rawResponse, opt }, next) {
      const end = () => {
        response.action = { type: 0 }
      }
      for (const listener of listeners.get(String(rawResponse.statusCode)) ?? []) listener({ opt, end })
      await next()
    },
  }),
}
