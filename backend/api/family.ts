import type { IncomingHttpHeaders } from 'node:http'
import type { Session } from '../model/sessions'

/** An answer that tells the app why it cannot have what it asked for. */
export class Refusal extends Error {
  constructor(
    readonly code: string | number,
    message: string,
    readonly data?: unknown,
  ) {
    super(message)
  }
}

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
  /** How it says that a login is over, when not as the login service does. */
  loginOver?(): Refusal
  /** What makes the reply's body, by method and path: "POST /user/logout". */
  routes: Record<string, (call: Call) => unknown>
}
