import { env } from '@/common/base-core/env'
import type { Middleware, RequestOptions, RequestResult } from '@/common/network/types'

type MockData = unknown | ((options: RequestOptions, result: RequestResult) => unknown)

const replies = new Map<string, { data: MockData; isOnce: boolean }>()

export function setMockData(mockId: string, data: MockData, isOnce = true) {
  replies.set(mockId, { data, isOnce })
}

export function removeMockData(mockId?: string) {
  if (mockId) replies.delete(mockId)
  else replies.clear()
}

/** Puts a canned body in the place of the server's, in test builds only. */
export const mock: Middleware = {
  name: 'mock',
  fn({ mockId }) {
    if (!mockId || !replies.has(mockId) || !['uat', 'qa', 'dev'].includes(env.buildEnv)) return
    return {
      async afterExec({ response, opt }, next) {
        const reply = replies.get(mockId)
        if (reply) response.json = typeof reply.data === 'function' ? reply.data(opt, response) : reply.data
        if (reply?.isOnce) replies.delete(mockId)
        await next()
      },
    }
  },
}
