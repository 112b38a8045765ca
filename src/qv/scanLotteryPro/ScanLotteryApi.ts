import { asMember } from '@/common/auth/asMember'
import { type DrawReply, lotteryApi } from '@/common/marketing/lottery/lotteryApi'
import type { DrawRequest } from '@/common/marketing/lottery/wire'
import { ApiMkt } from '@/common/network/apiMkt'
import type { LotteryRecord, ShareReply, Winner } from './wire'

interface Reply<Body> {
  body: Body
}

/** The page tells of failures itself. */
const quietly = { apiName: 'ld', showError: false, showBusy: false }

/** What the lottery asks beside the draw. */
class ScanLotteryApi extends ApiMkt {
  /** Nothing when the customer has given up the login. */
  draw = (request: Omit<DrawRequest, 'token' | 'brand'>): Promise<DrawReply | undefined> =>
    asMember(() => lotteryApi.drawPrize(request))

  records = (activityId: string) =>
    asMember(
      async (token) =>
        (await this.get<Reply<LotteryRecord[]>>('/lotteryDraw/v2/records', { activityId, token }, quietly))
          .body ?? [],
    )

  /** A share may bring a draw: the server decides. With `needCheck` nobody has seen it being sent. */
  share = (activityId: string, requestId: string, needCheck = false) =>
    asMember(async (token) => {
      const request = { activityId, needCheck, requestId, token }
      return (await this.post<Reply<ShareReply>>('/lotteryDraw/v2/share', request, quietly)).body
    })

  winners = async (activityId: string): Promise<Winner[]> => {
    const { body } = await this.get<Reply<Partial<Winner>[]>>(
      '/lotteryDraw/v2/winners',
      { activityId },
      quietly,
    )
    return (body ?? []).flatMap(({ phone, name }) => (phone && name ? { phone, name } : []))
  }
}

export const scanLotteryApi = new ScanLotteryApi()
