import { toastInMiddle } from '@/qv/ordering-shared/toast'
import { hideLoading } from './loading/loadingService'
import { REQUEST_FAILED, TIME_OUT } from './replyCodes'

const networkTexts = new Map([
  [TIME_OUT, '网络异常（-102 超时）'],
  [REQUEST_FAILED, '网络异常（-101 Network request failed）'],
])

/** Tells the customer of a request that got no answer; false for any other code. */
export function toastNetworkFailure(code: number): boolean {
  const text = networkTexts.get(code)
  if (text) toastInMiddle(text)
  return text !== undefined
}

/** Tells of a time-out, and leaves every other failure to the common tip. */
export function errorHandlerFalse({ code }: { code: number }): boolean {
  if (code !== TIME_OUT) return false
  hideLoading()
  return toastNetworkFailure(code)
}

/** Tells of a time-out, and leaves every other failure to the caller. */
export function errorHandlerTrue(reply: { code: number }): boolean {
  errorHandlerFalse(reply)
  return true
}
