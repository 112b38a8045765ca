import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { ApiMkt } from '@/common/network/apiMkt'
import type { VoteState } from './wire'

interface Reply {
  body: VoteState
}

/** The page tells of failures itself. */
const quietly = { apiName: 'vote', showError: false }

class VoteApi extends ApiMkt {
  /** For guests too. With a `requestId` it also tells whether that vote has counted. */
  state = async (cid: string, requestId?: string) =>
    (
      await this.get<Reply>(
        '/options/state',
        { cid, requestId, token: await getToken() },
        { ...quietly, showBusy: false },
      )
    ).body

  /** One vote for each `requestId`, however often it is sent. Nothing when the customer has given up the login. */
  vote = (cid: string, optionId: string, requestId: string) =>
    this.send('/options/vote', { cid, optionId, requestId })

  /** A task brings its vote once. */
  finishTask = (cid: string, taskId: string) => this.send('/options/task', { cid, taskId })

  private send = (path: string, params: Record<string, string>) =>
    asMember(async (token) => (await this.post<Reply>(path, { ...params, token }, quietly)).body)
}

export const voteApi = new VoteApi()
