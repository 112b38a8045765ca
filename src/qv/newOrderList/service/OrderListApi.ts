import { isLoginOver } from '@/common/auth/loginOver'
import { loginOverAlert } from '@/common/auth/loginOverAlert'
import { requestRegistry } from '@/common/auth/requestRegistry'
import { addDays, dayOf, trueTime } from '@/common/base-core/utilities/clock'
import { BrandClient, type BrandReply } from '@/common/network/BrandClient'
import type { RequestOptions } from '@/common/network/types'
import { PAGE_SIZE } from '@/qv/newOrderList/constants'
import type { OrderDetail, OrderPage, Questionnaire, RiderPosition, ScanPage } from '@/qv/newOrderList/wire'
import { getDeviceId, getThirdUserId, getToken } from './identity'
import { vmallOrderApi } from './VmallOrderApi'

type Params = Record<string, unknown>

requestRegistry.addConfig({
  queryScanOrderList: {
    type: 'POST',
    url: '/order/queryScanOrderList',
    domainCode: 'apporder',
    apiName: 'api',
    params: { token: '', pageSize: PAGE_SIZE, thirdId: '' },
  },
})

const notSignedIn = { errCode: '400001', errMsg: '您未登录，请登录', errorCode: '400001', showLogin: true }

const deliveryChannels = '2,11,12,13,13_1,13_2,13_3,13_4,13_5'
const takeoutChannels = '13_7,13_8,13_9,13_10,13_11'

/** Where a guest may have ordered, by business line. */
const searchChannelId: Record<string, string | undefined> = {
  QVHS: deliveryChannels,
  QVDI_CO: takeoutChannels,
  'QVHS,QVDI_CO': `${deliveryChannels},${takeoutChannels}`,
  'QVDI_CO,QVHS': `${deliveryChannels},${takeoutChannels}`,
}

const askToSignInAgain = loginOverAlert({ content: '您的登录已过期，请重新登录', btnText: '知道了' })

const endLoginIfOver = (token: unknown) => (failure: object) => {
  if (!isLoginOver(failure)) throw failure
  askToSignInAgain(token)
  throw { ...failure, showLogin: true }
}

async function memberToken(): Promise<string> {
  const token = await getToken()
  if (!token) throw notSignedIn
  return token
}

/** What the order list asks of the order service and the mall. */
class OrderListApi extends BrandClient {
  private async call<Data>(url: string, params: Params, options: Partial<RequestOptions>): Promise<Data> {
    const place = { domainCode: 'apporder', apiName: 'api', showBusy: false }
    const asked = this.post<BrandReply<Data>>(url, params, { ...place, ...options })
    return (await (options.showError === false ? asked : asked.catch(endLoginIfOver(params.token)))).data
  }

  /** `getThird` lets a guest see what was ordered on this phone. */
  async getOrder(
    params: Params & { brand: string },
    { getThird = false, showError = true } = {},
  ): Promise<OrderPage> {
    const [token, thirdId, deviceId] = await Promise.all([getToken(), getThirdUserId(), getDeviceId()])
    if (!token && !getThird) throw notSignedIn
    if (!token && !thirdId)
      return { datas: [], hasMore: false, pageNo: 1, pageSize: PAGE_SIZE, totalNum: 0, totalPage: 0 }
    const who = token
      ? { token }
      : { thirdUserId: thirdId, searchChannelId: searchChannelId[params.brand] ?? '' }
    return this.call(
      '/order/queryOrderList',
      { encrypted: true, appChannel: 'RN', deviceId, thirdId, ...who, pageSize: PAGE_SIZE, ...params },
      { decodeList: ['datas.deliveryAddress'], showError },
    )
  }

  queryOrderDetail = async (params: { brand?: string; orderId: string; orderType?: string }) =>
    this.call<OrderDetail>(
      '/order/orderDetail',
      { encrypted: true, token: await getToken(), ...params },
      { decodeList: ['data.address2', 'data.addressDescription', 'data.phone'], showBusy: true },
    )

  /** The table orders of the last 90 days, all at once. */
  async getScanOrder(): Promise<ScanPage | undefined> {
    const params = {
      token: await memberToken(),
      startTime: `${dayOf(addDays(trueTime(), -90))} 00`,
      endTime: `${dayOf(trueTime())} 23`,
      posOrderTypes: [0, 2],
    }
    return requestRegistry
      .getDataByConfig<ScanPage>('queryScanOrderList', params, false)
      .catch(endLoginIfOver(params.token))
  }

  /** `orderTime` is in seconds. */
  getRiderPosition = async (params: { orderId: string; orderTime: number }, { showError = true } = {}) =>
    this.call<RiderPosition | undefined>(
      '/restaurant/getRiderPosition',
      { encrypted: true, token: await getToken(), ...params },
      { decodeList: ['riderPhone', 'lat', 'lng'], showError },
    )

  getVmallOrder = async (params: Params) =>
    vmallOrderApi.queryOrderAll({ token: await memberToken(), pageSize: PAGE_SIZE, ...params })

  /** Never fails: the orders are shown without their questionnaires. */
  async getEvaluationOrder(params: { scene: string }): Promise<Questionnaire[] | undefined> {
    try {
      const { list } = await this.call<{ list?: Questionnaire[] }>(
        '/order/queryAllQuestionnaire',
        { token: await memberToken(), ...params },
        { type: 'GET', showError: false },
      )
      return list?.filter(({ isShow }) => isShow === true)
    } catch (error) {
      if (error !== notSignedIn) console.warn('getEvaluationOrder', error)
    }
  }
}

export const orderListApi = new OrderListApi()
