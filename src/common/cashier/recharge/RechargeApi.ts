import { asMember } from '@/common/auth/asMember'
import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { passSignedOut, signedOut } from '@/common/cashier/api/signedOut'
import { hostAddress } from '@/common/network/deployment'
import { ServiceClient } from '@/common/network/ServiceClient'
import type { ApiError, RequestOptions } from '@/common/network/types'
import type { CashOrder, CashOrderRequest, CreatedCashOrder, JoinReply } from './wire'

type Body = Record<string, string | number | null | undefined>

const hostOf = (name: string) => hostAddress(name, { test: env.buildEnv !== 'prod' })

/** A reply has to say that all is well, in one of the two services' ways. */
export function readRechargeError(body: Body): ApiError | null {
  const codes = [body.error, body.errCode, body.errorCode]
  const code = codes.find((each) => each && each !== '0')
  if (!code && codes.some((each) => each === '0' || each === 0 || each === null)) return null
  const desc = body.error_description || body.errMsg || body.msg
  const data = body.err_data || body.errData || body.error_data || body.data
  return { code: code ?? '', desc: desc ? String(desc) : undefined, data }
}

/** The campaigns, and the mall that sells their cards. Its callers show the waiting and the failures. */
class RechargeApi extends ServiceClient {
  protected host = () => hostOf('mkt')
  protected checkError = readRechargeError

  private call<Reply>(path: string, params: object, options: Partial<RequestOptions>) {
    const brand = env.configs.businessName.toUpperCase()
    const headers = { channel: 'app', brand, ...options.headers, transSceneId: 'SCENEA0001' }
    return this.post<Reply>(path, params, { ...options, headers, showBusy: false, showError: false })
  }

  private async askMall<Data>(path: string, params: object, headers?: Record<string, string>) {
    const options = { domain: hostOf('vmall'), apiName: '', headers }
    const send = (token: string) => this.call<{ data?: Data }>(path, { ...params, token }, options)
    const reply = await asMember(send)
    if (!reply) throw signedOut
    return reply.data
  }

  getToken = async () => (await baseAuth.getUser().catch(() => null))?.token ?? ''

  getMealRecharge = (params: object) =>
    this.call<JoinReply>('/campaign/payRecharge/join', params, { apiName: 'ma', isMkt: true })

  createWithCash = (request: CashOrderRequest) =>
    this.askMall<CreatedCashOrder>('/vmallapi/order/createWithCash', request, { bizChannel: '800021' })

  /** Nothing when it cannot be read. */
  async getCashOrderById(orderId: string): Promise<CashOrder | undefined> {
    const path = '/vmallapi/order/detailWithCash'
    return (await this.askMall<{ order?: CashOrder }>(path, { orderId }).catch(passSignedOut))?.order
  }
}

export const rechargeApi = new RechargeApi()
