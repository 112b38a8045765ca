/** What a call is answered while it needs a risk check: 60 and 61 are two captchas, 100 an account that is locked. */
export interface RiskChallenge {
  eval_code: number
  event_id: string
  gt?: string
  challenge?: string
}

export interface TableReply<Data = unknown> {
  /** 0 is success. */
  code: number
  data?: Data
  message?: string
  /** Words for the diner, where they differ from the message. */
  errorMsg?: string
  traceId?: string
  /** Set by the client when the request itself tells the diner what the code means. */
  isShowConfirm?: boolean
  /** Set by the client when the call had been sent before: the reply may tell how things were then. */
  isRepeated?: boolean
}

export interface Call<Params, Reply> {
  params: Params
  reply: Reply
}

export type NoFields = Record<never, never>

/** Every call names the order that it is about and who asks; the request client adds the rest. */
export interface CommonFields {
  orderId?: string
  token?: string
  thirdId?: string
  /** The version of the order that the diner has seen. */
  orderSnapId?: number
  /** The number of a change. A retry has the same one, so that the server makes the change once. */
  requestId?: string
}

/** 1 on the settlement page. */
export type PageFlag = 0 | 1
