import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import type { ClaimReply, VerifyInfo } from './wire'

interface Claim {
  token: string
  activityId: string
  componentId: string
  areaType?: string
}

const onCoupons = { apiName: 'flashcoupon', isMkt: true }

class SuperFanApi extends ServiceClient {
  protected host = () => env.configs.mktDomain

  protected checkError = ({ error, error_description, error_data }: ClaimReply): ApiError | null =>
    toApiError(error, error_description, error_data)

  /** What the member has proved to be, and which of the activity's coupons are claimed. */
  getVerifyInfo = (params: { token: string; activityId: string }) =>
    this.get<{ body?: VerifyInfo }>('/coupon/sw/superFan/checkInfo', params, {
      ...onCoupons,
      showBusy: false,
      showError: false,
    })

  /** A refusal is an answer, which the block tells the customer of. */
  fetchCoupon = (claim: Claim) =>
    this.post<ClaimReply>(
      '/coupon/sw/superFan/receive',
      { ...claim },
      { ...onCoupons, checkError: () => null },
    )
}

export const superFanApi = new SuperFanApi()
