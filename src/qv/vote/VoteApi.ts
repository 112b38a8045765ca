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
  /** For guests too. */
  state = async (cid: string) =>
    (
      await this.get<Reply>(
        '/options/state',
        { cid, token: await getToken() },
        { ...quietly, showBusy: false },
      )
    ).body

  /** One vote for each `requestId`, however often it is sent. */
  vote = (vote: { cid: string; optionId: string; requestId: string; token: string }) =>
    this.send('/options/vote', vote)

  /** A task brings its vote once. Nothing when the customer has given up the login. */
  finishTask = (cid: string, taskId: string) =>
    asMember((token) => this.send('/options/task', { cid, taskId, token }))

  private send = async (path: string, params: Record<string, string>) =>
    (await this.post<Reply>(path, params, quietly)).body
}

export const voteApi = new VoteApi()
