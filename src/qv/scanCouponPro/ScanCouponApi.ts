import { asMember } from '@/common/auth/asMember'
import { ApiMkt, type MktFailure } from '@/common/network/apiMkt'
import { toApiError } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import type { PlaceReply, ReceiveReply, StatusReply } from './wire'

/** What a campaign wants to know: the store and the order of the code, the position, a pass-phrase. */
export type Circumstances = Record<string, string | number | undefined>

/** The page tells of failures itself. */
const quietly = { apiName: 'flashcoupon', showBusy: false, showError: false }

/** Here 400001 and 4000001 are told like any other refusal. */
const overCodes = ['521901', '521904', '521905', '523701901', '523701904', '523701905']

class ScanCouponApi extends ApiMkt {
  protected override checkError = ({ error, error_description, error_data }: MktFailure): ApiError | null =>
    toApiError(error && String(error), error_description, error_data)

  checkCouponStatus = (params: Circumstances) =>
    this.post<StatusReply>('/scan/coupon/status', params, quietly)

  /** The place that the position falls in, for who is not signed in. */
  getLbsName = (params: Circumstances) => this.post<PlaceReply>('/scan/coupon/lbsName', params, quietly)

  /** Gives the member the campaign's coupons. Who is not signed in does that first; nothing when it was given up. */
  receiveCoupon = (params: Circumstances) =>
    asMember(
      (token) =>
        this.post<ReceiveReply>('/scan/coupon/receive', { ...params, token }, { ...quietly, showBusy: true }),
      { overCodes },
    )
}

export const scanCouponApi = new ScanCouponApi()
