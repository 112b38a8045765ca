import { getToken } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { ApiMkt, type MktFailure } from '@/common/network/apiMkt'
import { toApiError } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import { answeredCodes, type DrawnPrize, type DrawRequest, type LotteryCheck } from './wire'

/** A prize, or the code that says why there is none. */
export interface DrawReply extends MktFailure {
  body?: DrawnPrize
}

/** The one way to every draw: the scan lottery, its games, and the card after paying. */
class LotteryApi extends ApiMkt {
  protected override checkError = ({ error, error_description, error_data }: MktFailure): ApiError | null =>
    answeredCodes.includes(String(error)) ? null : toApiError(error, error_description, error_data)

  /** Asks for a prize. A refusal with a known code comes back as an answer; without any answer the call fails. */
  async drawPrize(request: Omit<DrawRequest, 'token' | 'brand'>): Promise<DrawReply> {
    const own = { token: await getToken(), brand: String(env.configs.businessName ?? 'qv').toUpperCase() }
    return this.post<DrawReply>(
      '/ld/lotteryDraw/v2/drawByToken',
      { ...request, ...own },
      // In tests the service's name is part of the path already.
      {
        apiName: env.configs.isUat ? '' : 'ld',
        needFingerPrint: true,
        showBusy: false,
        showError: false,
      },
    )
  }

  /**
   * Whether the member could win something now, with this order if it takes one, and what came of a tap that nobody
   * has answered; nothing when that is not known.
   */
  async checkLottery(
    activityId: string,
    orderId?: string,
    requestId?: string,
  ): Promise<LotteryCheck | undefined> {
    const reply = await this.get<{ body?: LotteryCheck; data?: LotteryCheck }>(
      '/ld/lotteryDraw/v2/checkWithDetail',
      { activityId, orderId, requestId, token: await getToken() },
      { apiName: 'ld', showBusy: false, showError: false },
    ).catch((error) => void console.warn('checkLottery', error))
    return reply?.body ?? reply?.data
  }
}

export const lotteryApi = new LotteryApi()
