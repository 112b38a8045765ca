import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { ReviewPage, ReviewQuestion } from './wire'

/** What guests said about the stores. The page itself tells of a failure. */
class ReviewApi extends ServiceClient {
  protected host = () => env.configs.baseDomain
  protected checkError = (body: { errCode?: string | number; errMsg?: string }) =>
    toApiError(body.errCode, body.errMsg)

  reviews = async (question: ReviewQuestion): Promise<ReviewPage> =>
    (
      await this.get<{ data: ReviewPage }>(
        '/store/evaluation/list',
        { ...question },
        { domainCode: 'appcommon', showBusy: false, showError: false },
      )
    ).data
}

export const reviewApi = new ReviewApi()
