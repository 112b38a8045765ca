import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import { TOKEN_VALID } from './constants'
import type { VoteState } from './wire'

interface Reply {
  error?: string | number | null
  error_description?: string
  error_data?: unknown
  body: VoteState
}

/** The page tells of failures itself. */
const quietly = { apiName: 'vote', isMkt: true, showError: false }

class VoteApi extends ServiceClient {
  protected host = () => env.configs.mktDomain

  protected checkError = ({ error, error_description, error_data }: Partial<Reply>): ApiError | null =>
    toApiError(error ?? undefined, error_description, error_data)

  /** For guests too. */
  state = async (cid: string) =>
    (
      await this.get<Reply>(
        '/options/state',
        { cid, token: await getToken() },
        { ...quietly, showBusy: false },
      )
    ).body

  /** One vote for each `requestId`, however often it is sent. Nothing when the customer has given up the login. */
  vote = (cid: string, optionId: string, requestId: string) =>
    this.send('/options/vote', { cid, optionId, requestId })

  /** A task brings its vote once. */
  finishTask = (cid: string, taskId: string) => this.send('/options/task', { cid, taskId })

  private send = (path: string, params: Record<string, string>) =>
    asMember(async (token) => (await this.post<Reply>(path, { ...params, token }, quietly)).body, {
      overCodes: TOKEN_VALID,
    })
}

export const voteApi = new VoteApi()
