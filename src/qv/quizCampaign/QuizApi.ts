import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import { tokenValidCodes } from './constants'
import type { QuizState } from './wire'

interface Reply {
  error?: string | number | null
  error_description?: string
  error_data?: unknown
  body: QuizState
}

/** The page tells of failures itself. */
const quietly = { apiName: 'answer', isMkt: true, showError: false }

class QuizApi extends ServiceClient {
  protected host = () => env.configs.mktDomain

  protected checkError = ({ error, error_description, error_data }: Partial<Reply>): ApiError | null =>
    toApiError(error ?? undefined, error_description, error_data)

  /** For guests too. */
  state = async (cid: string) =>
    (await this.get<Reply>('/quiz/state', { cid, token: await getToken() }, { ...quietly, showBusy: false }))
      .body

  /** The first answer counts, whatever is sent later. Nothing when the customer has given up the login. */
  answer = (cid: string, answerId: string) => this.send('/quiz/answer', { cid, answerId })

  guess = (cid: string, luckyNumber: string) => this.send('/quiz/luckyNumber', { cid, luckyNumber })

  private send = (path: string, params: Record<string, string>) =>
    asMember(async (token) => (await this.post<Reply>(path, { ...params, token }, quietly)).body, {
      overCodes: tokenValidCodes,
    })
}

export const quizApi = new QuizApi()
