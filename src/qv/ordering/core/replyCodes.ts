import { isLoginOverCode } from '@/common/auth/loginOver'
import { BOOKING_ERROR_CODE, REFUSAL, SUBMIT_REFUSAL, type SubmitRefusal } from '@/qv/ordering/wire/codes'

/** No answer came in time; the server may have acted all the same. */
export const TIME_OUT = -102
export const REQUEST_FAILED = -101

/** The customer's login, or the ordering session, is over. */
export const isLoginFailure = (code: unknown): boolean =>
  Number(code) === REFUSAL.SESSION_OVER || isLoginOverCode(code)

/** Failures that the screens explain themselves. */
export const isQuietCode = (code: number): boolean => code === 120000999 || /^\d{6}006$/.test(String(code))

export const needsAnotherTime = (code: number) =>
  String(code).length === 9 && BOOKING_ERROR_CODE.includes(String(code).slice(-3))

/** The service itself has said nothing: the code is the request layer's, or an HTTP status. */
export const gotNoAnswer = (code: number) => code < 0 || (code >= 400 && code < 600)

export const isSubmitRefusal = (code: number): code is SubmitRefusal =>
  Object.values<number>(SUBMIT_REFUSAL).includes(code)

/** Some refusals of an order have codes that look like an HTTP status. */
export const isLostSubmit = (code: number) => gotNoAnswer(code) && !isSubmitRefusal(code)
