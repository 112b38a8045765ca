import { env } from '@/common/base-core/env'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import type { ExpandedCoupon, ExpandSteps } from '@/qv/cardBag/claimsWire'

interface Reply<Data> {
  error?: string | number
  errCode?: string | number
  errMsg?: string
  errData?: unknown
  data?: Data
}

interface Question {
  token: string
  couponCode: string
  activityId: string
}

const options = { apiName: 'map_expand_qv', needFingerPrint: true }

/** What red packets can become, and the expansion itself. */
class ExpandCouponApi extends ServiceClient {
  protected host = () => env.configs.mktDomain
  protected checkError = ({ errCode, error, errMsg, errData }: Reply<unknown>) =>
    toApiError(errCode || error, errMsg, errData)

  queryExpandCoupon = (params: Question) =>
    this.post<Reply<ExpandSteps>>('/expandCoupon/query', params, options)

  /** With the threshold of the step that the customer has chosen. Whoever asks tells of a failure. */
  claimExpandCoupon = (params: Question & { thresholdAmount: number }) =>
    this.post<Reply<ExpandedCoupon>>('/expandCoupon/claim', params, { ...options, showError: false })
}

export const expandCouponApi = new ExpandCouponApi()
