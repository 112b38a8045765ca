import type { CaptchaAnswer, HostModules } from '@/platform/host/contract'

/** The kinds of answers that risk control gives, each with the code a service uses for it. */
export type CodeMap = Record<string | number, string | number>

/** The outcome of a passed check; one with `errorMsg` was not passed. */
export interface CheckResult {
  errorMsg?: string
  [field: string]: any
}

/** The failure with which risk control stops a request, as far as the id of the check is looked for in it. */
export interface RiskFailure {
  eventId?: string
  data?: { data?: string }
}

/** How a service differs from the others in the way it asks for a risk check. */
export interface GeetestConfig {
  customFirstHeaders?(headers: Record<string, string>): Record<string, string>
  customSecondtHeaders?(headers: Record<string, string>): Record<string, string>
  /** The parameters that tell the server of the passed check. */
  customGeeParams?(result: CheckResult): Record<string, any>
  /** Where the request goes after the check. */
  customUrl?(path: string, code: string | number): string
  getErrorCode?(error: any): string | number | undefined
  getEventId?(error: RiskFailure | undefined): string | undefined
  codeMap?: CodeMap
  customRnGT?(
    captcha: HostModules['GTService'] | undefined,
    type: number,
    error: any,
  ): Promise<CaptchaAnswer | undefined>
  /** For callers that also run in a browser; the app shows captchas itself. */
  customH5url?: unknown
  webViewPage?: string
}
