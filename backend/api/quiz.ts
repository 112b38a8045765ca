import type { QuizState } from '@/qv/quizCampaign/wire'
import type { Chain } from '../model/chain'
import { type Quiz, Quizzes } from '../model/offers/quizzes'
import { marketingFailure } from './campaigns'
import type { ApiFamily } from './family'

export function quizApi(chain: Chain, list: readonly Quiz[]): ApiFamily {
  const quizzes = new Quizzes(chain, list)
  return {
    bases: ['zdkmkt/answer', 'mkt/answer'],
    failure: marketingFailure,
    routes: {
      'GET /quiz/state': ({ params: { cid, token } }): { body: QuizState } => ({
        body: quizzes.state(cid, chain.sessions.find(token)?.member),
      }),
      'POST /quiz/answer': ({ session: { member }, params }): { body: QuizState } => ({
        body: quizzes.answer(params.cid, member, params.answerId),
      }),
      'POST /quiz/luckyNumber': ({ session: { member }, params }): { body: QuizState } => ({
        body: quizzes.guess(params.cid, member, params.luckyNumber),
      }),
    },
  }
}
