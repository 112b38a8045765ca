import { env } from '@/common/base-core/env'
import { geetestExec } from '@/common/geetest/geetestExec'
import { BaseApi } from './BaseApi'
import { getDeviceInfoCached } from './deviceInfo'
import { autoAddParams } from './middlewares/autoAddParams'
import { decodeDec } from './middlewares/decodeDec'
import { decodeDataMiddleware, encodeDataMiddleware } from './middlewares/encodeData'
import { encryptHeader } from './middlewares/encryptHeader'
import { errorCheck } from './middlewares/errorCheck'
import { httpStateCode } from './middlewares/httpStateCode'
import { mock } from './middlewares/mock'
import { queryParams } from './middlewares/queryParams'
import { showBusy } from './middlewares/showBusy'
import type { CheckError, Middleware, MiddlewareFn, RequestOptions, ShowBusy } from './types'

/** The last step comes first when the reply is there. */
const standardMiddlewares = [
  autoAddParams,
  encodeDataMiddleware,
  decodeDataMiddleware,
  queryParams,
  encryptHeader,
  decodeDec,
  errorCheck,
  mock,
  httpStateCode,
  showBusy,
]

/** Host and API name of a family of services. */
export function getDomainByCode(code?: string): [host: string, apiName: string] {
  if (!code) return ['', '']
  const { configs } = env
  const name = code[0].toUpperCase() + code.slice(1)
  return [
    configs[`baseDomain${name}`] || configs.baseDomainCommon.replace('**', code),
    configs[`apiName${name}`] ?? configs.apiNameCommon,
  ]
}

/** Hosts end with a "/" and paths begin with one; without an API name between them they share it. */
export function join(address: string, path: string): string {
  return address.endsWith('/') && path.startsWith('/') ? address + path.slice(1) : address + path
}

interface RequestPreset {
  opt?: Partial<RequestOptions>
  getOpt?(request: Partial<RequestOptions>): Partial<RequestOptions>
  resParser?(body: any): any
  checkError?: CheckError
  schema?: unknown
  showBusy?: ShowBusy
  disableErrTip?: boolean
  middlewareList?: (Middleware | MiddlewareFn)[]
}

type PresetCaller = <Body = unknown>(
  request: Partial<RequestOptions>,
  schema?: unknown,
  showBusy?: ShowBusy,
  disableErrTip?: boolean,
  checkError?: CheckError,
) => Promise<Body>

/** The client of the brand's own services: finds the address, signs, checks and decrypts. */
export class ZrsApi extends BaseApi {
  constructor(readonly baseUrl = '') {
    super()
    this.oriMiddleware = standardMiddlewares
  }

  /** `schema` is there for callers that pass the other arguments; nothing reads it. */
  override async exec<Body = unknown>(
    options: RequestOptions,
    checkError?: CheckError,
    _schema?: unknown,
    showBusy?: ShowBusy,
    disableErrTip?: boolean,
  ): Promise<Body> {
    const [host, apiName] = getDomainByCode(options.domainCode)
    const address = (host || options.domain || this.baseUrl) + (apiName || options.apiName || '')
    // A record of its own, so that a caller may send the same options again.
    return super.exec<Body>({
      ...options,
      path: options.url,
      url: join(address, options.url),
      checkError,
      showBusy,
      showError: !disableErrTip,
    })
  }

  /** As `exec`, and through the risk check when the request is sent with the phone's fingerprint. */
  async execWithGee<Body = unknown>(
    options: RequestOptions,
    checkError?: CheckError,
    schema?: unknown,
    showBusy?: ShowBusy,
    disableErrTip?: boolean,
  ): Promise<Body> {
    if (!options.needFingerPrint) {
      return this.exec<Body>(options, checkError, schema, showBusy, disableErrTip)
    }
    const { finger_printer, currentContainerVer = '' } = await getDeviceInfoCached()
    return geetestExec(
      options,
      [checkError, schema, showBusy, disableErrTip],
      finger_printer?.value || 'rcsdcid',
      currentContainerVer,
      (...args) => this.exec<Body>(...args),
      options.geetestConfig,
    )
  }

  /** A caller with a client and options of its own. */
  static customExec(preset: RequestPreset): PresetCaller {
    const client = new ZrsApi()
    for (const middleware of preset.middlewareList ?? []) client.use(middleware)

    return async (
      request,
      schema = preset.schema,
      showBusy = preset.showBusy,
      disableErrTip = preset.disableErrTip,
      checkError = preset.checkError,
    ) => {
      const base = preset.opt ?? preset.getOpt?.(request) ?? {}
      const options: RequestOptions = {
        url: '',
        domain: env.configs.baseDomain,
        apiName: env.configs.defaultApiName,
        ...base,
        ...request,
        params: { ...base.params, ...request.params },
        headers: { ...base.headers, ...request.headers },
      }
      const body = await client.execWithGee(options, checkError, schema, showBusy, disableErrTip)
      return preset.resParser ? preset.resParser(body) : body
    }
  }
}
