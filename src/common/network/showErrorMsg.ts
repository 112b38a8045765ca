import { oru } from '@/common/base-core/oru'
import { StoppedByRisk } from '@/common/geetest/StoppedByRisk'
import { lostText } from './requestResult'

interface Failure {
  code?: string | number
  desc?: string
  data?: unknown
  error?: string | number | null
  error_description?: string
  error_data?: unknown
  errCode?: string | number
  errMsg?: string
  errData?: unknown
  /** What the request layer has made of a reply that is none. */
  content?: string
}

/** Whichever way a service has of saying it. */
export function errorText(error?: string | Failure | null): string {
  if (typeof error === 'string' && error) return error
  const failure = (typeof error === 'object' && error) || {}
  const code = failure.code || failure.error || failure.errCode
  const said = failure.desc || failure.error_description || failure.errMsg || failure.content
  const message = lostText(error) ?? (said || '接口调用错误，请稍后再试')
  const data = failure.data || failure.error_data || failure.errData
  const cause = [code, data && String(data).slice(0, 30)].filter(Boolean).join(' ')
  return code ? `${message}(${cause})` : message
}

/** Says nothing of a check that the customer has closed. */
export function showErrorMsg(error?: string | Failure | null, duration = 2000) {
  if (!(error instanceof StoppedByRisk)) oru.showToast(errorText(error), 'none', duration)
}
