import { asMember } from '@/common/auth/asMember'
import { env } from '@/common/base-core/env'
import { type DrawReply, lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import type { DrawRequest } from '@/common/marketing/lottery/wire'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import { tokenValidCodes } from './constants'
import type { LotteryRecord, ShareReply, Winner } from './wire'

interface Reply<Body> {
  error?: string | number | null
  error_description?: string
  error_data?: unknown
  body: Body
}

/** The page tells of failures itself. */
const quietly = { apiName: 'ld', isMkt: true, showError: false, showBusy: false }

/** What the lottery asks beside the draw. */
class ScanLotteryApi extends ServiceClient {
  protected host = () => env.configs.mktDomain

  protected checkError = ({
    error,
    error_description,
    error_data,
  }: Partial<Reply<unknown>>): ApiError | null =>
    error ? toApiError(error, error_description, error_data) : null

  /** Nothing when the customer has given up the login. */
  draw = (request: Omit<DrawRequest, 'token' | 'brand'>): Promise<DrawReply | undefined> =>
    this.forMember(() => lotteryApi.drawPrize(request))

  records = (activityId: string) =>
    this.forMember(
      async (token) =>
        (await this.get<Reply<LotteryRecord[]>>('/lotteryDraw/v2/records', { activityId, token }, quietly))
          .body,
    )

  /** A sent share may bring a draw: the server decides. */
  share = (activityId: string) =>
    this.forMember(
      async (token) =>
        (await this.post<Reply<ShareReply>>('/lotteryDraw/v2/share', { activityId, token }, quietly)).body,
    )

  winners = async (activityId: string): Promise<Winner[]> =>
    (await this.get<Reply<Winner[]>>('/lotteryDraw/v2/winners', { activityId }, quietly)).body

  private forMember = <Answer>(ask: (token: string) => Promise<Answer>) =>
    asMember(ask, { overCodes: tokenValidCodes })
}

export const scanLotteryApi = new ScanLotteryApi()
