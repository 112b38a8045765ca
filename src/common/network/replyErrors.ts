import { toApiError } from './ServiceClient'
import type { ApiError } from './types'

/** How the services say that something went wrong: the older ones under "error", the newer ones under "errCode". */
export interface Failure {
  error?: unknown
  error_description?: string
  error_data?: unknown
  errorCode?: unknown
  errCode?: unknown
  errMsg?: string
  errData?: unknown
}

export const readEitherError = (body: Failure): ApiError | null =>
  toApiError(body.error, body.error_description, body.error_data) ??
  toApiError(body.errCode, body.errMsg, body.errData)

/** The same where only a number is an "error" or an "errorCode". */
export const readNumberedError = (body: Failure): ApiError | null =>
  (Number(body.error) ? toApiError(body.error, body.error_description, body.error_data) : null) ??
  toApiError(Number(body.errorCode) ? body.errorCode : body.errCode, body.errMsg, body.errData)
