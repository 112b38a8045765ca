export { i18n } from '@/common/base-core/i18n/i18n'
export { apiGeneral } from './apiGeneral'
export { apiMkt } from './apiMkt'
export { BaseApi } from './BaseApi'
export { fetchJSON, fetchWithErrCode } from './fetchJSON'
export { ZrsApi } from './ZrsApi'

/** Kept for callers that name their failures; the request layer does not. */
export const HTTP_ERROR_NAME = ''
export function addHttpErrorCode(..._codes: unknown[]): void {}
