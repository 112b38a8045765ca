import { isLoginOver } from '@/common/auth/loginOver'
import { env } from '@/common/base-core/env'
import { oru } from '@/common/base-core/oru'
import { ApiMkt, apiMkt, type MktFailure } from '@/common/network/apiMkt'
import { addEventListenerHttpStateCode } from '@/common/network/middlewares/httpStateCode'
import { toApiError } from '@/common/network/ServiceClient'
import { getUnionIdCached } from '@/common/network/unionId'
import type {
  ClaimReply,
  ClaimRequest,
  FishingCheckReply,
  FishingCheckRequest,
  LotteryReply,
  LotteryRequest,
  RedeemRequest,
  SecondCouponCheck,
} from './wire'

const lotteryPath = '/standard/send'

/** What a customer reads when the way to a service has taken too long, by path and HTTP status. */
export const errorCodes: Record<string, Record<number, string> | undefined> = {
  [lotteryPath]: { 504: '网络异常，请重试' },
}

addEventListenerHttpStateCode('504', ({ opt, end }) => {
  const message = errorCodes[opt.path ?? '']?.[504]
  if (!message) return
  oru.showToast(message)
  end()
})

/**
 * The marketing service's offers after an order. A refusal comes back as an answer; what fails is a lost call, and one
 * whose login is over.
 */
class FishingService extends ApiMkt {
  protected override checkError = ({ error, error_description }: MktFailure) =>
    isLoginOver({ code: error }) ? toApiError(error, error_description) : null

  private send = <Reply>(url: string, params: object) =>
    this.post<Reply>(url, params as Record<string, unknown>, {
      apiName: 'map_display_bbc',
      needFingerPrint: true,
      showBusy: false,
      showError: false,
    })

  /** The offer that the order brings, if any. */
  getFishingInfo({ userInfo, transId, scene, orderInfo, brand }: FishingCheckRequest) {
    const order =
      scene === 'QV_P' ? { orderInfoOH: orderInfo } : { orderInfoEC: { ...orderInfo, orderSource: '1' } }
    return this.send<FishingCheckReply>('/fishing/check/v3', {
      token: userInfo.token,
      transId,
      scene,
      ...order,
      brand,
    })
  }

  querySecondCoupon = (order: { token: string; transId: string; brand?: string }) =>
    this.send<SecondCouponCheck>('/newBanner/check', {
      brand: String(env.configs.businessName ?? 'qv').toUpperCase(),
      ...order,
    })

  couponRedeem = (coupon: RedeemRequest) => this.send<ClaimReply>('/newBanner/couponRedeem', coupon)

  /** Puts an offer's coupons into the wallet. */
  handleCoupon = (claim: ClaimRequest) => this.send<ClaimReply>('/fishing/send', claim)

  /** Draws in a campaign that needs no card. The request layer tells the customer of a failure. */
  async handleLottery(draw: LotteryRequest): Promise<LotteryReply> {
    const ids = await getUnionIdCached()
    return apiMkt.exec<LotteryReply>({
      type: 'POST',
      url: lotteryPath,
      params: { ...draw },
      apiName: 'map_lottery',
      needFingerPrint: true,
      headers: { openid: ids?.openId ?? '', rcsdcid: 'rcsdcid', brand: 'QV' },
    })
  }
}

export const MktService = new FishingService()
