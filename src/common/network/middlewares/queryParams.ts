import type { Middleware } from '@/common/network/types'

/**
 * Writes the parameters of a request without a body into its address. The whole query is written in the one
 * way that no browser changes, so that the server sees the very text that is signed.
 */
export const queryParams: Middleware = {
  name: 'queryParams',
  fn: ({ method }) =>
    method !== 'POST' && {
      async beforeExec({ opt }, next) {
        const [address, given] = opt.url.split(/\?(.*)/s)
        const query = new URLSearchParams(given)
        for (const [name, value] of Object.entries(opt.params ?? {})) {
          if (value === undefined || value === null) continue
          query.set(name, typeof value === 'object' ? JSON.stringify(value) : String(value))
        }
        const text = query.toString()
        opt.url = text ? `${address}?${text}` : address
        await next()
      },
    },
}
