import { env } from '@/common/base-core/env'
import { oru } from '@/common/base-core/oru'
import { BrandClient, type BrandReply } from '@/common/network/BrandClient'
import type { RequestOptions } from '@/common/network/types'
import { isLoginOver } from './loginOver'
import { loginOverAlert } from './loginOverAlert'

/** For callers outside, who find here what clients of the member services are built on. */
export { BaseApi, relogin, retryonCatch } from './BaseApi'

type Params = Record<string, unknown>

interface RequestConfig extends Pick<RequestOptions, 'type' | 'domainCode' | 'needFingerPrint' | 'headers'> {
  /** The path, or one for each brand. */
  url: string | Record<string, string>
  isLoading?: boolean
  /** These two count for `getDataByConfig` only, and only where the domain code gives none. */
  domain?: string
  apiName?: string
  /** What the endpoint expects. It is there for the reader, and never sent. */
  params?: Params
}

const askToSignInAgain = loginOverAlert({
  title: '提示',
  content: '你的登录已过期，请重新登录',
  btnText: '确定',
})

/** Endpoints that are declared once and then asked by name. An entry that nobody has declared answers nothing. */
class RequestRegistry extends BrandClient {
  private static instance?: RequestRegistry
  static getInistance(): RequestRegistry {
    RequestRegistry.instance ??= new RequestRegistry()
    return RequestRegistry.instance
  }

  private readonly apiConfig = new Map<string, RequestConfig>()

  addConfig(entries: Record<string, RequestConfig>) {
    if (!entries || Object.getPrototypeOf(entries) !== Object.prototype)
      return console.warn('addConfig仅支持object类型数据')
    for (const [name, entry] of Object.entries(entries)) {
      if (this.apiConfig.has(name)) console.warn(`api配置项 ${name} 已存在, 已被覆盖，如果是正确覆盖请忽略`)
      this.apiConfig.set(name, entry)
    }
  }

  getConfigUrl = (url?: RequestConfig['url']): string | undefined =>
    typeof url === 'object' ? url[env.configs.businessName] : url

  /** A login that turns out to be over is ended, and the customer is asked to sign in again. */
  async getData<Data>(name: string, params?: Params, isLoading?: boolean, silent?: boolean) {
    const given = { params, showBusy: isLoading, showError: !silent }
    const reply = await this.send<Data>(name, given).catch(async (error) => {
      console.warn('servers error', error)
      if (isLoginOver(error) && !oru.needShowPrivacy()) askToSignInAgain(params?.token)
      throw error
    })
    return reply?.data
  }

  /** A login that is over is the caller's to deal with. */
  async getDataByConfig<Data>(name: string, params?: Params, isLoading?: boolean, silent?: boolean) {
    const { domain = '', apiName = '' } = this.apiConfig.get(name) ?? {}
    const given = { params, domain, apiName, showBusy: isLoading, showError: !silent }
    return (await this.send<Data>(name, given))?.data
  }

  private async send<Data>(name: string, given: Partial<RequestOptions>) {
    const entry = this.apiConfig.get(name)
    const url = this.getConfigUrl(entry?.url)
    if (!entry || !url) return void console.warn('没找到对应的接口配置或配置错误，请检查配置！')
    const { type = 'GET', isLoading = true, domainCode, needFingerPrint, headers } = entry
    const { showBusy = isLoading, showError, params = {}, ...place } = given
    const request = { url, type, params, domainCode, needFingerPrint, headers, ...place }
    return this.exec<BrandReply<Data>>(request, undefined, showBusy, !showError)
  }
}

export const requestRegistry = RequestRegistry.getInistance()

requestRegistry.addConfig({
  getMyPrimeTree: {
    url: { qv: '/prime/myPrimeTree', zdk: '/crm/myPrimeTree' },
    domainCode: 'Prime',
    params: { token: '', userTags: '', channelId: '' },
  },
})
