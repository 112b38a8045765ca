import { asMember } from '@/common/auth/asMember'
import { checkIsLogin, getToken } from '@/common/auth/baseAuth'
import { getDeviceId } from '@/common/base-core/deviceIdentity'
import { env } from '@/common/base-core/env'
import { businessLine, isQVDI } from '@/common/cashier/businessLines'
import { defaultChannelsByPortal } from '@/common/cashier/channels'
import { cashierHost } from '@/common/cashier/config'
import type { OrderInfo } from '@/common/cashier/params'
import { readEitherError } from '@/common/network/replyErrors'
import { ServiceClient } from '@/common/network/ServiceClient'
import type { ApiError, RequestOptions } from '@/common/network/types'
import { tracker } from '@/common/tracking/tracker'
import { hostModules } from '@/platform/host/bridge'
import { getBalanceRiskParams } from './balanceRisk'
import { signedOut } from './signedOut'
import type {
  BalanceAnswer,
  ChannelListRequest,
  EnterpriseAnswer,
  OrderPayState,
  PaymentChannel,
  UnifiedPayAnswer,
  UnifiedPayRequest,
} from './wire'

interface Options extends Pick<RequestOptions, 'showError' | 'timeout'> {
  syschannel?: string
  /** Asked by the page itself: a login that is over is left alone. */
  isQuiet?: boolean
  /** A member who has given up the login is asked for it again. */
  needsLogin?: boolean
}

const outsideChannels = ['WXPAY', 'ALIPAY', 'JDPAY', 'YSFPAY', 'DCEPPAY']

const isPayableHere = ({ channel }: PaymentChannel) =>
  channel === 'JDPAY' ? Boolean(hostModules.JDPayService?.pay) : channel !== 'HWPAY'

/** The payment system, as one business line sees it. Its callers show the waiting. */
export class CashierService extends ServiceClient {
  /** Only a visit that began without a login may pay without one. */
  private readonly isGuests = checkIsLogin().then((isMember) => !isMember)

  constructor(private readonly businessApp: string) {
    super()
  }

  protected host = () => cashierHost(this.businessApp)

  protected checkError(body: Record<string, string | undefined>): ApiError | null {
    return readEitherError(body)
  }

  /** Guests at a table pay without a login; a member's that is over is renewed. */
  private async request<Data>(path: string, params: object, options: Options = {}) {
    const {
      syschannel = businessLine(this.businessApp).sysChannel,
      showError = false,
      timeout = 3000,
      isQuiet = false,
      needsLogin = false,
    } = options
    const { businessName, envHeaderValue } = env.configs
    const headers = {
      syschannel,
      sysbrand: businessName,
      transSceneId: 'SCENEA0001',
      ...(envHeaderValue ? { env: envHeaderValue } : {}),
    }
    // Which phones sit at a table is all that the service knows of its guests.
    const phone = isQVDI(this.businessApp) ? { deviceId: await getDeviceId() } : {}
    const send = (token: string) =>
      this.post<{ data?: Data }>(
        path,
        { ...params, ...phone, token },
        { apiName: '', headers, timeout, showError, showBusy: false },
      )
    const token = await getToken()
    const isForMember = !isQuiet && (token || (needsLogin && !(await this.isGuests)))
    const reply = await (isForMember ? asMember(send) : send(token))
    if (!reply) throw signedOut
    return reply
  }

  private async call<Data>(path: string, params: object, options?: Options): Promise<Data | undefined> {
    return (await this.request<Data>(path, params, options)).data
  }

  private orderQuery(params: object) {
    const { brand, sysChannel } = businessLine(this.businessApp)
    return { ...params, brand, appChannel: '', sys_channel: sysChannel, isFinalStatus: true }
  }

  /** Never fails: without a list of the server's, the customer is offered the usual channels. */
  async getPaymentChannelList(request: ChannelListRequest): Promise<PaymentChannel[]> {
    const [{ portalType }] = request.payDetail
    const usual = defaultChannelsByPortal[portalType] ?? []
    const answer = await this.call<{ channelList?: PaymentChannel[] }>(
      '/cashier/getPaymentChannelList',
      request,
      {
        showError: true,
      },
    ).catch(() => null)
    if (answer === null) return usual

    const rows = Array.isArray(answer?.channelList) ? answer.channelList : []
    if (rows.some(({ productCode }) => productCode === 'ALI_MINI_JSAPI')) {
      return rows.filter(({ productCode }) => productCode !== 'ALI_MINI')
    }
    if (!rows.some(({ channel }) => outsideChannels.includes(channel))) {
      const { businessApp, storeCode } = request
      tracker.trackEvent('apiThirdPayEmpty', {
        portalType: 'APP',
        businessApp,
        storeCode,
        paymentChannel: rows,
      })
    }
    return rows.length > 0 ? rows.filter(isPayableHere) : usual
  }

  /** The account's and the gift card's; nothing when they cannot be read, which is not the same as none. */
  async getBalance(): Promise<{ balance: number; oruBalance: number } | undefined> {
    if (!(await checkIsLogin())) return
    const params = { brandId: '003', channelId: '210018' }
    const answer = await this.call<BalanceAnswer>('/cashier/egc/balance', params).catch(() => undefined)
    if (!answer) return
    return {
      balance: Number(answer.balance?.balance) || 0,
      oruBalance: Number(answer.oruBalance?.balance) || 0,
    }
  }

  /** What the customer's employer has left them for meals; 0 for everybody else. */
  async getMealAllowance(): Promise<number> {
    const answer = await this.call<EnterpriseAnswer>('/cashier/enterprise/bindState', {}).catch(
      () => undefined,
    )
    return answer?.authenticated ? (answer.balance ?? 0) : 0
  }

  /** Shows no failure: the money may have moved all the same, which the caller finds out first. */
  async unifiedOrderPay(request: UnifiedPayRequest, { syschannel }: Pick<Options, 'syschannel'> = {}) {
    const orderInfo = { ...request.orderInfo }
    if (orderInfo.payDetail[0]?.channel === 'EQVHSPAY' && !request.payNo) {
      const risk = await getBalanceRiskParams(orderInfo.businessApp)
      orderInfo.payload = JSON.stringify({ ...risk, payNo: 0, storeCode: orderInfo.storeCode })
    }
    return this.call<UnifiedPayAnswer>(
      '/cashier/unifiedOrderPay',
      { ...request, orderInfo },
      { syschannel, timeout: 5000, needsLogin: true },
    )
  }

  getOrderDetail = ({ orderId, storeCode, orderNumber }: OrderInfo, options?: Pick<Options, 'isQuiet'>) =>
    this.call<OrderPayState>(
      '/cashier/order/getOrderDetail',
      this.orderQuery({ orderId, storeCode, orderNumber }),
      { ...options, needsLogin: true },
    )

  getByStoreCode = (params: { syschannel?: string }) =>
    this.request('/cashier/selection/getByStoreCode', params, { syschannel: params.syschannel })

  /** The V-gold that the order would earn. */
  async getPreVGoldInfo(orderId: string): Promise<number | string | undefined> {
    if (!(await checkIsLogin())) return
    const path = '/cashier/vgold/calculatePreVGoldByOrder'
    const answer = await this.call<{ amount?: number | string }>(path, this.orderQuery({ orderId })).catch(
      () => null,
    )
    return answer?.amount
  }
}

/** Whether the refusal is about the order itself, so that another try is of no use. */
export function checkOrderError(code: unknown): boolean {
  return code === '400002' || /^[4578]\d{6}$/.test(String(code))
}
