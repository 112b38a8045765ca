import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import type { Failure } from '@/common/network/replyErrors'
import { ServiceClient } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'

interface Reply extends Failure {
  body?: unknown
}

const brand = 'QV'
const domain = () => `${hostAddress('campaign', { test: Boolean(env.configs.isUat) })}campaign/api`

/** Campaigns in which members redeem a code for an account of a game. Other bundles ask here. */
export class RedeemCodeApi extends ServiceClient {
  private static instance?: RedeemCodeApi
  static getInistance(): RedeemCodeApi {
    RedeemCodeApi.instance ??= new RedeemCodeApi()
    return RedeemCodeApi.instance
  }

  protected host = domain
  protected checkError = ({ error, errorCode, errCode, ...rest }: Reply): ApiError | null => {
    if (Number(error)) return { code: error as string, desc: rest.error_description, data: rest.error_data }
    if (!Number(errorCode) && !errCode) return null
    return { code: (errorCode || errCode) as string, desc: rest.errMsg, data: rest.errData }
  }

  extractUserInfo = () => baseAuth.getUser()

  /** Nothing when the question has failed. Without `feedback` the customer notices neither waiting nor failure. */
  async queryHistory(token: string, orderType: string, campaignCode: string, feedback = true) {
    const options = { domain: domain(), apiName: '', showBusy: feedback, showError: feedback }
    try {
      const params = { token, orderType, brand, campaignCode }
      return (await this.get<Reply>('/dnf/redeem/history', params, options)).body ?? null
    } catch {
      return null
    }
  }

  /** The service's reply, also when it is a refusal; nothing when there was none. */
  async submitCode(token: string, orderType: string, campaignCode: string, gameIdNumber: string) {
    const params = { token, orderType, gameIdNumber, brand, campaignCode }
    try {
      return await this.post<Reply>('/dnf/redeem', params, { domain: domain(), apiName: '' })
    } catch (error) {
      return (error as ApiError | null)?._origin as Reply | undefined
    }
  }
}
