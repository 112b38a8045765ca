import { asMember } from '@/common/auth/asMember'
import { getToken } from '@/common/auth/baseAuth'
import { ApiMkt } from '@/common/network/apiMkt'
import type { QuizState } from './wire'

interface Reply {
  body: QuizState
}

/** The page tells of failures itself. */
const quietly = { apiName: 'answer', showError: false }

class QuizApi extends ApiMkt {
  /** For guests too. */
  state = async (cid: string) =>
    (await this.get<Reply>('/quiz/state', { cid, token: await getToken() }, { ...quietly, showBusy: false }))
      .body

  /** The first answer counts, whatever is sent later. Nothing when the customer has given up the login. */
  answer = (cid: string, answerId: string) => this.send('/quiz/answer', { cid, answerId })

  guess = (cid: string, luckyNumber: string) => this.send('/quiz/luckyNumber', { cid, luckyNumber })

  private send = (path: string, params: Record<string, string>) =>
    asMember(async (token) => (await this.post<Reply>(path, { ...params, token }, quietly)).body)
}

export const quizApi = new QuizApi()
