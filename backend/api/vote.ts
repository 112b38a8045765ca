import type { VoteState } from '@/qv/vote/wire'
import type { Chain } from '../model/chain'
import { type Vote, Votes } from '../model/offers/votes'
import { Refusal } from '../model/Refusal'
import { marketingFailure } from './campaigns'
import type { ApiFamily } from './family'

export function voteApi(chain: Chain, list: readonly Vote[]): ApiFamily {
  const votes = new Votes(chain, list)
  return {
    bases: ['zdkmkt/vote', 'mkt/vote'],
    failure: marketingFailure,
    loginOver: () => new Refusal('400001', '登录已过期，请重新登录'),
    routes: {
      'GET /options/state': ({ params: { cid, token } }): { body: VoteState } => ({
        body: votes.state(cid, chain.sessions.find(token)?.member),
      }),
      'POST /options/vote': ({ session: { member }, params }): { body: VoteState } => ({
        body: votes.cast(params.cid, member, params.optionId, params.requestId),
      }),
      'POST /options/task': ({ session: { member }, params }): { body: VoteState } => ({
        body: votes.finishTask(params.cid, member, params.taskId),
      }),
    },
  }
}
