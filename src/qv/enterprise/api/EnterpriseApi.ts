import { isLoginOver } from '@/common/auth/loginOver'
import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import type { ApiError, RequestOptions, ShowBusy } from '@/common/network/types'
import { ZrsApi } from '@/common/network/ZrsApi'
import { LOADING_TYPE } from '@/qv/ordering/core/constants'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { createShowBusy } from '@/qv/ordering/core/loading/loadingService'
import { currentAsker, learnCustomer, renewLogin } from '@/qv/ordering/core/orderingLogin'
import type { EnterpriseReply } from './wire'

declare module '@/common/base-core/env' {
  interface Configs {
    qvEnterpriseDomain: string
  }
}

const address = (test: boolean) => `${hostAddress('enterprise', { test })}enterprise.wap`
const testEnvironments = ['pet', 'uat', 'qa', 'dev']

env.addConfig({
  qvEnterpriseDomain: [
    ['', address(false)],
    ...testEnvironments.map((name): [string, string] => [name, address(true)]),
  ],
})

const timeout = 5000

/** 103 says that the customer belongs to no company, which is no failure. */
const fine = [0, 103]

type Refused = EnterpriseReply & ApiError & { disableThrowError: true }

interface JsonRequest {
  url: string
  /** The resource host, unless another is named. */
  domain?: string
  opt?: Partial<RequestOptions>
  timeout?: number
  showError?: boolean
}

/** The one way to the enterprise service. A refusal is told to the customer, and resolves like any other reply. */
export class EnterpriseApi {
  private static instance?: EnterpriseApi
  static getInstance(): EnterpriseApi {
    EnterpriseApi.instance ??= new EnterpriseApi()
    return EnterpriseApi.instance
  }

  static checkError(body: EnterpriseReply & { errorMsg?: string }): Refused | false {
    // What bears no code is no answer, and says nothing about the customer.
    if (body.code === undefined || fine.includes(Number(body.code))) return false
    const desc = body.msg || body.message || body.errorMsg
    return { ...body, code: Number(body.code), desc, disableThrowError: true } as Refused
  }

  private client?: ZrsApi

  /**
   * When the login turns out to be over, the customer signs in anew and the request goes out again. `extra` keeps
   * the place that the request client has for it; nothing reads it.
   */
  async exec<Data = unknown>(
    options: RequestOptions,
    extra?: unknown,
    showBusy: ShowBusy = createShowBusy(LOADING_TYPE),
    disableErrTip?: boolean,
    checkError: (body: EnterpriseReply) => ApiError | false | null = EnterpriseApi.checkError,
  ): Promise<EnterpriseReply<Data>> {
    const send = () => this.send<Data>(options, extra, showBusy, disableErrTip, checkError)
    await learnCustomer()
    const asker = currentAsker()
    const reply = await send()
    if (!isLoginOver(reply)) return reply
    // What a page loads by itself shows no waiting view of its own.
    const renewed = await renewLogin(Number(reply.code), asker, showBusy !== false).catch((error) =>
      console.error('The login was not renewed.', error),
    )
    return renewed ? send() : reply
  }

  private send<Data>(
    options: RequestOptions,
    extra: unknown,
    showBusy: ShowBusy,
    disableErrTip: boolean | undefined,
    checkError: (body: EnterpriseReply) => ApiError | false | null,
  ): Promise<EnterpriseReply<Data>> {
    this.client ??= new ZrsApi(`${env.configs.qvEnterpriseDomain ?? ''}/rest/enterprise`)
    const given = {
      ...DataControl.apiCommonParams({ portalSource: true, portalType: true }),
      ...options.params,
    }
    const params = Object.fromEntries(
      Object.entries(given).map(([name, value]) => [name, value === undefined ? '' : value]),
    )
    const request = { type: 'POST' as const, ...options, timeout, params }
    const check = (body: EnterpriseReply) => checkError(body) || null
    return options.needFingerPrint
      ? this.client.execWithGee(request, check, extra, showBusy, disableErrTip)
      : this.client.exec(request, check, extra, showBusy, disableErrTip)
  }

  /** An open document; an empty record when it cannot be had. */
  async jsonExec<Document extends object>({
    url,
    domain = env.configs.baseDomainRes,
    opt,
    timeout: patience,
    showError = false,
  }: JsonRequest): Promise<Partial<Document>> {
    try {
      return (await fetchJSON<Document>(domain + url, opt, patience, showError)) ?? {}
    } catch (error) {
      console.warn('The document could not be read.', url, error)
      return {}
    }
  }
}

export const enterpriseApi = EnterpriseApi.getInstance()
