import type { IncomingHttpHeaders } from 'node:http'
import type { Refusal } from '../model/Refusal'
import type { Session } from '../model/sessions'
import type { Risk } from '../trouble'

export interface Call {
  params: Record<string, unknown>
  headers: IncomingHttpHeaders
  /** Of the token that came along; a call that asks for it fails without a valid one. */
  readonly session: Session
}

/** The calls that share their hosts, an API name and a way to tell of errors. */
export interface ApiFamily {
  /** Where the app finds them: host and API name, as "login/QRS/api". */
  bases: string[]
  failure(refusal: Refusal): object
  /** Its calls carry no signature. */
  isUnsigned?: boolean
  /** Lets a call through that brings the result of a risk check, when the family has a way of its own to ask for one. */
  demandCheck?(check: Risk, params: Record<string, unknown>): void
  /** How it says that a login is over, when not as the login service does. */
  loginOver?(): Refusal
  /** What makes the reply's body, by method and path: "POST /user/logout". */
  routes: Record<string, (call: Call) => unknown>
}
