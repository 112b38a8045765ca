import { ApiMkt } from '@/common/network/apiMkt'
import type { ClaimReply, VerifyInfo } from './wire'

interface Claim {
  token: string
  activityId: string
  componentId: string
  areaType?: string
}

const onCoupons = { apiName: 'flashcoupon' }

class SuperFanApi extends ApiMkt {
  /** What the member has proved to be, and which of the activity's coupons are claimed. */
  getVerifyInfo = (params: { token: string; activityId: string }) =>
    this.get<{ body?: VerifyInfo }>('/coupon/sw/superFan/checkInfo', params, {
      ...onCoupons,
      showBusy: false,
      showError: false,
    })

  /** A refusal is an answer, which the block tells the customer of; so it does of an answer that was lost. */
  fetchCoupon = (claim: Claim) =>
    this.post<ClaimReply>(
      '/coupon/sw/superFan/receive',
      { ...claim },
      { ...onCoupons, checkError: () => null, showError: false },
    )
}

export const superFanApi = new SuperFanApi()
