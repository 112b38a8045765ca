import { env } from '@/common/base-core/env'
import { fetchJSON } from '@/common/network/fetchJSON'
import type { ApiError, RequestOptions } from '@/common/network/types'
import { join, ZrsApi } from '@/common/network/ZrsApi'

interface CommonRequest extends RequestOptions {
  Authorization?: string
}

interface JsonFile {
  /** The resource host when absent. */
  domain?: string
  url: string
  opt?: Partial<RequestOptions>
  timeout?: number
  showError?: boolean
}

/** A failed reply as an error that is shown and then answered with. */
function checkError({ code, msg, traceId, webId, eventId = '', data }: any): ApiError | null {
  if (!code) return null
  const trace = traceId ? `_${[traceId, webId].filter(Boolean).join('_')}` : ''
  return {
    flag: `${code} ${trace}`,
    content: msg,
    desc: msg,
    isRuleError: true,
    action: { type: 1 },
    code,
    traceId,
    data,
    eventId,
    disableThrowError: true,
  }
}

/** Calls to the business services whose failures are answers too. */
class CommonApi {
  private static instance?: CommonApi
  static getInstance(): CommonApi {
    CommonApi.instance ??= new CommonApi()
    return CommonApi.instance
  }

  private client?: ZrsApi

  /** Sends no header but the caller's authorization. */
  exec(
    options: CommonRequest,
    _schema?: unknown,
    _showBusy?: unknown,
    disableErrTip?: boolean,
  ): Promise<any> {
    const { Authorization } = options
    const headers: Record<string, string> = Authorization ? { Authorization } : {}
    return this.execCommon({ ...options, timeout: 5000, headers }, undefined, disableErrTip)
  }

  async execCommon(options: RequestOptions, _schema?: unknown, disableErrTip?: boolean): Promise<any> {
    this.client ??= new ZrsApi(env.configs.businessDomain)
    try {
      return await this.client.exec(options, checkError, undefined, undefined, disableErrTip)
    } catch (error) {
      if (options.needFingerPrint) throw error
      return error ?? {}
    }
  }

  /** An empty record when the file cannot be read. */
  async fetchJSON({ domain, url, opt, timeout, showError }: JsonFile): Promise<any> {
    const address = join(domain ?? env.configs.baseDomainRes, url)
    return fetchJSON(address, opt, timeout || 5000, showError).catch(() => ({}))
  }
}

export const commonApi = CommonApi.getInstance()
