import { env } from '@/common/base-core/env'
import { ServiceClient } from '@/common/network/ServiceClient'
import type { ApiError } from '@/common/network/types'
import type { MallPage } from '@/qv/newOrderList/wire'
import { hostOf } from './hosts'

interface MallReply {
  errCode?: string
  msg?: string
  data?: MallPage
}

const LOGIN_OVER = '121904'

const channels: Record<string, string> = { RN: 'app', WEAPP: 'wechatmini', ALIPAY: 'alimini', WEB: 'h5' }

/** The V-gold mall's order service. */
class VmallOrderApi extends ServiceClient {
  protected host = () => hostOf('vmall')

  protected checkError({ errCode = '', msg, data }: MallReply): ApiError | null {
    if (errCode !== '' && Number(errCode) === 0) return null
    return { code: errCode, desc: msg, data, showLogin: errCode === LOGIN_OVER }
  }

  async queryOrderAll(params: Record<string, unknown>): Promise<MallPage | undefined> {
    const headers = { brand: env.configs.businessName.toUpperCase(), channel: channels[env.envType] }
    const options = { apiName: '', headers, showBusy: false }
    return (await this.post<MallReply>('/vmallapi/order/all', params, options)).data
  }
}

export const vmallOrderApi = new VmallOrderApi()
