import { BrandClient } from '@/common/network/BrandClient'
import type { ReviewPage, ReviewQuestion } from './wire'

/** What guests said about the stores. The page itself tells of a failure. */
class ReviewApi extends BrandClient {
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
